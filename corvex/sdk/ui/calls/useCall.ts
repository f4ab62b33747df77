import { useSnapshot } from "kit/hooks/useSnapshot";
import { useRegisterCallScreen } from "kit/layers/stackingOrder";
import { useTone } from "kit/platform/call/useTone";
import { ignoreDoublePress } from "kit/platform/input/pressFilter";
import { useEffect, useLayoutEffect, useState } from "react";
import type { ScreenProps } from "../router/screenOptions";
import { useCorvexSdk } from "../useCorvexSdk";
import { useAlerts } from "../widgets/useAlerts";
import { useHardwareBack } from "../widgets/useHardwareBack";
import { useLeaveGuard } from "../widgets/useLeaveGuard";
import { CallFlow } from "./CallFlow";
import type { CallKind, CallTone } from "./callKinds";

const tones: Record<CallTone, number> = {
  ringingOut: require("../../static/audio/ringing_out.wav"),
  ringingIn: require("../../static/audio/ringing_on.wav"),
  error: require("../../static/audio/call_error.wav"),
  busy: require("../../static/audio/call_busy.wav"),
  rejected: require("../../static/audio/call_rejected.wav"),
  ended: require("../../static/audio/call_end.wav"),
};

/** Runs the call of a call screen. The screen covers all others, and the user cannot leave it until the call ends. */
export function useCall(kind: CallKind, props: ScreenProps<"VoiceCallComponent" | "VideoCallComponent">) {
  const sdk = useCorvexSdk();
  const { showError } = useAlerts();
  const { callData, onCallEnded, withBackButtonHandler } = props;
  const [flow] = useState(() => new CallFlow(sdk, { kind, callData, onCallEnded }));
  const phase = useSnapshot(flow, (call) => call.phase);
  useTone(
    tones,
    useSnapshot(flow, (call) => call.tone),
    ["ringingOut", "ringingIn"],
  );
  useRegisterCallScreen();
  useHardwareBack({ withBackButtonHandler, onBackButtonPressed: () => {} });
  useLeaveGuard((leave) => {
    if (phase === "over") leave();
    else showError("CALL_EXIT_WHEN_ON_CALL_ERROR_TEXT");
  });
  // Runs in a layout effect, so that the screen of a call that has already ended closes before it is painted.
  useLayoutEffect(flow.start, []);
  // Ignores presses for a moment, because a press that was meant for the screen below could answer or reject the call.
  useLayoutEffect(ignoreDoublePress, []);
  return flow;
}

/** The name of the other party. Empty until it is loaded. */
export function useCallName({ fullname, toUserId }: { fullname?: string; toUserId?: number }): string {
  const { People } = useCorvexSdk();
  useEffect(() => {
    if (toUserId) People.loadUserOnce(toUserId);
  }, [People, toUserId]);
  const loadedName = useSnapshot(People, ({ users }) => users.get(toUserId ?? 0)?.fullname);
  return fullname || loadedName || "";
}
