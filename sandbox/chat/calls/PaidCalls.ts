import { ContactVoice, type ReceivedMedia } from "../../sip/ContactVoice";
import { getContactBehaviour } from "../../sip/contactBehaviour";
import { centerNumbers } from "../../world/callCenter";
import type { ChatServer } from "../ChatServer";
import { getSampleUrl } from "../files/samples";
import { type Body, services } from "../protocol";
import type { RequestHandlers } from "../requests/request";
import type { Session } from "../Session";
import { type PaidCallLog, paidCallTypes, paidLogStatuses } from "./callConstants";

const SECOND_MS = 1000;
const RING_TIMEOUT_MS = 45 * SECOND_MS;
const MAX_CALLS = 200;

/** The status codes for calls in both directions. */
const statusCodes = { accepted: 100, ringing: 183, answered: 200, unavailable: 503, stopped: 700 } as const;
const busyCode = 486;
/** The status code of a call to a user if the caller hung up before an answer, or the user rejected the call. */
const cancelledCode = 702;
const invalidNumberResult = { status: 402, chargingError: -5 };

interface PaidCallRecord {
  callId: number;
  userId: number;
  callType: number;
  from: string;
  to: string;
  tags?: unknown;
  startedAt: number;
  answeredAt?: number;
  endedAt?: number;
  /** The last status code that one of the sides sent. */
  code?: number;
  /** The audio that the phone received from the agent. */
  heard: ReceivedMedia;
}

interface PaidCall {
  record: PaidCallRecord;
  voice: ContactVoice;
  timer?: NodeJS.Timeout;
}

const phoneOf = ({ callType, from, to }: PaidCallRecord) => (callType === paidCallTypes.in ? from : to);

/** Calls between users and simulated phones. The last digit of a phone number decides how the phone behaves. */
export class PaidCalls {
  private calls: PaidCall[] = [];

  constructor(private readonly chat: ChatServer) {}

  get records(): PaidCallRecord[] {
    return this.calls.map(({ record }) => record);
  }

  /** Starts a call from a phone to a user. Returns the call id. */
  ring(userId: number, from: string): number {
    const callId = Math.max(
      Math.round(Date.now() / SECOND_MS),
      ...this.records.map((record) => record.callId + 1),
    );
    const to = centerNumbers[0]?.number ?? "";
    const call = this.add({ callId, userId, callType: paidCallTypes.in, from, to });
    call.timer = this.chat.schedule(RING_TIMEOUT_MS, () => this.hangUp(from));
    const offerDelivery = call.voice.createOffer().then((sdp_candidate) => {
      if (!call.record.endedAt) {
        this.chat.sendToUser(userId, services.callinStart, { callId, callType: 1, from, to, sdp_candidate });
      }
    });
    // Creating the offer can only fail if the call has been closed in the meantime, so the error is ignored.
    offerDelivery.catch(() => {});
    return callId;
  }

  /** Ends all calls of a phone, as if its owner hangs up. */
  hangUp(number: string) {
    for (const call of this.calls) {
      const { callType, endedAt, answeredAt } = call.record;
      if (!endedAt && phoneOf(call.record) === number) {
        const isRinging = callType === paidCallTypes.in && !answeredAt;
        this.sendStatus(call, isRinging ? cancelledCode : statusCodes.stopped);
        this.end(call);
      }
    }
  }

  clear() {
    for (const { voice } of this.calls) {
      voice.close().catch(() => {});
    }
    this.calls = [];
  }

  /** Starts a call from a user to a phone. */
  start(userId: number, { callId, to, from, tags }: Body, session: Session) {
    if (!/^\+?\d{8,13}$/.test(String(to))) {
      session.send(services.calloutResult, { callId, ...invalidNumberResult });
      return;
    }
    const numbers = { from: String(from || centerNumbers[0]?.number), to: String(to) };
    this.add({ callId: Number(callId), userId, callType: paidCallTypes.out, ...numbers, tags });
    session.send(services.calloutResult, { callId, status: statusCodes.accepted });
    session.send(services.calloutOfferRequest, { callId });
  }

