/*
 * Shows the two video streams of an answered call, with controls that the user can bring up and
 * that hide again after a while. The layers depend on the order of the elements: the remote
 * picture, the local one, a press area over the full block, and the controls on top. The
 * containers of the controls let touches through, so a press between the buttons still reaches the
 * press area. Streams, toggles and the answer time come from the call flow, and only the
 * visibility of the controls is state of this component.
 */
import { useSnapshot } from "kit/hooks/useSnapshot";
import { StreamView } from "kit/platform/call/StreamView";
import { useEffect, useState } from "react";
import { Image, Pressable, StyleSheet, Text, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { useCorvexSdk } from "../useCorvexSdk";
import { PictureButton } from "../widgets/PictureButton";
import type { CallFlow } from "./CallFlow";
import { CallToggles } from "./CallToggles";
import { TimerBlockComponent } from "./TimerBlockComponent";

/**
 * How long the controls stay visible, counted from the moment they appear. Pressing one of their
 * buttons does not extend the time, because the effect that starts the timer depends only on the
 * visibility.
 */
const CONTROLS_TIMEOUT_MS = 3000;

interface Props {
  flow: CallFlow;
  name: string;
}

/** A video call after the answer. A press anywhere shows or hides the controls. */
export function VideoBlockComponent({ flow, name }: Props) {
  const { CustomStyle, Language } = useCorvexSdk();
  // Either stream can be missing, and then its view is left out while the rest still works. The
  // local picture is mirrored only for the front camera, as users expect from a mirror.
  const { remoteStream, localStream, isFrontCamera } = useSnapshot(flow, (call) => call);
  // The controls start hidden, so the call opens with only the pictures.
  const [areControlsShown, setControlsShown] = useState(false);
  useEffect(() => {
    if (!areControlsShown) return;
    const timer = setTimeout(() => setControlsShown(false), CONTROLS_TIMEOUT_MS);
    // Also runs when the user hides the controls by hand. Without it, controls shown at 0 s,
    // hidden at 1 s and shown again at 2 s would disappear at 3 s, after one second, because of
    // the first timer.
    return () => clearTimeout(timer);
  }, [areControlsShown]);

  return (
    <View style={CustomStyle.getStyle("VIDEO_CALL_ON_CALL_BLOCK_STYLE")}>
      {remoteStream ? (
        <StreamView
          stream={remoteStream}
          style={CustomStyle.getStyle("VIDEO_CALL_ON_CALL_REMOTE_VIDEO_BLOCK_STYLE")}
        />
      ) : null}
      {localStream ? (
        <StreamView
          stream={localStream}
          isMirrored={isFrontCamera}
          isOnTop
          style={CustomStyle.getStyle("VIDEO_CALL_ON_CALL_LOCAL_VIDEO_BLOCK_STYLE")}
        />
      ) : null}
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={Language.getText("SPOKEN_CALL_BUTTONS_TEXT")}
        aria-expanded={areControlsShown}
        // Lets users of screen readers end the call: the controls disappear before they can reach the end button.
        accessibilityActions={[{ name: "end", label: Language.getText("SPOKEN_END_CALL_TEXT") }]}
        onAccessibilityAction={flow.stop}
        style={StyleSheet.absoluteFill}
        onPress={() => setControlsShown(!areControlsShown)}
      />
      <Controls isShown={areControlsShown} flow={flow} name={name} />
    </View>
  );
}

/**
 * The layer with the name, the call time and the buttons. It stays mounted while hidden, so the
 * timer in it keeps its state. Hiding therefore takes two things: the hidden style, and
 * pointerEvents "none", without which the unseen buttons would still take presses. When shown,
 * "box-none" makes the buttons pressable but not the space around them.
 */
function Controls({ isShown, flow, name }: Props & { isShown: boolean }) {
  const { CustomStyle } = useCorvexSdk();
  // Keeps the top row clear of a notch or status bar. An inset of 47 gives a padding of 59.
  const { top } = useSafeAreaInsets();
  // Selects just this one value. It has to come from performance.now(), because
  // TimerBlockComponent subtracts it from that clock.
  const answeredAt = useSnapshot(flow, (call) => call.answeredAt);
  return (
    <View
      pointerEvents={isShown ? "box-none" : "none"}
      style={[
        CustomStyle.getStyle("VIDEO_CALL_ON_CALL_CONTROL_BLOCK_STYLE"),
        !isShown && CustomStyle.getStyle("VIDEO_CALL_ON_CALL_CONTROL_HIDDEN_STYLE"),
      ]}
    >
      <View
        pointerEvents="box-none"
        style={[
          CustomStyle.getStyle("VIDEO_CALL_ON_CALL_CONTROL_TOP_PART_BLOCK_STYLE"),
          { paddingTop: top + 12 },
        ]}
      >
        <View
          pointerEvents="none"
          style={CustomStyle.getStyle("VIDEO_CALL_ON_CALL_CONTROL_TOP_PART_INFORMATION_BLOCK_STYLE")}
        >
          <Image
            source={CustomStyle.getImage("IMAGE_AVATAR")}
            style={CustomStyle.getStyle("VIDEO_CALL_ON_CALL_CONTROL_AVATAR_BLOCK_STYLE")}
          />
          <View style={CustomStyle.getStyle("VIDEO_CALL_ON_CALL_CONTROL_TEXTS_BLOCK_STYLE")}>
            <Text
              numberOfLines={1}
              maxFontSizeMultiplier={1.3}
              style={CustomStyle.getStyle("VIDEO_CALL_ON_CALL_CONTROL_FULLNAME_TEXT_STYLE")}
            >
              {name}
            </Text>
            <TimerBlockComponent
              since={answeredAt}
              style={CustomStyle.getStyle("VIDEO_CALL_ON_CALL_CONTROL_CALL_TIME_TEXT_STYLE")}
            />
          </View>
        </View>
        <View style={CustomStyle.getStyle("VIDEO_CALL_ON_CALL_CONTROL_TOP_PART_BUTTONS_BLOCK_STYLE")}>
          <PictureButton
            image="IMAGE_SWITCH_CAMERA"
            label="SPOKEN_SWITCH_CAMERA_TEXT"
            blockStyle="VIDEO_CALL_ON_CALL_CONTROL_SWITCH_CAMERA_BUTTON_BLOCK_STYLE"
            imageStyle="VIDEO_CALL_ON_CALL_CONTROL_SWITCH_CAMERA_BUTTON_IMAGE_STYLE"
            onPress={flow.switchCamera}
          />
        </View>
      </View>
      <View
        pointerEvents="none"
        style={CustomStyle.getStyle("VIDEO_CALL_ON_CALL_CONTROL_MIDDLE_PART_BLOCK_STYLE")}
      />
      <View
        pointerEvents="box-none"
        style={CustomStyle.getStyle("VIDEO_CALL_ON_CALL_CONTROL_BOTTOM_PART_BLOCK_STYLE")}
      >
        <View
          pointerEvents="box-none"
          style={CustomStyle.getStyle("VIDEO_CALL_ON_CALL_CONTROL_BUTTONS_BLOCK_STYLE")}
        >
          <CallToggles look="VIDEO_CALL_ON_CALL_CONTROL" flow={flow} />
          <PictureButton
            image="IMAGE_END_CALL"
            label="SPOKEN_END_CALL_TEXT"
            blockStyle="VIDEO_CALL_ON_CALL_CONTROL_END_BUTTON_BLOCK_STYLE"
            imageStyle="VIDEO_CALL_ON_CALL_CONTROL_END_BUTTON_IMAGE_STYLE"
            onPress={flow.stop}
          />
        </View>
      </View>
    </View>
  );
}
