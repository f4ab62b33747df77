import { randomBytes } from "node:crypto";
import { ContactVoice, type ReceivedMedia } from "./ContactVoice";
import { type ContactBehaviour, getContactBehaviour } from "./contactBehaviour";
import {
  createResponse,
  getContactUri,
  getHeader,
  type SipMessage,
  userOf,
  writeSipMessage,
} from "./sipMessage";

type CallEnding = "refused" | "not answered" | "cancelled" | "hung up by agent" | "hung up by contact";

/** The record of a call. Times are in milliseconds since the epoch. */
export interface SipCallRecord {
  id: string;
  /** The agent's SIP user. */
  user: string;
  direction: "outgoing" | "incoming";
  /** The number that the agent dialled, or the caller's number. Empty for an anonymous caller. */
  number: string;
  startedAt: number;
  answeredAt?: number;
  endedAt?: number;
  ending?: CallEnding;
  heard: ReceivedMedia;
}

export interface Caller {
  /** The caller's phone number; undefined for an anonymous caller. */
  number?: string;
  /** The caller hangs up after this many milliseconds without an answer; undefined to let it ring without a limit. */
  waitsFor?: number;
  /** The caller hangs up this many milliseconds after the answer; undefined if only the agent hangs up. */
  talksFor?: number;
}

/** The requests that can contain an offer during a call. */
export type OfferMethod = "INVITE" | "UPDATE";

type SendToAgent = (message: string) => void;

const createToken = () => randomBytes(8).toString("hex");

const CONTACT_HEADER = "<sip:contact@sandbox.invalid;transport=ws>";

/** One call between an agent and a contact, seen from the contact's side. */
export class ContactCall {
  readonly record: SipCallRecord;
  onEnd = () => {};
  private readonly voice = new ContactVoice();
  private readonly tag = createToken();
  private readonly timers: NodeJS.Timeout[] = [];
  private branch = "";
  private sequence = 1;
  private isOfferPending = false;
  /** The CSeq number of the agent's last re-INVITE. */
  private agentSequence = 0;
  private invite: SipMessage | null = null;
  /** The agent's address with tag, for the "To" header, and the agent's contact URI. */
  private agent = { address: "", uri: "" };
  private contactAddress = "";
  private talkMs: number | undefined;

  private constructor(
    record: Omit<SipCallRecord, "startedAt" | "heard">,
    /** Sends over the connection on which the agent's line is currently registered. */
    private readonly send: SendToAgent,
    /** Factor for all delays, so that tests can run faster. */
    private readonly delayFactor: number,
  ) {
    this.record = { ...record, startedAt: Date.now(), heard: this.voice.heard };
  }

  static fromAgent(invite: SipMessage, send: SendToAgent, delayFactor: number): ContactCall {
    const number = userOf(invite.uri ?? "");
    const record = { id: getHeader(invite, "call-id"), user: userOf(getHeader(invite, "from")), number };
    const call = new ContactCall({ ...record, direction: "outgoing" }, send, delayFactor);
    call.invite = invite;
    call.agent = { address: getHeader(invite, "from"), uri: getContactUri(getHeader(invite, "contact")) };
    call.contactAddress = `${getHeader(invite, "to")};tag=${call.tag}`;
    void call.answerInvite(invite, getContactBehaviour(number));
    return call;
  }

  static toAgent(
    user: string,
    uri: string,
    { number = "", waitsFor, talksFor }: Caller,
    send: SendToAgent,
    delayFactor: number,
  ): ContactCall {
    const call = new ContactCall(
      { id: createToken(), user, number, direction: "incoming" },
      send,
      delayFactor,
    );
    call.agent = { address: `<sip:${user}@sandbox.invalid>`, uri };
    const address = number ? `${encodeURIComponent(number)}@sandbox.invalid` : "anonymous@anonymous.invalid";
    call.contactAddress = `<sip:${address}>;tag=${call.tag}`;
    call.talkMs = talksFor;
    if (waitsFor !== undefined) call.schedule(waitsFor, () => call.record.answeredAt || call.hangUp());
    call.voice.createOffer().then(
      (sdp) => call.record.ending || call.sendRequest("INVITE", sdp),
      () => call.end("cancelled"),
    );
    return call;
  }

  /**
   * Handles a message from the agent. `respond` sends over the connection on which the message arrived. `send` could
   * not reach an agent who has reconnected, but has not registered again yet.
   */
  receive(message: SipMessage, respond: SendToAgent): void {
    if (message.status) this.receiveResponse(message, message.status);
    else if (message.method === "CANCEL") {
      respond(createResponse(message, 200, { to: this.contactAddress }));
      if (this.record.answeredAt || this.record.ending) return;
      this.sendResponse(487);
      this.end("cancelled");
    } else if (message.method === "BYE") {
      respond(createResponse(message, 200));
      this.end("hung up by agent");
    } else if (message.method === "INVITE") {
      void this.answerReinvite(message);
    } else if (message.method !== "ACK") {
      respond(createResponse(message, 405));
    }
  }

