import { randomBytes } from "node:crypto";
import { ContactVoice, type Heard } from "./ContactVoice";
import { type ContactBehaviour, contactBehaviour } from "./contactBehaviour";
import { addressIn, answerTo, header, type SipMessage, userOf, writeSipMessage } from "./sipMessage";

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
  heard: Heard;
}

export interface Caller {
  /** If absent, the caller is anonymous. */
  number?: string;
  /** The caller hangs up after this many milliseconds without an answer. If absent, the phone keeps ringing. */
  waitsFor?: number;
  /** The caller hangs up this many milliseconds after the answer. If absent, the agent has to hang up. */
  talksFor?: number;
}

/** Sends a message to the agent over the line's current socket. */
type SendToAgent = (message: string) => void;

const token = () => randomBytes(8).toString("hex");

const CONTACT = "<sip:contact@sandbox.invalid;transport=ws>";

/** One call between an agent and a contact, seen from the contact's side. */
export class ContactCall {
  readonly record: SipCallRecord;
  onEnd = () => {};
  private readonly voice = new ContactVoice();
  private readonly tag = token();
  private readonly timers: NodeJS.Timeout[] = [];
  private branch = "";
  private sequence = 1;
  private invite: SipMessage | null = null;
  /** The agent's address with tag, for the "To" header, and the agent's contact URI. */
  private agent = { address: "", uri: "" };
  private self = "";
  private talksFor: number | undefined;

  private constructor(
    record: Omit<SipCallRecord, "startedAt" | "heard">,
    private readonly send: SendToAgent,
    /** Factor for all delays, so that tests can run faster. */
    private readonly pace: number,
  ) {
    this.record = { ...record, startedAt: Date.now(), heard: this.voice.heard };
  }

  static fromAgent(invite: SipMessage, send: SendToAgent, pace: number): ContactCall {
    const number = userOf(invite.uri ?? "");
    const record = { id: header(invite, "call-id"), user: userOf(header(invite, "from")), number };
    const call = new ContactCall({ ...record, direction: "outgoing" }, send, pace);
    call.invite = invite;
    call.agent = { address: header(invite, "from"), uri: addressIn(header(invite, "contact")) };
    call.self = `${header(invite, "to")};tag=${call.tag}`;
    void call.treat(invite, contactBehaviour(number));
    return call;
  }

  static toAgent(
    user: string,
    uri: string,
    { number = "", waitsFor, talksFor }: Caller,
    send: SendToAgent,
    pace: number,
  ): ContactCall {
    const call = new ContactCall({ id: token(), user, number, direction: "incoming" }, send, pace);
    call.agent = { address: `<sip:${user}@sandbox.invalid>`, uri };
    const address = number ? `${encodeURIComponent(number)}@sandbox.invalid` : "anonymous@anonymous.invalid";
    call.self = `<sip:${address}>;tag=${call.tag}`;
    call.talksFor = talksFor;
    if (waitsFor !== undefined) call.after(waitsFor, () => call.record.answeredAt || call.hangUp());
    call.voice.offer().then(
      (sdp) => call.record.ending || call.request("INVITE", sdp),
      () => call.end("cancelled"),
    );
    return call;
  }

  /** `respond` sends over the request's connection, because the agent may not have registered it yet. */
  receive(message: SipMessage, answer: SendToAgent): void {
    if (message.status) this.receiveResponse(message, message.status);
    else if (message.method === "CANCEL") {
      answer(answerTo(message, 200, { to: this.self }));
      if (this.record.answeredAt || this.record.ending) return;
      this.reply(487);
      this.end("cancelled");
    } else if (message.method === "BYE") {
      answer(answerTo(message, 200));
      this.end("hung up by agent");
    } else if (message.method === "INVITE") {
      void this.renewSound(message);
    } else if (message.method !== "ACK") {
      answer(answerTo(message, 405));
    }
  }

  /** Closes the ICE connection without notifying the agent. An ICE restart by the agent restores the audio. */
  async loseSound(): Promise<void> {
    await this.voice.loseWay();
  }

  /** Ends the call from the contact's side, in any state: with BYE, CANCEL or status 480. */
  hangUp(): void {
    if (this.record.ending) return;
    if (this.record.answeredAt) this.request("BYE");
    else if (this.invite) this.reply(480);
    else if (this.branch) this.request("CANCEL");
    this.end(this.record.answeredAt ? "hung up by contact" : "not answered");
  }

  close(): void {
    for (const timer of this.timers) clearTimeout(timer);
    this.voice.close().catch(() => {});
  }

  private async treat(invite: SipMessage, behaviour: ContactBehaviour): Promise<void> {
    this.reply(100);
    this.reply(180);
    const answer = behaviour.refusesWith ? "" : await this.voice.answer(invite.body).catch(() => null);
    if (answer === null) {
      this.reply(488);
      this.end("refused");
      return;
    }
    const rungFor = Date.now() - this.record.startedAt;
    this.after(behaviour.ringsFor - rungFor, () => {
      if (behaviour.refusesWith) {
        this.reply(behaviour.refusesWith);
        this.end(behaviour.refusesWith === 486 ? "refused" : "not answered");
        return;
      }
      this.reply(200, answer);
      this.talksFor = behaviour.talksFor;
      this.talk();
    });
  }

  private async renewSound(invite: SipMessage): Promise<void> {
    const sdp = await this.voice.answer(invite.body).catch(() => null);
    const headers = { Contact: CONTACT };
    this.send(sdp === null ? answerTo(invite, 488) : answerTo(invite, 200, { headers, sdp }));
  }

  private receiveResponse(response: SipMessage, status: number): void {
    if (!header(response, "cseq").endsWith("INVITE") || status < 200) return;
    this.agent.address = header(response, "to");
    if (status >= 300) {
      this.request("ACK");
      this.end("refused");
      return;
    }
    this.agent.uri = addressIn(header(response, "contact")) || this.agent.uri;
    this.request("ACK");
    if (this.record.ending) {
      // The agent answered while the contact's CANCEL was on its way.
      this.request("BYE");
    } else if (!this.record.answeredAt) {
      void this.voice.takeAnswer(response.body).catch(() => this.hangUp());
      this.talk();
    }
  }

  private talk(): void {
    this.record.answeredAt = Date.now();
    this.voice.speak();
    if (this.talksFor !== undefined) this.after(this.talksFor, () => this.hangUp());
  }

  private end(ending: CallEnding): void {
    if (this.record.ending) return;
    this.record.ending = ending;
    this.record.endedAt = Date.now();
    this.close();
    this.onEnd();
  }

  private after(time: number, step: () => void): void {
    this.timers.push(setTimeout(() => this.record.ending || step(), Math.max(0, time) * this.pace));
  }

  private reply(status: number, sdp?: string): void {
    if (!this.invite) return;
    this.send(answerTo(this.invite, status, { to: this.self, headers: { Contact: CONTACT }, sdp }));
  }

  private request(method: "INVITE" | "ACK" | "CANCEL" | "BYE", sdp?: string): void {
    // ACK and CANCEL have the same sequence number as their INVITE.
    if (method === "INVITE" || method === "BYE") {
      this.branch = `z9hG4bK${token()}`;
      this.sequence += 1;
    }
    const headers = {
      Via: `SIP/2.0/WS sandbox.invalid;branch=${this.branch}`,
      "Max-Forwards": "70",
      From: this.self,
      To: this.agent.address,
      "Call-ID": this.record.id,
      CSeq: `${this.sequence} ${method}`,
      Contact: CONTACT,
    };
    this.send(writeSipMessage(`${method} ${this.agent.uri} SIP/2.0`, headers, sdp));
  }
}
