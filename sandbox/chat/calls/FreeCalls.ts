import type { ChatServer } from "../ChatServer";
import { type Body, services } from "../protocol";
import type { RequestHandlers } from "../requests/request";
import type { Session } from "../Session";
import { ColleagueCall } from "./ColleagueCall";
import { callStatuses, type FreeCallRecord } from "./callConstants";

const SECOND_MS = 1000;
/** A call ends unanswered if no device of the called user responds within this time. */
const RESPONSE_TIMEOUT_MS = 30 * SECOND_MS;
/**
 * Ends calls to devices that have disconnected while ringing. Connected devices stop ringing by themselves after 30 s.
 */
const RING_TIMEOUT_MS = 45 * SECOND_MS;
const MAX_CALLS = 200;

interface FreeCall {
  record: FreeCallRecord;
  /** The caller's session description. */
  offer: unknown;
  /**
   * The call data that the caller sent while the called user had not responded yet. If the called user comes online
   * later, it is sent again.
   */
  earlyData: Body[];
  /** Whether the called user has sent any packet about the call, such as the status "ringing". */
  hasCalleeResponded: boolean;
  timer?: NodeJS.Timeout;
  colleague?: ColleagueCall;
}

/** Connects calls between users. Calls with simulated colleagues are handled by `ColleagueCall`. */
export class FreeCalls {
  private calls: FreeCall[] = [];

  constructor(private readonly chat: ChatServer) {}

  /** Every call so far, the oldest first. */
  get records(): FreeCallRecord[] {
    return this.calls.map(({ record }) => record);
  }

  /** Starts a call from a simulated colleague to a user. Returns the call id. */
  ring(from: number, to: number, mediaType: number): number {
    const call = this.add({ callId: this.nextId(from), from, to, mediaType });
    call.colleague = new ColleagueCall(this.chat, call.record, (service, body) =>
      this.relay(call, from, service, body),
    );
    const offerDelivery = call.colleague.createOffer().then((sdp) => {
      if (!call.record.endedAt) {
        call.offer = { type: "offer", sdp };
        this.deliverWithTimeout(call);
      }
    });
    // Creating the offer can only fail if the call has been closed in the meantime, so the error is ignored.
    offerDelivery.catch(() => {});
    return call.record.callId;
  }

  /** Ends all calls of a simulated colleague. */
  hangUp(userId: number) {
    for (const call of this.calls) {
      const { from, to, endedAt, callId } = call.record;
      if (!endedAt && (from === userId || to === userId)) {
        this.relay(call, userId, services.callStatus, { callId, status: callStatuses.stopped });
      }
    }
  }

  /** Delivers the pending calls to a user who has just come online. */
  deliverPending(userId: number) {
    for (const call of this.calls) {
      if (call.record.to === userId && !call.hasCalleeResponded && !call.record.endedAt && call.offer) {
        this.deliver(call);
      }
    }
  }

  clear() {
    for (const { colleague } of this.calls) {
      colleague?.close();
    }
    this.calls = [];
  }

  start(from: number, { callId, to, mediaType, sdp }: Body) {
    const call = this.add({
      callId: Number(callId),
      from,
      to: Number(to),
      mediaType: Number(mediaType),
    });
    call.offer = sdp;
    if (this.chat.world.findPerson(call.record.to) && from !== call.record.to) {
      this.deliverWithTimeout(call);
    } else {
      this.relay(call, call.record.to, services.callStatus, { callId, status: callStatuses.notAnswered });
    }
  }

  /** Handles call data or a call status from one of the two users. */
  receive(from: number, service: number, body: Body, session?: Session) {
    const calls = this.calls.filter(({ record }) => {
      const isFromCaller = record.from === from && record.to === Number(body.to);
      const isFromCallee = record.to === from && record.from === Number(body.to);
      return record.callId === Number(body.callId) && (isFromCaller || isFromCallee);
    });
    // Two users who call each other in the same second create two calls with the same id. A packet with this id belongs
    // to the call that has not ended.
    const call = calls.findLast(({ record }) => !record.endedAt) ?? calls.at(-1);
    if (call) {
      const { to, ...rest } = body;
      this.relay(call, from, service, rest, session);
    }
  }

