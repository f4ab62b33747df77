/*
 * Runs a voice call of one of three kinds: between users, to a phone number or from one. The call
 * type selects the kind, which configures both the flow and the view.
 */
import { callConstants } from "../../core/constants/callConstants";
import type { ScreenProps, VoiceCallData } from "../router/screenOptions";
import { CallBlockComponent } from "./CallBlockComponent";
import { CallScreenComponent } from "./CallScreenComponent";
import { callKindOf } from "./callKinds";
import { useCall, useCallName } from "./useCall";

/**
 * The number of the other party: the caller's for an incoming paid call, the dialled one
 * otherwise.
 */
const phoneNumberOf = ({ callType, toPhoneNumber, fromPhoneNumber }: VoiceCallData) =>
  callType === callConstants.CALL_TYPE_CALLIN ? fromPhoneNumber : toPhoneNumber;

/** The screen of a voice call with another user or with a phone number. */
export function VoiceCallComponent(props: ScreenProps<"VoiceCallComponent">) {
  const { callData } = props;
  const kind = callKindOf(callData.callType);
  const flow = useCall(kind, props);
  const name = useCallName(callData);
  // Takes the place of a missing name. It is passed separately only if there is a name, so that it
  // does not appear twice.
  const phoneNumber = phoneNumberOf(callData);
  return (
    <CallScreenComponent {...props} blockStyle="VOICE_CALL_SCREEN_BLOCK_STYLE">
      <CallBlockComponent
        look="VOICE_CALL"
        flow={flow}
        kind={kind}
        name={name || phoneNumber || ""}
        phoneNumber={name ? phoneNumber : undefined}
      />
    </CallScreenComponent>
  );
}
