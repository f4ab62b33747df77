import type { RTCSession } from "jssip/lib/RTCSession";
import { PjsipConstants, type PjsipInviteState, type PjsipStatusName, statusName } from "../PjsipConstants";
import type { SipCall, SipUserAgentEvents } from "../SipUserAgent";
import type { CallMedia } from "./CallMedia";
import { renewSound } from "./renewSound";

/**
 * How long after the last address of this device the call goes on without waiting for further ones. No server
 * is asked for addresses, so those that count come together.
 */
const ADDRESS_PAUSE = 30;
const ADDRESS_LIMIT = 1000;

const {
  PJSIP_SC_OK,
  PJSIP_SC_REQUEST_TERMINATED,
  PJSIP_SC_INTERNAL_SERVER_ERROR,
  PJSIP_SC_TSX_TIMEOUT,
  PJSIP_SC_TSX_TRANSPORT_ERROR,
} = PjsipConstants;

type CallEvent = "call_changed" | "call_terminated";
type Report = (event: CallEvent, ...call: Parameters<SipUserAgentEvents[CallEvent]>) => void;

interface EndEvent {
  originator: string;
  message: object | null;
  cause: string;
}

/** One session of JsSIP with its microphone and its sound. */
export class JsSipCall {
  readonly callId: string;
  private state: PjsipInviteState = PjsipConstants.PJSIP_INV_STATE_NULL;
  private lastStatusCode: PjsipStatusName = PjsipConstants.PJSIP_SC_NULL;
  private lastReason = "";
  private readonly startedAt = performance.now();
  private connectedAt = 0;
  private microphone: MediaStream | null = null;
  private stopPlaying = () => {};
  private addressTimer: ReturnType<typeof setTimeout> | undefined;
  private firstAddressAt = 0;
  private endedHere = false;
  /** Events wait here until whoever placed the call knows it. */
  private held: (() => void)[] | null = null;

  constructor(
    private readonly session: RTCSession,
    private readonly remoteOfferer: boolean,
    private readonly media: CallMedia,
    private readonly isLineConnected: () => boolean,
    private readonly report: Report,
  ) {
    this.callId = session.data.callId;
    session.on("sending", () => this.change(PjsipConstants.PJSIP_INV_STATE_CALLING));
    session.on("progress", () => {
      if (!remoteOfferer) this.change(PjsipConstants.PJSIP_INV_STATE_EARLY);
    });
    session.on("accepted", () => this.change(PjsipConstants.PJSIP_INV_STATE_CONNECTING));
    session.on("confirmed", () => {
      this.connectedAt = performance.now();
      this.change(PjsipConstants.PJSIP_INV_STATE_CONFIRMED);
    });
    session.on("ended", ({ cause }) => this.onEnd(PJSIP_SC_OK, cause));
    session.on("failed", (event) => this.onEnd(...this.failure(event)));
    session.on("icecandidate", ({ ready }) => this.onAddress(ready));
  }

  get ended(): boolean {
    return this.state === PjsipConstants.PJSIP_INV_STATE_DISCONNECTED;
  }

  /** Keeps events back until the current turn is over. */
  hold(): void {
    const held: (() => void)[] = [];
    this.held = held;
    setTimeout(() => {
      this.held = null;
      for (const event of held) event();
    });
  }

  /** Uses the microphone until the call ends. */
  attach(microphone: MediaStream, connection: RTCPeerConnection): void {
    this.microphone = microphone;
    this.stopPlaying = this.media.play(connection);
    connection.addEventListener("connectionstatechange", () => {
      // The other side is gone without a word.
      if (connection.connectionState === "failed") this.end();
    });
  }

  answer(microphone: MediaStream, options: { pcConfig: RTCConfiguration }): void {
    this.session.on("peerconnection", ({ peerconnection }) => this.attach(microphone, peerconnection));
    this.session.answer({
      ...options,
      mediaStream: microphone,
      mediaConstraints: { audio: true, video: false },
    });
    this.change(PjsipConstants.PJSIP_INV_STATE_INCOMING);
  }

  /** Ends the call in whatever state it is; the status is what a waiting caller gets. */
  end(status?: number): void {
    if (this.session.isEnded()) return;
    this.endedHere = true;
    this.session.terminate(status ? { status_code: status } : undefined);
  }

  /** The line is back: the device may have another address now, and the sound another way to go. */
  onLineBack(): void {
    if (!this.connectedAt || this.ended) return;
    this.firstAddressAt = 0;
    renewSound(this.session, (ready) => this.onAddress(ready)).catch(() => {
      // The old way may still do; a call whose sound fails is ended.
    });
  }

  record(): SipCall {
    const { callId, remoteOfferer, state, lastStatusCode, lastReason } = this;
    const { user } = this.session.remote_identity.uri;
    const secondsSince = (time: number) => Math.floor((performance.now() - time) / 1000);
    return {
      callId,
      remoteOfferer,
      state,
      // Who hides a number is called "anonymous".
      remoteNumber: /^anonymous$/i.test(user) ? null : user || null,
      connectDuration: this.connectedAt ? secondsSince(this.connectedAt) : -1,
      totalDuration: secondsSince(this.startedAt),
      constructionTime: Math.round(Date.now() / 1000),
      lastStatusCode,
      lastReason,
    };
  }

  private change(state: PjsipInviteState, event: CallEvent = "call_changed"): void {
    this.state = state;
    const record = this.record();
    if (this.held) this.held.push(() => this.report(event, record));
    else this.report(event, record);
  }

  private onEnd(status: PjsipStatusName, reason: string): void {
    clearTimeout(this.addressTimer);
    this.stopPlaying();
    if (this.microphone) this.media.closeMicrophone(this.microphone);
    this.microphone = null;
    this.lastStatusCode = status;
    this.lastReason = reason;
    this.change(PjsipConstants.PJSIP_INV_STATE_DISCONNECTED, "call_terminated");
  }

  private failure({ originator, message, cause }: EndEvent): [PjsipStatusName, string] {
    const response: { status_code?: number; reason_phrase?: string } = message ?? {};
    const { status_code: status = 0, reason_phrase: reason = cause } = response;
    // An answer that could not be used comes as a failure too.
    if (status >= 300) return [statusName(status), reason];
    if (cause !== "Canceled") return [PJSIP_SC_INTERNAL_SERVER_ERROR, cause];
    if (originator === "remote" || this.endedHere) return [PJSIP_SC_REQUEST_TERMINATED, cause];
    // JsSIP gives the same cause to calls that it could not go on with.
    return this.isLineConnected()
      ? [PJSIP_SC_TSX_TIMEOUT, "Request Timeout"]
      : [PJSIP_SC_TSX_TRANSPORT_ERROR, "Connection Error"];
  }

  /**
   * The device reports the addresses at which it can be reached one by one, and the last word may take half
   * a minute when one network is silent. The call goes out once they stop coming.
   */
  private onAddress(ready: () => void): void {
    clearTimeout(this.addressTimer);
    this.firstAddressAt ||= performance.now();
    const left = this.firstAddressAt + ADDRESS_LIMIT - performance.now();
    this.addressTimer = setTimeout(ready, Math.min(ADDRESS_PAUSE, Math.max(0, left)));
  }
}
