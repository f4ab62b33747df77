/*
 * Draws one round of the recorder's state as a button: the caller chooses the image, the label and
 * the action, and the button derives its styles from them. It keeps no state, so a change from
 * start to stop comes from new props.
 */
import { Touchable } from "kit/layers/Touchable";
import { Image } from "react-native";
import type { CorvexTextKey } from "../languages/CorvexLanguage";
import { useCorvexSdk } from "../useCorvexSdk";

interface Props {
  /**
   * Also selects the image style: the microphone image has its own, while the other two share the
   * big one.
   */
  image: "IMAGE_VOICE" | "IMAGE_PLAY_ICON_ONLY" | "IMAGE_PAUSE_ICON_ONLY";
  label: CorvexTextKey;
  isRecording?: boolean;
  /** The recording is starting or stopping. */
  isWaiting?: boolean;
  onPress: () => void;
}

/** The recorder's large button. It starts and stops recording, or plays and pauses the recorded voice note. */
export function MainButton({ image, label, isRecording, isWaiting, onPress }: Props) {
  // In a React Native style array later entries win, so the waiting style overrides the recording
  // style when both apply, as while stopping.
  const { CustomStyle, Language } = useCorvexSdk();
  return (
    <Touchable
      style={[
        CustomStyle.getStyle("CHAT_INPUT_FILE_BOX_AUDIO_RECORDING_CONTROL_MAIN_BUTTON_STYLE"),
        isRecording &&
          CustomStyle.getStyle("CHAT_INPUT_FILE_BOX_AUDIO_RECORDING_CONTROL_MAIN_BUTTON_RECORDING_STYLE"),
        isWaiting &&
          CustomStyle.getStyle("CHAT_INPUT_FILE_BOX_AUDIO_RECORDING_CONTROL_MAIN_BUTTON_WAITING_STYLE"),
      ]}
      accessibilityLabel={Language.getText(label)}
      disabled={isWaiting}
      onPress={onPress}
    >
      <Image
        source={CustomStyle.getImage(image)}
        style={CustomStyle.getStyle(
          image === "IMAGE_VOICE"
            ? "CHAT_INPUT_FILE_BOX_AUDIO_RECORDING_CONTROL_MAIN_IMAGE_STYLE"
            : "CHAT_INPUT_FILE_BOX_AUDIO_RECORDING_CONTROL_MAIN_IMAGE_BIG_STYLE",
        )}
      />
    </Touchable>
  );
}
