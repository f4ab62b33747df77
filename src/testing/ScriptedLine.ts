/*
 * Stands in for a real telephone line in tests. A test starts calls through the mocked methods,
 * then plays statuses with `report` or `fail`, which reach the handler given to `listen`.
 * `stateControls.onCall` follows both.
 */
import type { SipCallResult } from "../libs/sip/callResults";
import type { TelephoneLine } from "../services/calls/LineCall";

type Status = SipCallResult["status"];

/**
 * The statuses that end a call.
 */
const endStatuses: Status[] = ["stopped", "invalid", "busy", "not_answer", "ringing_stop"];

/** A fake telephone line that reports the call statuses of a test. */
export class ScriptedLine {
  stateControls = {
    network: true,
    inited: true,
    connected: true,
    onCall: false,
  } as TelephoneLine["stateControls"];
  private handler: ((error: null, result: SipCallResult) => void) | null = null;

  /**
   * An arrow function, because `jest.fn` receives it without its object. It must stay above the
   * mocks, as fields are initialised in order.
   */
  private readonly endCall = async () => {
    this.stateControls.onCall = false;
    return {} as never;
  };

  authenticationData = {};
  connect = jest.fn(async () => {
    this.stateControls.connected = true;
  });

  prepareCallout = jest.fn();

  startCallout = jest.fn(async () => {
    this.stateControls.onCall = true;
    return { call: { callId: "1" } } as never;
  });

  hangupCallout = jest.fn(this.endCall);
  declineCallin = jest.fn(this.endCall);
  hangupCallin = jest.fn(this.endCall);
  answerCallin = jest.fn(async () => ({}) as never);

  listen: TelephoneLine["listen"] = ({ handler }) => {
    this.handler = handler as ScriptedLine["handler"];
    return () => {
      this.handler = null;
    };
  };

  report(...statuses: readonly Status[]) {
    for (const status of statuses) this.emitStatus(status, "PJSIP_SC_BUSY_HERE");
  }

  /** Ends the call because the line failed. */
  fail() {
    this.emitStatus("busy", "PJSIP_SC_TSX_TRANSPORT_ERROR");
  }

  /**
   * Clears `onCall` before the handler runs, so the handler already sees the ended state. Only
   * ending statuses carry `extra`: "busy" does, "connected" does not.
   */
  private emitStatus(status: Status, _lastStatusCode: string) {
    const ended = endStatuses.includes(status);
    if (ended) this.stateControls.onCall = false;
    const extra = { _lastReason: "The reason", _lastStatusCode };
    this.handler?.(null, { callId: "1", status, ...(ended && { extra }) } as SipCallResult);
  }
}
