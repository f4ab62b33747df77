import type { SipCallResult } from "../libs/sip/callResults";
import type { TelephoneLine } from "../screens/telesale/jobCall/JobCall";

type Status = SipCallResult["status"];

const ends: Status[] = ["stopped", "invalid", "busy", "not_answer"];

/** A telephone line that does what a test tells it. */
export class ScriptedLine {
  stateControls = {
    network: true,
    inited: true,
    connected: true,
    onCall: false,
  } as TelephoneLine["stateControls"];
  private handler: ((error: null, result: SipCallResult) => void) | null = null;

  startCallout = jest.fn(async () => {
    this.stateControls.onCall = true;
    return {} as never;
  });

  hangupCallout = jest.fn(async () => {
    this.stateControls.onCall = false;
    return {} as never;
  });

  listen: TelephoneLine["listen"] = ({ handler }) => {
    this.handler = handler as ScriptedLine["handler"];
    return () => {
      this.handler = null;
    };
  };

  report(...statuses: readonly Status[]) {
    for (const status of statuses) {
      const ended = ends.includes(status);
      if (ended) this.stateControls.onCall = false;
      const extra = { _lastReason: "Busy Here", _lastStatusCode: "PJSIP_SC_BUSY_HERE" };
      this.handler?.(null, { callId: "1", status, ...(ended && { extra }) } as SipCallResult);
    }
  }
}
