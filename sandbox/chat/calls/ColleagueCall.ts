/*
 * Carries out one call for a simulated person, on top of a `ContactVoice` that handles the media.
 * For a call to the person, `receiveOffer` chooses the outcome from their behaviour; for a call
 * from them, `createOffer` comes first and the other side's answer arrives through `receive`.
 * Statuses and descriptions leave through the `send` callback. Scheduled steps can outlive the
 * call, so they check `isClosed` and send nothing after `close`.
 */
import { ContactVoice } from "../../sip/ContactVoice";
import { behaviourOf } from "../behaviours";
import type { ChatServer } from "../ChatServer";
import { type Body, services } from "../protocol";
import type { ChatPerson } from "../world/ChatWorld";
import { callDataTypes, callStatuses, type FreeCallRecord } from "./callConstants";
import { FilmPlayer } from "./FilmPlayer";

interface Candidate {
  sdp: string;
  sdpMid: string;
  sdpMLineIndex: number;
}

const videoMediaType = 2;

/** A simulated colleague's side of a call, with real audio and video. */
export class ColleagueCall {
  private readonly voice: ContactVoice;
  /**
   * Resolves when the remote description is set. ICE candidates are only added after that, because the peer connection
   * rejects earlier ones.
   */
  private remoteDescriptionSet: Promise<unknown> = Promise.resolve();
  private isClosed = false;

  constructor(
    private readonly chat: ChatServer,
    private readonly record: FreeCallRecord,
    private readonly send: (service: number, body: Body) => void,
  ) {
    this.voice = new ContactVoice(record.mediaType === videoMediaType ? new FilmPlayer() : undefined);
    record.heard = this.voice.heard;
  }

  /** Creates the SDP offer for a call from the colleague. */
  createOffer(): Promise<string> {
    return this.voice.createOffer();
  }

  /** Answers or rejects a call to the colleague. */
  receiveOffer(offer: { sdp: string }, person: ChatPerson) {
    const { ringMs, rejectStatus, talkMs } = behaviourOf(person);
    // A busy person never rings, and no SDP answer is prepared.
    if (rejectStatus === callStatuses.busy) {
      this.sendStatus(rejectStatus);
      return;
    }
    this.sendStatus(callStatuses.ringing);
    // The answer is prepared while the phone still rings, so that candidates arriving meanwhile
    // can be added. It is left out when the call will be rejected: u1104 rings for 1.5 s and then
    // sends 603.
    const answer = rejectStatus ? undefined : this.voice.createAnswer(offer.sdp);
    this.remoteDescriptionSet = Promise.resolve(answer).catch(() => this.sendStatus(callStatuses.rejected));
    this.chat.schedule(ringMs, async () => {
      if (rejectStatus) {
        this.sendStatus(rejectStatus);
        return;
      }
      const sdp = await answer?.catch(() => null);
      // The caller may have hung up during the ringing. If creating the answer failed, `sdp` is
      // null and the handler above already reports the rejection.
      if (!sdp || this.isClosed) return;
      this.sendStatus(callStatuses.answered);
      const data = { type: "answer", sdp };
      this.send(services.callData, { callId: this.record.callId, type: callDataTypes.description, data });
      this.voice.startSpeaking();
      if (talkMs) {
        // u1103 picks up after 1.5 s and hangs up 5 s later, 6.5 s after the offer. If the call
        // has ended by then, `sendStatus` does nothing.
        this.chat.schedule(talkMs, () => this.sendStatus(callStatuses.stopped));
      }
    });
  }

  receive(service: number, { type, data, status }: Body) {
    if (this.isClosed) return;
    if (service === services.callStatus) {
      // This is where speech starts in calls from the colleague; in calls to the colleague,
      // `receiveOffer` starts it.
      if (status === callStatuses.answered) this.voice.startSpeaking();
    } else if (type === callDataTypes.description) {
      const answer = this.voice.receiveAnswer((data as { sdp: string }).sdp);
      // An answer that cannot be applied ends the call. The `catch` also keeps this promise from
      // rejecting, so later candidates are still tried.
      this.remoteDescriptionSet = answer.catch(() => this.sendStatus(callStatuses.stopped));
    } else {
      const { sdp, sdpMid, sdpMLineIndex } = data as Candidate;
      const candidate = { candidate: sdp, sdpMid, sdpMLineIndex };
      // The device sends the candidate text as `sdp`, while `addCandidate` gets it as `candidate`.
      // A candidate that fails is ignored and does not end the call.
      this.remoteDescriptionSet.then(() => this.voice.addCandidate(candidate)).catch(() => {});
    }
  }

  close() {
    if (this.isClosed) return;
    this.isClosed = true;
    this.voice.close().catch(() => {});
  }

  private sendStatus(status: number) {
    if (!this.isClosed) {
      this.send(services.callStatus, { callId: this.record.callId, status });
    }
  }
}
