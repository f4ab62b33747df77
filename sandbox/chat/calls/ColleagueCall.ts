import { ContactVoice } from "../../sip/ContactVoice";
import { behaviourOf } from "../behaviours";
import type { ChatServer } from "../ChatServer";
import { type Body, services } from "../protocol";
import type { ChatPerson } from "../world/ChatWorld";
import { callStatuses, dataTypes, type FreeCallRecord } from "./callConstants";
import { Film } from "./Film";

interface Candidate {
  sdp: string;
  sdpMid: string;
  sdpMLineIndex: number;
}

const video = 2;

/** A simulated colleague's side of a call, with real audio and video. */
export class ColleagueCall {
  private readonly voice: ContactVoice;
  /** Resolves when the remote description is set. The peer connection rejects earlier ICE candidates. */
  private described: Promise<unknown> = Promise.resolve();
  private isOver = false;

  constructor(
    private readonly chat: ChatServer,
    private readonly record: FreeCallRecord,
    private readonly send: (service: number, body: Body) => void,
  ) {
    this.voice = new ContactVoice(record.mediaType === video ? new Film() : undefined);
    record.heard = this.voice.heard;
  }

  /** Creates the SDP offer for a call from the colleague. */
  offer(): Promise<string> {
    return this.voice.offer();
  }

  /** Answers or rejects a call to the colleague. */
  take(offer: { sdp: string }, person: ChatPerson) {
    const { ringsFor, refusesWith, talksFor } = behaviourOf(person);
    if (refusesWith === callStatuses.busy) {
      this.tell(refusesWith);
      return;
    }
    this.tell(callStatuses.ringing);
    const answer = refusesWith ? undefined : this.voice.answer(offer.sdp);
    this.described = Promise.resolve(answer).catch(() => this.tell(callStatuses.rejected));
    this.chat.after(ringsFor, async () => {
      if (refusesWith) {
        this.tell(refusesWith);
        return;
      }
      const sdp = await answer?.catch(() => null);
      if (!sdp || this.isOver) return;
      this.tell(callStatuses.answered);
      const data = { type: "answer", sdp };
      this.send(services.callData, { callId: this.record.callId, type: dataTypes.description, data });
      this.voice.speak();
      if (talksFor) {
        this.chat.after(talksFor, () => this.tell(callStatuses.stopped));
      }
    });
  }

  receive(service: number, { type, data, status }: Body) {
    if (this.isOver) return;
    if (service === services.callStatus) {
      if (status === callStatuses.answered) this.voice.speak();
    } else if (type === dataTypes.description) {
      const answer = this.voice.takeAnswer((data as { sdp: string }).sdp);
      this.described = answer.catch(() => this.tell(callStatuses.stopped));
    } else {
      const { sdp, sdpMid, sdpMLineIndex } = data as Candidate;
      const candidate = { candidate: sdp, sdpMid, sdpMLineIndex };
      this.described.then(() => this.voice.addCandidate(candidate)).catch(() => {});
    }
  }

  close() {
    if (this.isOver) return;
    this.isOver = true;
    this.voice.close().catch(() => {});
  }

  private tell(status: number) {
    if (!this.isOver) {
      this.send(services.callStatus, { callId: this.record.callId, status });
    }
  }
}
