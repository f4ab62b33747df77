import { ContactVoice, type Heard } from "../../sip/ContactVoice";
import { contactBehaviour } from "../../sip/contactBehaviour";
import { centerNumbers } from "../../world/callCenter";
import type { ChatServer } from "../ChatServer";
import { sampleAddress } from "../files/samples";
import { type Body, services } from "../protocol";
import type { RequestTable } from "../requests/request";
import type { Session } from "../Session";
import { type PaidCallLog, paidCallTypes, paidLogStatuses } from "./callConstants";

const second = 1000;
const ringsFor = 45 * second;
const kept = 200;

/** The status codes for calls in both directions. */
const codes = { accepted: 100, ringing: 183, answered: 200, noSignal: 503, stopped: 700 } as const;
const busy = 486;
/** For calls to a user: the caller hung up before an answer, or the user rejected the call. */
const stoppedWhileRinging = 702;
const invalidNumber = { status: 402, chargingError: -5 };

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
  heard: Heard;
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
      Math.round(Date.now() / second),
      ...this.records.map((known) => known.callId + 1),
    );
    const to = centerNumbers[0]?.number ?? "";
    const call = this.add({ callId, userId, callType: paidCallTypes.in, from, to });
    call.timer = this.chat.after(ringsFor, () => this.hangUp(from));
    const offered = call.voice.offer().then((sdp_candidate) => {
      if (!call.record.endedAt) {
        this.chat.tell(userId, services.callinStart, { callId, callType: 1, from, to, sdp_candidate });
      }
    });
    // Fails only if a reset has closed the call in the meantime.
    offered.catch(() => {});
    return callId;
  }

  /** Ends all calls of a phone, as if its owner hangs up. */
  hangUp(number: string) {
    for (const call of this.calls) {
      const { callType, endedAt, answeredAt } = call.record;
      if (!endedAt && phoneOf(call.record) === number) {
        const isRinging = callType === paidCallTypes.in && !answeredAt;
        this.tell(call, isRinging ? stoppedWhileRinging : codes.stopped);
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
      session.send(services.calloutVerdict, { callId, ...invalidNumber });
      return;
    }
    const numbers = { from: String(from || centerNumbers[0]?.number), to: String(to) };
    this.add({ callId: Number(callId), userId, callType: paidCallTypes.out, ...numbers, tags });
    session.send(services.calloutVerdict, { callId, status: codes.accepted });
    session.send(services.calloutWantsOffer, { callId });
  }

  async takeOffer(userId: number, { callId, sdp_candidate }: Body) {
    const call = this.find(userId, callId);
    if (!call) return;
    const { ringsFor, refusesWith, talksFor } = contactBehaviour(call.record.to);
    this.tell(call, codes.ringing);
    const answer = refusesWith ? null : await call.voice.answer(String(sdp_candidate)).catch(() => null);
    if (call.record.endedAt) return;
    call.timer = this.chat.after(ringsFor, () => {
      if (answer === null) {
        this.tell(call, refusesWith ?? codes.noSignal);
        this.end(call, refusesWith === busy);
      } else {
        this.tell(call, codes.answered, { sdp_candidate: answer });
        this.talk(call, talksFor);
      }
    });
  }

  /** The user ends a call to a phone. */
  stop(userId: number, { callId }: Body) {
    const call = this.find(userId, callId);
    if (call) {
      call.record.code = codes.stopped;
      this.end(call);
    }
  }

  /** Handles the status that one of the user's devices sends for a call from a phone. */
  receive(userId: number, { callId, code, tags, sdp_candidate }: Body, session: Session) {
    const call = this.find(userId, callId);
    if (!call) return;
    const { record, voice } = call;
    record.code = Number(code);
    record.tags = tags ?? record.tags;
    this.chat.tell(userId, services.ownCallinStatus, { callId, code }, session);
    if (code === codes.answered) {
      voice.takeAnswer(String(sdp_candidate)).catch(() => this.hangUp(record.from));
      this.talk(call, contactBehaviour(record.from).talksFor);
    } else if (code !== codes.ringing) {
      this.end(call, code === busy || code === stoppedWhileRinging);
    }
  }

  private find(userId: number, callId: unknown): PaidCall | undefined {
    return this.calls.findLast(
      ({ record }) => record.userId === userId && record.callId === Number(callId) && !record.endedAt,
    );
  }

  private add(fields: Omit<PaidCallRecord, "startedAt" | "heard">): PaidCall {
    const voice = new ContactVoice();
    const call: PaidCall = { record: { ...fields, startedAt: Date.now(), heard: voice.heard }, voice };
    this.calls = [...this.calls.slice(1 - kept), call];
    return call;
  }

  private tell({ record }: PaidCall, code: number, more: Body = {}) {
    record.code = code;
    const service = record.callType === paidCallTypes.in ? services.callinStatus : services.calloutStatus;
    this.chat.tell(record.userId, service, { callId: record.callId, code, ...more });
  }

  private talk(call: PaidCall, talksFor: number | undefined) {
    call.record.answeredAt = Date.now();
    call.voice.speak();
    this.chat.cancel(call.timer);
    call.timer = talksFor ? this.chat.after(talksFor, () => this.hangUp(phoneOf(call.record))) : undefined;
  }

  private end({ record, voice, timer }: PaidCall, isRefused = false) {
    this.chat.cancel(timer);
    voice.close().catch(() => {});
    record.endedAt = Date.now();
    const { callId, userId, callType, from, to, tags, startedAt, answeredAt } = record;
    const unanswered = isRefused ? paidLogStatuses.rejected : paidLogStatuses.notAnswered;
    const log: PaidCallLog = {
      callId,
      userId,
      callType,
      from,
      to,
      tags,
      recordTime: startedAt,
      duration: answeredAt ? Math.round((record.endedAt - answeredAt) / second) : 0,
      url: answeredAt ? sampleAddress("ghi-am-3.wav") : "",
      status: answeredAt ? paidLogStatuses.answered : unanswered,
    };
    this.chat.world.addCallLog(log);
    // This packet has other names than the call log for two of the fields.
    this.chat.tell(userId, services.newCallLog, { data: { ...log, urlRecord: log.url, cxUserId: userId } });
  }
}

export const paidCallRequests: RequestTable = {
  [services.calloutStart]: ({ chat, session, me, body }) => chat.paidCalls.start(me, body, session),
  [services.calloutOffer]: ({ chat, me, body }) => void chat.paidCalls.takeOffer(me, body),
  [services.calloutStop]: ({ chat, me, body }) => chat.paidCalls.stop(me, body),
  [services.callinStatus]: ({ chat, session, me, body }) => chat.paidCalls.receive(me, body, session),
};