  async receiveOffer(userId: number, { callId, sdp_candidate }: Body) {
    const call = this.findActiveCall(userId, callId);
    if (!call) return;
    const { ringMs, rejectStatus, talkMs } = getContactBehaviour(call.record.to);
    this.sendStatus(call, statusCodes.ringing);
    const answer = rejectStatus
      ? null
      : await call.voice.createAnswer(String(sdp_candidate)).catch(() => null);
    if (call.record.endedAt) return;
    call.timer = this.chat.schedule(ringMs, () => {
      if (answer === null) {
        this.sendStatus(call, rejectStatus ?? statusCodes.unavailable);
        this.end(call, rejectStatus === busyCode);
      } else {
        this.sendStatus(call, statusCodes.answered, { sdp_candidate: answer });
        this.startConversation(call, talkMs);
      }
    });
  }

  /** Ends a call to a phone, because the user hung up. */
  stop(userId: number, { callId }: Body) {
    const call = this.findActiveCall(userId, callId);
    if (call) {
      call.record.code = statusCodes.stopped;
      this.end(call);
    }
  }

  /** Handles the status that one of the user's devices sends for a call from a phone. */
  receive(userId: number, { callId, code, tags, sdp_candidate }: Body, session: Session) {
    const call = this.findActiveCall(userId, callId);
    if (!call) return;
    const { record, voice } = call;
    record.code = Number(code);
    record.tags = tags ?? record.tags;
    this.chat.sendToUser(userId, services.ownCallinStatus, { callId, code }, session);
    if (code === statusCodes.answered) {
      voice.receiveAnswer(String(sdp_candidate)).catch(() => this.hangUp(record.from));
      this.startConversation(call, getContactBehaviour(record.from).talkMs);
    } else if (code !== statusCodes.ringing) {
      this.end(call, code === busyCode || code === cancelledCode);
    }
  }

  private findActiveCall(userId: number, callId: unknown): PaidCall | undefined {
    return this.calls.findLast(
      ({ record }) => record.userId === userId && record.callId === Number(callId) && !record.endedAt,
    );
  }

  private add(fields: Omit<PaidCallRecord, "startedAt" | "heard">): PaidCall {
    const voice = new ContactVoice();
    const call: PaidCall = { record: { ...fields, startedAt: Date.now(), heard: voice.heard }, voice };
    this.calls = [...this.calls.slice(1 - MAX_CALLS), call];
    return call;
  }

  private sendStatus({ record }: PaidCall, code: number, extraFields: Body = {}) {
    record.code = code;
    const service = record.callType === paidCallTypes.in ? services.callinStatus : services.calloutStatus;
    this.chat.sendToUser(record.userId, service, { callId: record.callId, code, ...extraFields });
  }

  private startConversation(call: PaidCall, talkMs: number | undefined) {
    call.record.answeredAt = Date.now();
    call.voice.startSpeaking();
    this.chat.cancel(call.timer);
    call.timer = talkMs ? this.chat.schedule(talkMs, () => this.hangUp(phoneOf(call.record))) : undefined;
  }

  private end({ record, voice, timer }: PaidCall, isRejected = false) {
    this.chat.cancel(timer);
    voice.close().catch(() => {});
    record.endedAt = Date.now();
    const { callId, userId, callType, from, to, tags, startedAt, answeredAt } = record;
    const unansweredStatus = isRejected ? paidLogStatuses.rejected : paidLogStatuses.notAnswered;
    const log: PaidCallLog = {
      callId,
      userId,
      callType,
      from,
      to,
      tags,
      recordTime: startedAt,
      duration: answeredAt ? Math.round((record.endedAt - answeredAt) / SECOND_MS) : 0,
      url: answeredAt ? getSampleUrl("ghi-am-3.wav") : "",
      status: answeredAt ? paidLogStatuses.answered : unansweredStatus,
    };
    this.chat.world.addCallLog(log);
    // In this packet, `url` is called `urlRecord`, and `userId` is called `cxUserId`.
    const { url: urlRecord, userId: cxUserId, ...fields } = log;
    this.chat.sendToUser(userId, services.newCallLog, { data: { ...fields, urlRecord, cxUserId } });
  }
}

export const paidCallRequests: RequestHandlers = {
  [services.calloutStart]: ({ chat, session, me, body }) => chat.paidCalls.start(me, body, session),
  [services.calloutOffer]: ({ chat, me, body }) => void chat.paidCalls.receiveOffer(me, body),
  [services.calloutStop]: ({ chat, me, body }) => chat.paidCalls.stop(me, body),
  [services.callinStatus]: ({ chat, session, me, body }) => chat.paidCalls.receive(me, body, session),
};
