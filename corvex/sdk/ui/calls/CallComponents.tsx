/*
 * Renders the two call screens. Each gets a flow from useCall and a display name from useCallName,
 * and hands them to a block component inside the shared full-screen frame. The voice screen takes
 * its kind from the call type, while the video screen fixes it and swaps the block as the flow
 * changes phase.
 */
import { useSnapshot } from "kit/hooks/useSnapshot";
import type { ReactNode } from "react";
import { callConstants } from "../../core/constants/callConstants";
import type { FrameOptions, ScreenProps, VoiceCallData } from "../router/screenOptions";
import { useCorvexSdk } from "../useCorvexSdk";
import { ScreenBlockComponent } from "../widgets/ScreenBlockComponent";
import { CallBlockComponent } from "./CallBlockComponent";
import { kindOf, videoCall } from "./callKinds";
import { useCall, useCallName } from "./useCall";
import { VideoBlockComponent } from "./VideoBlockComponent";

// Both screens stand here together: what two files share that load on demand would load with the first screen.

function CallScreen({ children, ...frame }: FrameOptions & { children: ReactNode }) {
  // The caller's status bar keys are spread last and replace the CustomStyle ones. fullScreen
  // comes after the frame spread, so a caller cannot turn it off.
  const { CustomStyle } = useCorvexSdk();
  return (
    <ScreenBlockComponent
      {...frame}
      fullScreen
      screenStyle={[CustomStyle.getStyle("VOICE_CALL_SCREEN_BLOCK_STYLE"), frame.screenStyle]}
      statusbarStyle={{
        ...CustomStyle.getStyle("VOICE_CALL_STATUS_BAR_PROPS_STYLE"),
        ...frame.statusbarStyle,
      }}
    >
      {children}
    </ScreenBlockComponent>
  );
}

const phoneNumberOf = ({ callType, toPhoneNumber, fromPhoneNumber }: VoiceCallData) =>
  callType === callConstants.CALL_TYPE_CALLIN ? fromPhoneNumber : toPhoneNumber;

/** A call with a user or with a telephone number. */
export function VoiceCallComponent(props: ScreenProps<"VoiceCallComponent">) {
  const { callData } = props;
  const kind = kindOf(callData.callType);
  const flow = useCall(kind, props);
  const name = useCallName(callData);
  // Without a name, the number takes the name's place and phoneNumber stays undefined, so the
  // block does not get the same number twice.
  const phoneNumber = phoneNumberOf(callData);
  return (
    <CallScreen {...props}>
      <CallBlockComponent
        flow={flow}
        kind={kind}
        name={name || phoneNumber || ""}
        phoneNumber={name ? phoneNumber : undefined}
      />
    </CallScreen>
  );
}

/** A call with a user who is seen. */
export function VideoCallComponent(props: ScreenProps<"VideoCallComponent">) {
  const flow = useCall(videoCall, props);
  const name = useCallName(props.callData);
  // Only "talking" shows the video block. When the call is over, the screen returns to the call
  // block, because the flow has dropped both streams by then.
  const isTalking = useSnapshot(flow, ({ phase }) => phase === "talking");
  return (
    <CallScreen {...props}>
      {isTalking ? (
        <VideoBlockComponent flow={flow} name={name} />
      ) : (
        <CallBlockComponent flow={flow} kind={videoCall} name={name} />
      )}
    </CallScreen>
  );
}
