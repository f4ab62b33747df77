import { useSnapshot } from "kit/hooks/useSnapshot";
import { Touchable } from "kit/layers/Touchable";
import { useEffect, useState } from "react";
import { Text, View } from "react-native";
import { CallButtons } from "../../../common/calls/CallButtons";
import { useTexts } from "../../../languages/useTexts";
import { hasSipCall, isCalling, wasAnswered } from "../../../services/calls/lineCallStates";
import { useTheme } from "../../../themes/useTheme";
import type { CallResult } from "../callResultForm/CallResult";
import { getCallButtonTitleText, getSpokenState } from "./callDisplay";
import type { JobCall } from "./JobCall";

interface Props {
  call: JobCall;
  result: CallResult;
  /**
   * Whether to show the Next button, which loads the next contact. Only standard jobs have it: in other jobs, the agent
   * chooses the contacts.
   */
  hasNext: boolean;
  onCallButtonPressed: () => void;
  onNextButtonPressed: () => void;
}

/** The buttons to start a call, to stop it and to load the next contact. The call button shows the call's state. */
export function CallDock({ call, result, hasNext, onCallButtonPressed, onNextButtonPressed }: Props) {
  const texts = useTexts();
  const theme = useTheme();
  const line = useSnapshot(call.line, (current) => current);
  const registeredCall = useSnapshot(call, (current) => current.registeredCall);
  const callSubmited = useSnapshot(result, (state) => state.callSubmited);

  return (
    <View style={theme.TELESALE_JOB_CALL_CONTROL_BLOCK_STYLE}>
      <CallButtons
        look="TELESALE_JOB_CALL"
        line={line}
        title={getCallButtonTitleText(texts, line, registeredCall)}
        spokenState={getSpokenState(texts, line)}
        stopTitle={texts.TELESALE_JOB_CALL_STOP_BUTTON_TITLE_TEXT}
        onCallButtonPressed={onCallButtonPressed}
        onStopCallButtonPressed={() => call.line.stop()}
      />
      {hasNext && !hasSipCall(line) ? (
        <NextButton
          disabled={isCalling(line) || (wasAnswered(line) && !callSubmited)}
          onPress={onNextButtonPressed}
        />
      ) : null}
    </View>
  );
}

const IGNORE_PRESSES_MS = 300;

/**
 * Ignores presses for a moment after it has appeared. It takes the place of the Stop button or of the previous Next
 * button, so the second half of a double press would skip a contact.
 */
function NextButton({ disabled, onPress }: { disabled: boolean; onPress: () => void }) {
  const texts = useTexts();
  const theme = useTheme();
  const [isIgnoringPresses, setIsIgnoringPresses] = useState(true);
  useEffect(() => {
    const timer = setTimeout(() => setIsIgnoringPresses(false), IGNORE_PRESSES_MS);
    return () => clearTimeout(timer);
  }, []);
  return (
    <Touchable
      disabled={disabled || isIgnoringPresses}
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