  private add(fields: Pick<FreeCallRecord, "callId" | "from" | "to" | "mediaType">): FreeCall {
    const call: FreeCall = {
      record: { ...fields, startedAt: Date.now() },
      offer: null,
      earlyData: [],
      hasCalleeResponded: false,
    };
    this.calls = [...this.calls.slice(1 - MAX_CALLS), call];
    return call;
  }

  /** Call ids are start times in seconds. A caller's second call in the same second gets the next number. */
  private nextId(from: number): number {
    const usedIds = this.calls
      .filter(({ record }) => record.from === from)
      .map(({ record }) => record.callId);
    return Math.max(Math.round(Date.now() / 1000), ...usedIds.map((id) => id + 1));
  }

  private deliverWithTimeout(call: FreeCall) {
    call.timer = this.chat.schedule(RESPONSE_TIMEOUT_MS, () => this.endIfUnanswered(call));
    this.deliver(call);
  }

  private deliver(call: FreeCall) {
    const { callId, from, to, mediaType } = call.record;
    const person = this.chat.world.findPerson(to);
    if (person && this.chat.isSimulating(person)) {
      if (person.isAway) {
        this.chat.colleagues.scheduleReturn(person);
      } else {
        call.colleague = new ColleagueCall(this.chat, call.record, (service, body) =>
          this.relay(call, to, service, body),
        );
        call.colleague.receiveOffer(call.offer as { sdp: string }, person);
      }
    } else {
      this.chat.sendToUser(to, services.callStart, { callId, from, to, mediaType, sdp: call.offer });
    }
    for (const body of call.earlyData) {
      this.sendTo(call, to, services.callData, body);
    }
  }

  private sendTo({ colleague }: FreeCall, userId: number, service: number, body: Body) {
    const person = this.chat.world.findPerson(userId);
    if (colleague && person && this.chat.isSimulating(person)) {
      colleague.receive(service, body);
    } else {
      this.chat.sendToUser(userId, service, body);
    }
  }

  private relay(call: FreeCall, from: number, service: number, body: Body, session?: Session) {
    const { record } = call;
    if (from === record.from && !call.hasCalleeResponded && service === services.callData) {
      call.earlyData.push(body);
    }
    if (from === record.to && !call.hasCalleeResponded) {
      call.hasCalleeResponded = true;
      this.chat.cancel(call.timer);
      call.timer = this.chat.schedule(RING_TIMEOUT_MS, () => this.endIfUnanswered(call));
    }
    this.sendTo(call, from === record.from ? record.to : record.from, service, body);
    if (service !== services.callStatus) {
      return;
    }
    const status = Number(body.status);
    record.status = status;
    this.chat.sendToUser(from, services.ownCallStatus, { callId: body.callId, status }, session);
    if (status === callStatuses.answered) {
      record.answeredAt = Date.now();
      this.chat.cancel(call.timer);
    } else if (status >= callStatuses.notAnswered) {
      record.endedAt ??= Date.now();
      this.chat.cancel(call.timer);
      call.colleague?.close();
    }
  }

  /** Ends a call if it has not been answered. */
  private endIfUnanswered(call: FreeCall) {
    const { callId, to, answeredAt, endedAt } = call.record;
    if (!answeredAt && !endedAt) {
      this.relay(call, to, services.callStatus, { callId, status: callStatuses.notAnswered });
    }
  }
}

export const callRequests: RequestHandlers = {
  [services.callStart]: ({ chat, me, body }) => chat.freeCalls.start(me, body),
  [services.callData]: ({ chat, session, me, service, body }) =>
    chat.freeCalls.receive(me, service, body, session),
  [services.callStatus]: ({ chat, session, me, service, body }) =>
    chat.freeCalls.receive(me, service, body, session),
};
