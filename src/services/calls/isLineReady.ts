import type { SipCore } from "../../libs/sip/SipCore";

/** Whether the telephone line can place a call now. */
export function isLineReady(sipCore: Pick<SipCore, "stateControls"> | null): boolean {
  const line = sipCore?.stateControls;
  return Boolean(line?.network && line.inited && line.connected);
}
