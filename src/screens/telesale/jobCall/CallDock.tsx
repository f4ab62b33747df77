import type { AudioSource } from "expo-audio";
import { useAudioPlayer } from "expo-audio";
import { useSnapshot } from "kit/hooks/useSnapshot";
import { Touchable } from "kit/layers/Touchable";
import { FittedText } from "kit/platform/input/FittedText";
import { useEffect } from "react";
import { Text, View } from "react-native";
import { useTexts } from "../../../languages/useTexts";
import { useTheme } from "../../../themes/useTheme";
import type { CallResult } from "../callResultForm/CallResult";
import { getAudioSource, getCallButtonTitleText } from "./callDisplay";
import type { JobCall } from "./JobCall";
import { isCalling, isOnCall } from "./jobCallStates";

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
  const snapshot = useSnapshot(call, (current) => current);
  const callSubmited = useSnapshot(result, (state) => state.callSubmited);

  const callDisabled = snapshot.state !== "idle";
  const nextDisabled = isCalling(snapshot) || (snapshot.state === "talked" && !callSubmited);
  const tone = getAudioSource(snapshot);

  return (
    <View style={theme.TELESALE_JOB_CALL_CONTROL_BLOCK_STYLE}>
      {tone ? <Tone source={tone} /> : null}
      <Touchable
        disabled={callDisabled}
        style={[
          theme.TELESALE_JOB_CALL_START_CALL_BUTTON_BLOCK_STYLE,
          callDisabled && theme.TELESALE_JOB_CALL_START_CALL_BUTTON_DISABLE_STYLE,
        ]}
        onPress={onCallButtonPressed}
      >
        <FittedText style={theme.TELESALE_JOB_CALL_START_CALL_BUTTON_TEXT_STYLE} maxFontSizeMultiplier={1.3}>
          {getCallButtonTitleText(texts, snapshot)}
        </FittedText>
      </Touchable>
      {isOnCall(snapshot) && snapshot.allowCancel ? (
        <Touchable
          style={theme.TELESALE_JOB_CALL_STOP_CALL_BUTTON_BLOCK_STYLE}
          onPress={() => call.onStopCallButtonPressed()}
        >
          <Text style={theme.TELESALE_JOB_CALL_STOP_CALL_BUTTON_TEXT_STYLE} maxFontSizeMultiplier={1.3}>
            {texts.TELESALE_JOB_CALL_STOP_BUTTON_TITLE_TEXT}
          </Text>
        </Touchable>
      ) : null}
      {hasNext && !isOnCall(snapshot) ? (
        <Touchable
          disabled={nextDisabled}
          style={[
            theme.TELESALE_JOB_CALL_NEXT_BUTTON_BLOCK_STYLE,
            nextDisabled && theme.TELESALE_JOB_CALL_NEXT_BUTTON_DISABLE_STYLE,
          ]}
          onPress={onNextButtonPressed}
        >
          <Text style={theme.TELESALE_JOB_CALL_NEXT_BUTTON_TEXT_STYLE} maxFontSizeMultiplier={1.3}>
            {texts.TELESALE_JOB_CALL_NEXT_BUTTON_TITLE_TEXT}
          </Text>
        </Touchable>
      ) : null}
    </View>
  );
}

/** Sounds again and again for as long as it is there. */
function Tone({ source }: { source: AudioSource }) {
  const player = useAudioPlayer(source);
  useEffect(() => {
    player.loop = true;
    player.play();
  }, [player]);
  return null;
}
