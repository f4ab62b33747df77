import { callResult, changedStatus, endStatus } from "./callResults";
import { PjsipConstants } from "./PjsipConstants";
import { SipConstants, type SipError } from "./SipConstants";
import type { SipCallOperationResult, SipOptions } from "./SipFrame";
import { SipLine } from "./SipLine";
import type { FinishProcess } from "./SipProcessRegistry";
import type { SipCall, SipUserAgent } from "./SipUserAgent";

const { event, data, call: statuses } = SipConstants;

/** The operations on the current call, each with the flag that is set while it is pending. */
const callOperations = {
  hangupCallout: { flag: "hangingUpCallout", request: "hangupCall" },
  declineCallin: { flag: "decliningCallin", request: "declineCall" },
  answerCallin: { flag: "answeringCallin", request: "answerCall" },
  hangupCallin: { flag: "hangingUpCallin", request: "hangupCall" },
} as const;

type CallOperation = keyof typeof callOperations;

/** The agent's telephone line: one SIP account and at most one call. */
export class SipCore extends SipLine {
  /**
   * Places a call and resolves once the user agent has started it. Its progress is reported with
   * EVENT_NAME_ON_CALLOUT_STATUS_CHANGED.
   */
  startCallout(
    options: { phoneNumber: string } & SipOptions<SipCallOperationResult>,
  ): Promise<SipCallOperationResult> {
    const { phoneNumber } = options;
    const rules = [
      { name: "phoneNumber", dataType: data.DATA_TYPE_STRING, required: true, data: phoneNumber },
    ];
    return this.run("startCallout", options, rules, async (finish) => {
      const busy = this.stateControls.onCall || this.isPlacingCall;
      if (this.rejectIf("startCallout", finish, this.lineError() ?? (busy ? "sip on call" : undefined)))
        return;
      const { endpoint, account } = this;
      if (!endpoint || !account) {
        this.rejectIf("startCallout", finish, "sip not connected");
        return;
      }

      this.isPlacingCall = true;
      this.log(this.messagePrefix("startCallout"), { sipCall: { phoneNumber } });
      let call: SipCall;
      try {
        call = await endpoint.makeCall(account, phoneNumber);
      } catch (error) {
        this.logError("Start sip callout fail", { error });
        if (this.endpoint === endpoint) this.onCallNotPlaced();
        finish({ error: this.failure("startCallout") });
        return;
      }
      this.log("Start sip callout done", { call });
      this.onCallPlaced(endpoint, call, finish);
    });
  }

  /** Checks the connection before a call, so that the call need not wait for that. */
  prepareCallout(): void {
    this.endpoint?.prepareCall();
  }

  /** Ends the outgoing call in any state. */
  hangupCallout(options: SipOptions<SipCallOperationResult> = {}): Promise<SipCallOperationResult> {
    return this.operateCall("hangupCallout", options);
  }

  /** Rejects the incoming call as busy. */
  declineCallin(options: SipOptions<SipCallOperationResult> = {}): Promise<SipCallOperationResult> {
    return this.operateCall("declineCallin", options);
  }

  answerCallin(options: SipOptions<SipCallOperationResult> = {}): Promise<SipCallOperationResult> {
    return this.operateCall("answerCallin", options);
  }

  /** Ends the incoming call once it is connected. */
  hangupCallin(options: SipOptions<SipCallOperationResult> = {}): Promise<SipCallOperationResult> {
    return this.operateCall("hangupCallin", options);
  }

  readonly onSipCallReceived = (call: SipCall): void => {
    this.log("sip event call_received", { call });
    if (this.stateControls.onCall || this.isPlacingCall) {
      this.log("ignore callin start, already on call", { call: this.call });
      return;
    }
    this.stateControls.onCall = true;
    this.call = call;
    const ringing = call.state === PjsipConstants.PJSIP_INV_STATE_NULL;
    const status = ringing ? statuses.CALL_STATUS_RINGING : statuses.CALL_STATUS_UNKNOWN;
    const result = { ...callResult(call, status), remoteNumber: call.remoteNumber };
    this.emitter.trigger({ name: event.EVENT_NAME_ON_CALLIN_START, result });
  };

  readonly onSipCallChanged = (call: SipCall): void => {
    this.log("sip event call_changed", { call });
    if (!this.isCurrent(call, "call changed")) return;
    this.call = call;
    const { stateControls } = this;
    const incoming = call.state === PjsipConstants.PJSIP_INV_STATE_INCOMING;
    if (call.remoteOfferer && stateControls.answeringCallin && incoming) {
      stateControls.answeringCallin = false;
      this.finishCall("answerCallin", call);
      return;
    }
    this.triggerStatus(call, callResult(call, changedStatus(call)));
  };

