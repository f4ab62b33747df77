/*
 * Draws the round picture buttons of a call and the row of switches for microphone, camera and
 * loudspeaker. `CallToggles` reads the flow's state and turns it into on or off, `Toggle` adds the
 * matching styles, and `RoundButton` renders the result with its accessibility role. A press only
 * calls the flow; the look changes when the next snapshot arrives.
 */
import { useSnapshot } from "kit/hooks/useSnapshot";
import { Touchable } from "kit/layers/Touchable";
import { callAudio } from "kit/platform/call/callAudio";
import { Image, type ImageStyle, type StyleProp, type ViewStyle } from "react-native";
import type { CorvexTextKey } from "../languages/CorvexLanguage";
import { useCorvexSdk } from "../useCorvexSdk";
import type { CallFlow } from "./CallFlow";

interface RoundButtonProps {
  image: "IMAGE_ANSWER_CALL" | "IMAGE_REJECT_CALL" | "IMAGE_END_CALL" | "IMAGE_SWITCH_CAMERA" | ToggleImage;
  label: CorvexTextKey;
  style: StyleProp<ViewStyle>;
  /**
   * Replaces the default image style instead of being merged with it.
   */
  imageStyle?: StyleProp<ImageStyle>;
  /**
   * Leave it out for a plain button. False is not the same: it still makes a switch, announced as
   * not checked.
   */
  isOn?: boolean;
  onPress: () => void;
}

type ToggleImage = "IMAGE_VOICE_OFF" | "IMAGE_CAMRERA_OFF" | "IMAGE_SPEAKER";

export function RoundButton({ image, label, style, imageStyle, isOn, onPress }: RoundButtonProps) {
  const { CustomStyle, Language } = useCorvexSdk();
  return (
    <Touchable
      accessibilityLabel={Language.getText(label)}
      accessibilityRole={isOn === undefined ? "button" : "switch"}
      accessibilityState={isOn === undefined ? undefined : { checked: isOn }}
      style={style}
      onPress={onPress}
    >
      <Image
        source={CustomStyle.getImage(image)}
        style={imageStyle ?? CustomStyle.getStyle("VOICE_CALL_MAIN_BUTTON_IMAGE_STYLE")}
      />
    </Touchable>
  );
}

interface ToggleProps {
  image: ToggleImage;
  label: CorvexTextKey;
  isOn: boolean;
  onPress: () => void;
}

/**
 * Takes `isOn` out of the props because it also selects the active styles. When it is false, the
 * style arrays contain `false`, which React Native ignores.
 */
function Toggle({ isOn, ...button }: ToggleProps) {
  const { CustomStyle } = useCorvexSdk();
  return (
    <RoundButton
      {...button}
      isOn={isOn}
      style={[
        CustomStyle.getStyle("VOICE_CALL_TOGGLE_BUTTON_BLOCK_STYLE"),
        isOn && CustomStyle.getStyle("VOICE_CALL_TOGGLE_BUTTON_ACTIVE_STYLE"),
      ]}
      imageStyle={[
        CustomStyle.getStyle("VOICE_CALL_TOGGLE_BUTTON_IMAGE_STYLE"),
        isOn && CustomStyle.getStyle("VOICE_CALL_TOGGLE_BUTTON_IMAGE_ACTIVE_STYLE"),
      ]}
    />
  );
}

/** What can be switched before, during and after ringing, as far as the device can do it. */
export function CallToggles({ flow, hasVideo }: { flow: CallFlow; hasVideo: boolean }) {
  // The first two switches mean "muted" and "camera off", so they show the negated state: with
  // `isAudioOn` false, the mute switch is checked. The loudspeaker switch shows its state
  // directly.
  const { isAudioOn, isVideoOn, isSpeakerOn } = useSnapshot(flow, (call) => call);
  return (
    <>
      <Toggle image="IMAGE_VOICE_OFF" label="SPOKEN_MUTE_TEXT" isOn={!isAudioOn} onPress={flow.toggleAudio} />
      {hasVideo ? (
        <Toggle
          image="IMAGE_CAMRERA_OFF"
          label="SPOKEN_CAMERA_OFF_TEXT"
          isOn={!isVideoOn}
          onPress={flow.toggleVideo}
        />
      ) : null}
      {callAudio.hasLoudspeaker ? (
        <Toggle
          image="IMAGE_SPEAKER"
          label="SPOKEN_LOUDSPEAKER_TEXT"
          isOn={isSpeakerOn}
          onPress={flow.toggleSpeaker}
        />
      ) : null}
    </>
  );
}
