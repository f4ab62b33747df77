import type { RTCSession } from "jssip/lib/RTCSession";
import { PjsipConstants, type PjsipInviteState, type PjsipStatusName, statusName } from "../PjsipConstants";
import type { SipCall, SipUserAgentEvents } from "../SipUserAgent";
import type { CallMedia } from "./CallMedia";
import { restartIce } from "./restartIce";

/** Without STUN and TURN, the useful ICE candidates arrive together. After a longer gap, gathering ends. */
const CANDIDATE_GAP_MS = 30;
const GATHERING_TIMEOUT_MS = 1000;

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

/** One JsSIP session with its microphone and its audio. */
export class JsSipCall {
  readonly callId: string;
  private state: PjsipInviteState = PjsipConstants.PJSIP_INV_STATE_NULL;
  private lastStatusCode: PjsipStatusName = PjsipConstants.PJSIP_SC_NULL;
  private lastReason = "";
  private readonly startedAt = performance.now();
  private connectedAt = 0;
  private microphone: MediaStream | null = null;
  private stopPlaying = () => {};
  private candidateTimer: ReturnType<typeof setTimeout> | undefined;
  private firstCandidateAt = 0;
  private isEndedLocally = false;
  /** Filled until `makeCall` has returned: its caller cannot handle events of an unknown call. */
  private delayedEvents: (() => void)[] | null = null;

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
    session.on("icecandidate", ({ ready }) => this.onIceCandidate(ready));
  }

  get isEnded(): boolean {
    return this.state === PjsipConstants.PJSIP_INV_STATE_DISCONNECTED;
  }

  /** Delays events until the current task of the event loop is over. */
  delayEvents(): void {
    const events: (() => void)[] = [];
    this.delayedEvents = events;
    setTimeout(() => {
      this.delayedEvents = null;
      for (const event of events) event();
    });
  }

  /** Uses the microphone until the call ends. */
  attach(microphone: MediaStream, connection: RTCPeerConnection): void {
    this.microphone = microphone;
    this.stopPlaying = this.media.play(connection);
    connection.addEventListener("connectionstatechange", () => {
      // The audio connection is lost for good, for example because the other side has no network.
      if (connection.connectionState === "failed") this.end();
    });
  }

  answer(microphone: MediaStream, options: { pcConfig: RTCConfiguration }): void {
    this.session.on("peerconnection", ({ peerconnection }) => {
      this.attach(microphone, peerconnection);
      // JsSIP would add the microphone before the caller's offer. Then the audio stops when the server rejects an ICE
      // restart: WebRTC's rollback also undoes that first negotiation.
      this.session.on("connecting", () => {
        for (const track of microphone.getTracks()) peerconnection.addTrack(track, microphone);
      });
    });
    this.session.answer({ ...options, mediaConstraints: { audio: false, video: false } });
    this.change(PjsipConstants.PJSIP_INV_STATE_INCOMING);
  }

  /** Ends the call in any state. The status is for an incoming call that is not answered. */
  end(status?: number): void {
    if (this.session.isEnded()) return;
    this.isEndedLocally = true;
    this.session.terminate(status ? { status_code: status } : undefined);
  }

  /** To be called after a reconnect: the device may have another IP address. */
  onReconnected(): void {
    if (!this.connectedAt || this.isEnded) return;
    this.firstCandidateAt = 0;
    restartIce(this.session, (finish) => this.onIceCandidate(finish)).catch(() => {
      // The old ICE candidates may still work. If not, the call ends when its connection fails.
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
      // The user name of callers who hide their number.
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
    if (this.delayedEvents) this.delayedEvents.push(() => this.report(event, record));
    else this.report(event, record);
  }

  private onEnd(status: PjsipStatusName, reason: string): void {
    clearTimeout(this.candidateTimer);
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
    // JsSIP also reports a 2xx response with an invalid SDP as a failure.
    if (status >= 300) return [statusName(status), reason];
    if (cause !== "Canceled") return [PJSIP_SC_INTERNAL_SERVER_ERROR, cause];
    if (originator === "remote" || this.isEndedLocally) return [PJSIP_SC_REQUEST_TERMINATED, cause];
    // JsSIP reports a timeout and a lost connection as "Canceled", too.
    return this.isLineConnected()
      ? [PJSIP_SC_TSX_TIMEOUT, "Request Timeout"]
      : [PJSIP_SC_TSX_TRANSPORT_ERROR, "Connection Error"];
  }

  /**
   * Ends the gathering of ICE candidates soon after the last one. The device itself may take half a minute to end it
   * if one of its networks does not respond.
   */
  private onIceCandidate(finish: () => void): void {
    clearTimeout(this.candidateTimer);
    this.firstCandidateAt ||= performance.now();
    const left = this.firstCandidateAt + GATHERING_TIMEOUT_MS - performance.now();
    this.candidateTimer = setTimeout(finish, Math.min(CANDIDATE_GAP_MS, Math.max(0, left)));
  }
}
