/*
 * Draws the round of switches that a call screen shows and connects each one to a method of the
 * call flow. The state comes from a snapshot of the flow, so a press changes the flow first and
 * the new look follows from it. No switch keeps a state of its own.
 */
import { useSnapshot } from "kit/hooks/useSnapshot";
import { Touchable } from "kit/layers/Touchable";
import { callAudio } from "kit/platform/call/callAudio";
import { Image } from "react-native";
import type { CorvexTextKey } from "../languages/CorvexLanguage";
import type { NameWith } from "../themes/CustomStyle";
import { useCorvexSdk } from "../useCorvexSdk";
import type { CallFlow } from "./CallFlow";

interface ToggleProps {
  /**
   * The common start of four style names. For example, VOICE_CALL_TOGGLE_AUDIO_BUTTON is completed
   * with _BLOCK_STYLE, _ACTIVE_STYLE, _IMAGE_STYLE and _IMAGE_ACTIVE_STYLE, so a new look needs
   * all four in the theme.
   */
  look: NameWith<"IMAGE_ACTIVE_STYLE">;
  image: "IMAGE_VOICE_OFF" | "IMAGE_CAMRERA_OFF" | "IMAGE_SPEAKER";
  label: CorvexTextKey;
  /**
   * Whether the switch is active, not whether the device is. The microphone and camera switches
   * are on when the sound or picture is off, so CallToggles negates those two values but not the
   * one of the loudspeaker.
   */
  isOn: boolean;
  onPress: () => void;
}

function Toggle({ look, image, label, isOn, onPress }: ToggleProps) {
  const { CustomStyle, Language } = useCorvexSdk();
  return (
    <Touchable
      accessibilityLabel={Language.getText(label)}
      accessibilityRole="switch"
      accessibilityState={{ checked: isOn }}
      style={[
        CustomStyle.getStyle(`${look}_BLOCK_STYLE`),
        isOn && CustomStyle.getStyle(`${look}_ACTIVE_STYLE`),
      ]}
      onPress={onPress}
    >
      <Image
        source={CustomStyle.getImage(image)}
        style={[
          CustomStyle.getStyle(`${look}_IMAGE_STYLE`),
          isOn && CustomStyle.getStyle(`${look}_IMAGE_ACTIVE_STYLE`),
        ]}
      />
    </Touchable>
  );
}

interface Props {
  look: NameWith<"TOGGLE_AUDIO_BUTTON_IMAGE_STYLE">;
  flow: CallFlow;
}

/** The switches for the microphone, for the camera in video calls, and for the loudspeaker if the device has one. */
export function CallToggles({ look, flow }: Props) {
  // The methods of the flow are handed to the switches as plain function values, so they must work
  // without being called on the flow object.
  const { isAudioOn, isVideoOn, isSpeakerOn } = useSnapshot(flow, (call) => call);
  return (
    <>
      <Toggle
        look={`${look}_TOGGLE_AUDIO_BUTTON`}
        image="IMAGE_VOICE_OFF"
        label="SPOKEN_MUTE_TEXT"
        isOn={!isAudioOn}
        onPress={flow.toggleAudio}
      />
      {look === "VOICE_CALL" ? null : (
        <Toggle
          look={`${look}_TOGGLE_VIDEO_BUTTON`}
          image="IMAGE_CAMRERA_OFF"
          label="SPOKEN_CAMERA_OFF_TEXT"
          isOn={!isVideoOn}
          onPress={flow.toggleVideo}
        />
      )}
      {callAudio.hasLoudspeaker ? (
        <Toggle
          look={`${look}_TOGGLE_SPEAKER_BUTTON`}
          image="IMAGE_SPEAKER"
          label="SPOKEN_LOUDSPEAKER_TEXT"
          isOn={isSpeakerOn}
          onPress={flow.toggleSpeaker}
        />
      ) : null}
    </>
  );
}
