import { callConstants } from "../constants/callConstants";
import { serviceTypes } from "../constants/serviceTypes";
import { failure } from "../failure";
import type { CorvexError } from "../records/users";
import { type CallHost, CorvexCall } from "./CorvexCall";
import { createEndError, createStatusChange } from "./createStatusChange";

const {
  CALL_STATUS_CALLIN_STATUS_RINGING: RINGING,
  CALL_STATUS_CALLIN_STATUS_ANSWERED: ANSWERED,
  CALL_STATUS_CALLIN_STATUS_NOT_ANSWERED: NOT_ANSWERED,
  CALL_STATUS_CALLIN_STATUS_BUSY: BUSY,
  CALL_STATUS_CALLIN_STATUS_STOP: STOP,
  CALL_STATUS_CALLIN_STATUS_RINGING_STOP: RINGING_STOP,
} = callConstants;

const statusTexts: Partial<Record<number, string>> = { [RINGING_STOP]: "stop when ringing", [STOP]: "stop" };

const statusTextsByMe: Partial<Record<number, string>> = {
  [RINGING]: "ringing",
  [ANSWERED]: "answered",
  [NOT_ANSWERED]: "not answered",
  [BUSY]: "busy",
  [STOP]: "stop",
  [RINGING_STOP]: "rejected",
};

export interface CallinStart {
  callId: number;
  /** Chosen by the server. All packets about the call must repeat it. */
  callType: unknown;
  from: string;
  to: string;
  sdp_candidate: string;
}

/** Creates the packet that reports the status of an incoming call to the server. */
export const createCallinStatusPacket = (
  { callId, callType, from, to }: Omit<CallinStart, "sdp_candidate">,
  details: { code: number; tags?: string | null; sdp_candidate?: string },
): [number, object] => {
  const { code, tags, sdp_candidate } = details;
  const body = { callId, callType, destination: from, phonenumber: to, tags, code, sdp_candidate };
  return [serviceTypes.CALLIN_STATUS_CHANGED, body];
};

/** An incoming paid call from a phone number. */
export class Callin extends CorvexCall {
  readonly callType = callConstants.CALL_TYPE_CALLIN;
  callStatus: number = RINGING;
  readonly callinType: unknown;
  readonly fromPhoneNumber: string;
  readonly toPhoneNumber: string;
  /**
   * The tags that the application passed to `answer`, or null if the call has not been answered. The packet that stops
   * the call contains them again.
   */
  tags: string | null | undefined = null;
  private answerPromise: Promise<null> | undefined;

  constructor(
    host: CallHost,
    private readonly startPacket: CallinStart,
  ) {
    super(host, { callId: startPacket.callId, isCaller: false });
    this.callinType = startPacket.callType;
    this.fromPhoneNumber = startPacket.from;
    this.toPhoneNumber = startPacket.to;
  }

  /** Notifies the server at once that the call rings, and the application as soon as the microphone is open. */
  async ring(): Promise<void> {
    const { host, fromPhoneNumber, toPhoneNumber } = this;
    host.send(...createCallinStatusPacket(this.startPacket, { code: RINGING }));
    try {
      await this.capture();
    } catch (error) {
      if (this.isOver) return;
      this.hangUp(RINGING_STOP);
      host.callDelegate("onCallinStart", error as CorvexError, null);
      return;
    }
    host.callDelegate("onCallinStart", null, { fromPhoneNumber, toPhoneNumber });
  }

  /** Resolves when the answer is sent. The answer is only sent once, even if this method is called again. */
  answer(tags: string | undefined): Promise<null> {
    this.answerPromise ??= this.sendAnswer(tags);
    return this.answerPromise;
  }

  onStatus(code: number): void {
    const text = statusTexts[code];
    const change = createStatusChange("Callin", code, text, { endsCall: true });
    if (text) this.end(createEndError(change));
    this.host.callDelegate("onCallinStatusChanged", null, change);
  }

  /** Handles a status from another device of the user. If that device answers or ends the call, it ends on this one. */
  onStatusByMe(code: number): void {
    const text = statusTextsByMe[code];
    const endsCall = text !== undefined && code !== RINGING;
    const change = createStatusChange("Callin", code, text, { endsCall, byMe: true });
    if (endsCall) this.end(createEndError(change));
    this.host.callDelegate("onCallinStatusChangedByMe", null, change);
  }

  private async sendAnswer(tags: string | undefined): Promise<null> {
    this.tags = tags;
    try {
      const answer = await this.unlessEnded(
        this.webRTC.createAnswer({ type: "offer", sdp: this.startPacket.sdp_candidate }),
      );
      const sdp_candidate = await this.unlessEnded(this.webRTC.gatherCandidates(answer));
      if (
        !this.host.send(
          ...createCallinStatusPacket(this.startPacket, { code: ANSWERED, tags, sdp_candidate }),
        )
      ) {
        throw failure("ERR_SOCKET_NOT_CONNECTED", "Cannot send answer callin data, answer callin fail");
      }
    } catch (error) {
      if (!this.isOver) this.hangUp(STOP, error as CorvexError);
      throw error;
    }
    this.callStatus = ANSWERED;
    return null;
  }

  protected createEndPacket(code: number, tags?: string) {
    return createCallinStatusPacket(this.startPacket, { code, tags: code === STOP ? this.tags : tags });
  }

  abort(): void {
    if (this.isOver) return;
    this.hangUp(STOP);
    this.host.callDelegate(
      "onCallinStatusChanged",
      null,
      createStatusChange("Callin", STOP, statusTexts[STOP], { endsCall: true }),
    );
  }
}
