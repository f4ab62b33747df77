import { useSnapshot } from "kit/hooks/useSnapshot";
import { Touchable } from "kit/layers/Touchable";
import { announce } from "kit/platform/input/announce";
import { FittedText } from "kit/platform/input/FittedText";
import { useEffect, useState } from "react";
import { Text, View } from "react-native";
import { useTexts } from "../../../languages/useTexts";
import { hasTalked, isCalling, isOnLine } from "../../../services/calls/lineCallStates";
import { useTheme } from "../../../themes/useTheme";
import type { CallResult } from "../callResultForm/CallResult";
import { getCallButtonTitleText, getSpokenState } from "./callDisplay";
import type { JobCall } from "./JobCall";

interface Props {
  call: JobCall;
  result: CallResult;
  /** The server hands out the next contact. */
  hasNext: boolean;
  onCallButtonPressed: () => void;
  onNextButtonPressed: () => void;
}

/** Where a call is made and ended. Its big button says how the call goes. */
export function CallDock({ call, result, hasNext, onCallButtonPressed, onNextButtonPressed }: Props) {
  const texts = useTexts();
  const theme = useTheme();
  const line = useSnapshot(call.line, (current) => current);
  const registeredCall = useSnapshot(call, (current) => current.registeredCall);
  const callSubmited = useSnapshot(result, (state) => state.callSubmited);
  const callDisabled = isCalling(line) || hasTalked(line);
  const spokenState = getSpokenState(texts, line);
  useEffect(() => {
    if (spokenState) announce(spokenState);
  }, [spokenState]);
  const onStopCallButtonPressed = () => call.line.stop();

  return (
    <View style={theme.TELESALE_JOB_CALL_CONTROL_BLOCK_STYLE}>
      <Touchable
        disabled={callDisabled}
        style={[
          theme.TELESALE_JOB_CALL_START_CALL_BUTTON_BLOCK_STYLE,
          callDisabled && theme.TELESALE_JOB_CALL_START_CALL_BUTTON_DISABLE_STYLE,
        ]}
        onPress={onCallButtonPressed}
      >
        <FittedText style={theme.TELESALE_JOB_CALL_START_CALL_BUTTON_TEXT_STYLE} maxFontSizeMultiplier={1.3}>
          {getCallButtonTitleText(texts, line, registeredCall)}
        </FittedText>
      </Touchable>
      {isOnLine(line) && line.allowCancel ? (
        <Touchable
          style={theme.TELESALE_JOB_CALL_STOP_CALL_BUTTON_BLOCK_STYLE}
          onPress={onStopCallButtonPressed}
        >
          <Text style={theme.TELESALE_JOB_CALL_STOP_CALL_BUTTON_TEXT_STYLE} maxFontSizeMultiplier={1.3}>
            {texts.TELESALE_JOB_CALL_STOP_BUTTON_TITLE_TEXT}
          </Text>
        </Touchable>
      ) : null}
      {hasNext && !isOnLine(line) ? (
        <NextButton
          disabled={isCalling(line) || (hasTalked(line) && !callSubmited)}
          onPress={onNextButtonPressed}
        />
      ) : null}
    </View>
  );
}

/** Milliseconds in which a second press is meant for what was there before. */
const REST = 300;

/** Appears where Stop was, and again where it was itself: a double press takes no contact too many. */
function NextButton({ disabled, onPress }: { disabled: boolean; onPress: () => void }) {
  const texts = useTexts();
  const theme = useTheme();
  const [rests, setRests] = useState(true);
  useEffect(() => {
    const rest = setTimeout(() => setRests(false), REST);
    return () => clearTimeout(rest);
  }, []);
  return (
    <Touchable
      disabled={disabled || rests}
      style={[
        theme.TELESALE_JOB_CALL_NEXT_BUTTON_BLOCK_STYLE,
        disabled && theme.TELESALE_JOB_CALL_NEXT_BUTTON_DISABLE_STYLE,
      ]}
      onPress={onPress}
    >
      <Text style={theme.TELESALE_JOB_CALL_NEXT_BUTTON_TEXT_STYLE} maxFontSizeMultiplier={1.3}>
        {texts.TELESALE_JOB_CALL_NEXT_BUTTON_TITLE_TEXT}
      </Text>
    </Touchable>
  );
}
