import { useSnapshot } from "kit/hooks/useSnapshot";
import { StreamView } from "kit/platform/call/StreamView";
import { useEffect, useState } from "react";
import { Image, Pressable, StyleSheet, Text, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { useCorvexSdk } from "../useCorvexSdk";
import { CallToggles, RoundButton } from "./CallButtons";
import type { CallFlow } from "./CallFlow";
import { TimerBlockComponent } from "./TimerBlockComponent";

/** Milliseconds. */
const CONTROLS_SHOWN_FOR = 3000;

interface Props {
  flow: CallFlow;
  name: string;
}

/** Two people see each other. A press anywhere shows or hides what can be done with the call. */
export function VideoBlockComponent({ flow, name }: Props) {
  const { CustomStyle, Language } = useCorvexSdk();
  const { remoteStream, localStream, isFrontCamera } = useSnapshot(flow, (call) => call);
  const [isControlShown, showControl] = useState(false);
  useEffect(() => {
    if (!isControlShown) return;
    const timer = setTimeout(() => showControl(false), CONTROLS_SHOWN_FOR);
    return () => clearTimeout(timer);
  }, [isControlShown]);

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
        aria-expanded={isControlShown}
        // With a screen reader nobody finds the button before it hides again.
        accessibilityActions={[{ name: "end", label: Language.getText("SPOKEN_END_CALL_TEXT") }]}
        onAccessibilityAction={flow.stop}
        style={StyleSheet.absoluteFill}
        onPress={() => showControl(!isControlShown)}
      />
      {isControlShown ? <Controls flow={flow} name={name} /> : null}
    </View>
  );
}

function Controls({ flow, name }: Props) {
  const { CustomStyle } = useCorvexSdk();
  const { top } = useSafeAreaInsets();
  const answeredAt = useSnapshot(flow, (call) => call.answeredAt);
  return (
    <View pointerEvents="box-none" style={CustomStyle.getStyle("VIDEO_CALL_ON_CALL_CONTROL_BLOCK_STYLE")}>
      <View
        pointerEvents="box-none"
        style={[
          CustomStyle.getStyle("VIDEO_CALL_ON_CALL_CONTROL_TOP_PART_BLOCK_STYLE"),
          { paddingTop: top + 12 },
        ]}
      >
        <Image
          source={CustomStyle.getImage("IMAGE_AVATAR")}
          style={CustomStyle.getStyle("VIDEO_CALL_ON_CALL_CONTROL_AVATAR_IMAGE_STYLE")}
        />
        <View
          pointerEvents="none"
          style={CustomStyle.getStyle("VIDEO_CALL_ON_CALL_CONTROL_TEXTS_BLOCK_STYLE")}
        >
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
        <RoundButton
          image="IMAGE_SWITCH_CAMERA"
          label="SPOKEN_SWITCH_CAMERA_TEXT"
          style={CustomStyle.getStyle("VIDEO_CALL_ON_CALL_CONTROL_SWITCH_CAMERA_BUTTON_BLOCK_STYLE")}
          imageStyle={CustomStyle.getStyle("VIDEO_CALL_ON_CALL_CONTROL_SWITCH_CAMERA_BUTTON_IMAGE_STYLE")}
          onPress={flow.switchCamera}
        />
      </View>
      <View
        pointerEvents="box-none"
        style={CustomStyle.getStyle("VIDEO_CALL_ON_CALL_CONTROL_BOTTOM_PART_BLOCK_STYLE")}
      >
        <CallToggles flow={flow} hasVideo />
        <RoundButton
          image="IMAGE_END_CALL"
          label="SPOKEN_END_CALL_TEXT"
          style={CustomStyle.getStyle("VIDEO_CALL_ON_CALL_CONTROL_END_BUTTON_BLOCK_STYLE")}
          onPress={flow.stop}
        />
      </View>
    </View>
  );
}