  /** Closes the ICE connection without notifying the agent. An ICE restart by the agent restores the audio. */
  async closeAudio(): Promise<void> {
    await this.voice.closeTransports();
  }

  /** Sends the contact's media description again, as some servers do to check that the call still exists. */
  sendOffer(method: OfferMethod): void {
    this.isOfferPending = true;
    this.sendRequest(method, this.voice.getCurrentOffer());
  }

  /** Ends the call from the contact's side, in any state: with BYE, CANCEL or status 480. */
  hangUp(): void {
    if (this.record.ending) return;
    if (this.record.answeredAt) this.sendRequest("BYE");
    else if (this.invite) this.sendResponse(480);
    else if (this.branch) this.sendRequest("CANCEL");
    this.end(this.record.answeredAt ? "hung up by contact" : "not answered");
  }

  close(): void {
    for (const timer of this.timers) clearTimeout(timer);
    this.voice.close().catch(() => {});
  }

  private async answerInvite(invite: SipMessage, behaviour: ContactBehaviour): Promise<void> {
    this.sendResponse(100);
    this.sendResponse(180);
    const answer = behaviour.rejectStatus ? "" : await this.voice.createAnswer(invite.body).catch(() => null);
    if (answer === null) {
      this.sendResponse(488);
      this.end("refused");
      return;
    }
    const elapsedMs = Date.now() - this.record.startedAt;
    this.schedule(behaviour.ringMs - elapsedMs, () => {
      if (behaviour.rejectStatus) {
        this.sendResponse(behaviour.rejectStatus);
        this.end(behaviour.rejectStatus === 486 ? "refused" : "not answered");
        return;
      }
      this.sendResponse(200, answer);
      this.talkMs = behaviour.talkMs;
      this.startConversation();
    });
  }

  private async answerReinvite(invite: SipMessage): Promise<void> {
    const sequence = Number.parseInt(getHeader(invite, "cseq"), 10);
    const isOutdated = sequence <= this.agentSequence;
    this.agentSequence = sequence;
    if (isOutdated || this.isOfferPending) {
      this.send(createResponse(invite, isOutdated ? 500 : 491));
      return;
    }
    const sdp = await this.voice.createAnswer(invite.body).catch(() => null);
    const headers = { Contact: CONTACT_HEADER };
    this.send(sdp === null ? createResponse(invite, 488) : createResponse(invite, 200, { headers, sdp }));
  }

  private receiveResponse(response: SipMessage, status: number): void {
    const [, method] = getHeader(response, "cseq").split(" ");
    if (status < 200) return;
    if (method === "INVITE" || method === "UPDATE") this.isOfferPending = false;
    if (method !== "INVITE") return;
    this.agent.address = getHeader(response, "to");
    if (status >= 300) {
      this.sendRequest("ACK");
      // A call continues when the agent rejects a re-INVITE.
      if (!this.record.answeredAt) this.end("refused");
      return;
    }
    this.agent.uri = getContactUri(getHeader(response, "contact")) || this.agent.uri;
    this.sendRequest("ACK");
    if (this.record.ending) {
      // The agent answered before the contact's CANCEL arrived. So the call exists now, and a BYE has to end it.
      this.sendRequest("BYE");
    } else if (!this.record.answeredAt) {
      void this.voice.receiveAnswer(response.body).catch(() => this.hangUp());
      this.startConversation();
    }
  }

  private startConversation(): void {
    this.record.answeredAt = Date.now();
    this.voice.startSpeaking();
    if (this.talkMs !== undefined) this.schedule(this.talkMs, () => this.hangUp());
  }

  private end(ending: CallEnding): void {
    if (this.record.ending) return;
    this.record.ending = ending;
    this.record.endedAt = Date.now();
    this.close();
    this.onEnd();
  }

  private schedule(delayMs: number, callback: () => void): void {
    this.timers.push(
      setTimeout(() => this.record.ending || callback(), Math.max(0, delayMs) * this.delayFactor),
    );
  }

  private sendResponse(status: number, sdp?: string): void {
    if (!this.invite) return;
    this.send(
      createResponse(this.invite, status, {
        to: this.contactAddress,
        headers: { Contact: CONTACT_HEADER },
        sdp,
      }),
    );
  }

  private sendRequest(method: OfferMethod | "ACK" | "CANCEL" | "BYE", sdp?: string): void {
    // ACK and CANCEL have the same sequence number as their INVITE.
    if (method !== "ACK" && method !== "CANCEL") {
      this.branch = `z9hG4bK${createToken()}`;
      this.sequence += 1;
    }
    const headers = {
      Via: `SIP/2.0/WS sandbox.invalid;branch=${this.branch}`,
      "Max-Forwards": "70",
      From: this.contactAddress,
      To: this.agent.address,
      "Call-ID": this.record.id,
      CSeq: `${this.sequence} ${method}`,
      Contact: CONTACT_HEADER,
    };
    this.send(writeSipMessage(`${method} ${this.agent.uri} SIP/2.0`, headers, sdp));
  }
}