  readonly onSipCallTerminated = (call: SipCall): void => {
    this.log("sip event call_terminated", { call });
    if (!this.isCurrent(call, "call terminated")) return;
    const { stateControls } = this;
    const rang = this.call?.state === PjsipConstants.PJSIP_INV_STATE_EARLY;
    stateControls.onCall = false;
    this.call = null;
    stateControls.answeringCallin = false;
    const enders = call.remoteOfferer
      ? (["declineCallin", "hangupCallin"] as const)
      : (["hangupCallout"] as const);
    const ender = enders.find((operation) => stateControls[callOperations[operation].flag]);
    if (ender) {
      stateControls[callOperations[ender].flag] = false;
      this.finishCall(ender, call);
      return;
    }
    const { lastReason: _lastReason, lastStatusCode: _lastStatusCode } = call;
    const extra = call.remoteOfferer ? {} : { extra: { _lastReason, _lastStatusCode } };
    this.triggerStatus(call, { ...callResult(call, endStatus(call, rang)), ...extra });
  };

  private onCallPlaced(
    endpoint: SipUserAgent,
    call: SipCall,
    finish: FinishProcess<SipCallOperationResult>,
  ): void {
    if (this.endpoint !== endpoint) {
      // The line was closed in the meantime, which ended the call.
      finish({ error: this.failure("startCallout") });
      return;
    }
    this.isPlacingCall = false;
    this.stateControls.onCall = true;
    this.call = call;
    const result = {
      ...this.success("startCallout"),
      call: callResult(call, statuses.CALL_STATUS_CONNECTING),
    };
    const inTime = finish({ result });
    // Hang up if the agent pressed Stop while the call was being placed, or if the operation timed out.
    if (inTime && !this.stateControls.hangingUpCallout) return;
    this.stateControls.hangingUpCallout = true;
    this.request("hangupCallout", call, endpoint, (outcome) => this.finishPending("hangupCallout", outcome));
  }

  private onCallNotPlaced(): void {
    this.isPlacingCall = false;
    if (!this.stateControls.hangingUpCallout) return;
    this.stateControls.hangingUpCallout = false;
    this.finishPending("hangupCallout", { error: this.failure("hangupCallout") });
  }

  private operateCall(
    operation: CallOperation,
    options: SipOptions<SipCallOperationResult>,
  ): Promise<SipCallOperationResult> {
    return this.run(operation, options, [], (finish) => {
      if (this.rejectIf(operation, finish, this.callError(operation))) return;
      const { call, endpoint } = this;
      this.stateControls[callOperations[operation].flag] = true;
      this.log(this.messagePrefix(operation), { call });
      // Without a call, one is being placed: `onCallPlaced` ends it.
      if (call && endpoint) this.request(operation, call, endpoint, finish);
    });
  }

  /** Sends the request to the user agent. The operation ends with its next event, or as soon as the request fails. */
  private request(
    operation: CallOperation,
    call: SipCall,
    endpoint: SipUserAgent,
    finish: (outcome: { error: SipError }) => void,
  ): void {
    const { flag, request } = callOperations[operation];
    endpoint[request](call).then(
      () => this.log(`${this.messagePrefix(operation)} done`, { result: true }),
      (error) => {
        this.logError(`${this.messagePrefix(operation)} fail`, { error });
        // By now the flag may belong to a later call.
        if (this.call?.callId === call.callId) this.stateControls[flag] = false;
        finish({ error: this.failure(operation) });
      },
    );
  }

  private callError(operation: CallOperation): string | undefined {
    const { call, stateControls } = this;
    const { hangingUpCallout, decliningCallin, answeringCallin, hangingUpCallin } = stateControls;
    // A call can be ended without a connection, too.
    if (!call && !this.isPlacingCall) return this.lineError() ?? "sip not on call";
    if (operation === "answerCallin" && this.lineError()) return this.lineError();
    const incoming = call?.remoteOfferer ?? false;
    if (operation === "hangupCallout") {
      return incoming ? "sip on callin" : hangingUpCallout ? "sip hanging up call" : undefined;
    }
    if (!incoming) return "sip on callout";
    const connected = (call?.connectDuration ?? -1) > -1;
    if (operation === "hangupCallin" && !connected) return "sip call not connected";
    if (operation !== "hangupCallin" && connected) return "sip call connected";
    if (decliningCallin) return "sip declining call";
    if (answeringCallin) return "sip answering call";
    return hangingUpCallin ? "sip hanging up call" : undefined;
  }

  private finishCall(operation: CallOperation, call: SipCall): void {
    const answered = operation === "answerCallin";
    const status = answered ? statuses.CALL_STATUS_PREANSWER : statuses.CALL_STATUS_STOPPED;
    this.finishPending(operation, { result: { ...this.success(operation), call: callResult(call, status) } });
  }

  private triggerStatus(call: SipCall, result: object): void {
    const name = call.remoteOfferer
      ? event.EVENT_NAME_ON_CALLIN_STATUS_CHANGED
      : event.EVENT_NAME_ON_CALLOUT_STATUS_CHANGED;
    this.emitter.trigger({ name, result });
  }

  private isCurrent(call: SipCall, report: string): boolean {
    if (!this.stateControls.onCall) {
      this.log(`ignore ${report}, when not on call`, { stateControls: this.stateControls });
    } else if (this.call?.callId !== call.callId) {
      this.log(`ignore ${report}, when call id not matched`, { call: this.call });
    } else return true;
    return false;
  }
}
