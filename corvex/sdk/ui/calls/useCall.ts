import { useSnapshot } from "kit/hooks/useSnapshot";
import { useCallPlace } from "kit/layers/places";
import { useTone } from "kit/platform/call/useTone";
import { shieldPresses } from "kit/platform/input/pressShield";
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

/** The call of a screen, which stays until the call is over, before everything that was open. */
export function useCall(kind: CallKind, props: ScreenProps<"VoiceCallComponent" | "VideoCallComponent">) {
  const sdk = useCorvexSdk();
  const { tellError } = useAlerts();
  const { callData, onCallEnded, withBackButtonHandler } = props;
  const [flow] = useState(() => new CallFlow(sdk, { kind, callData, onCallEnded }));
  const phase = useSnapshot(flow, (call) => call.phase);
  useTone(
    tones,
    useSnapshot(flow, (call) => call.tone),
  );
  useCallPlace();
  useHardwareBack({ withBackButtonHandler, onBackButtonPressed: () => {} });
  useLeaveGuard((leave) => {
    if (phase === "over") leave();
    else tellError("CALL_EXIT_WHEN_ON_CALL_ERROR_TEXT");
  });
  // Before anything is painted: of a call that is over already nothing shows.
  useLayoutEffect(flow.start, []);
  // A press meant for what was open before answers and refuses nothing.
  useLayoutEffect(shieldPresses, []);
  return flow;
}

/** What the other party is called, as known by now. */
export function useCallName({ fullname, toUserId }: { fullname?: string; toUserId?: number }): string {
  const { People } = useCorvexSdk();
  useEffect(() => {
    if (toUserId) People.wantUser(toUserId);
  }, [People, toUserId]);
  const known = useSnapshot(People, ({ users }) => users.get(toUserId ?? 0)?.fullname);
  return fullname || known || "";
}
