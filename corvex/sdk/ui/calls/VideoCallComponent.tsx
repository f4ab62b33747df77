/*
 * Runs a video call and switches between two views of the same flow. The flow is created by
 * useCall at this level and passed to both views, so the call goes on when the view changes.
 */
import { useSnapshot } from "kit/hooks/useSnapshot";
import type { ScreenProps } from "../router/screenOptions";
import { CallBlockComponent } from "./CallBlockComponent";
import { CallScreenComponent } from "./CallScreenComponent";
import { videoCall } from "./callKinds";
import { useCall, useCallName } from "./useCall";
import { VideoBlockComponent } from "./VideoBlockComponent";

/** The screen of a video call with another user. */
export function VideoCallComponent(props: ScreenProps<"VideoCallComponent">) {
  const flow = useCall(videoCall, props);
  const name = useCallName(props.callData);
  // False before the answer and also after the end, so CallBlockComponent shows the final status
  // too.
  const isTalking = useSnapshot(flow, ({ phase }) => phase === "talking");
  return (
    <CallScreenComponent {...props} blockStyle="VIDEO_CALL_BLOCK_STYLE">
      {isTalking ? (
        <VideoBlockComponent flow={flow} name={name} />
      ) : (
        <CallBlockComponent look="VIDEO_CALL_REQUEST" flow={flow} kind={videoCall} name={name} />
      )}
    </CallScreenComponent>
  );
}
