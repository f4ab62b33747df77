import { measureSound } from "kit/platform/files/measureSound";
import { SnapshotSource } from "kit/sdk/SnapshotSource";
import type { PastCall } from "../../../api/records/call";

interface RecordingPlayer {
  currentTime: number;
  play(): void;
  pause(): void;
}

interface RecordingsState {
  /** The call whose recording is loaded. */
  readonly current: PastCall | null;
  readonly playing: boolean;
  /** Seconds by call id: how far a recording was heard, and how long it is. */
  readonly positions: Readonly<Record<string, number>>;
  readonly lengths: Readonly<Record<string, number>>;
}

/** The recordings of a screen, of which one plays at a time. `RecordingSound` makes them heard. */
export class Recordings extends SnapshotSource<RecordingsState> {
  private player: RecordingPlayer | null = null;

  constructor() {
    super({ current: null, playing: false, positions: {}, lengths: {} });
  }

  /** The agent sees the recordings from now on, until the returned function is called. */
  readonly enter = () => () => this.pause();

  /** Goes on where the recording was left. */
  play(call: PastCall): void {
    if (this.isCurrent(call)) this.player?.play();
    else {
      this.pause();
      this.change({ current: call, playing: false });
    }
  }

  pause(): void {
    this.player?.pause();
  }

  /** The next play begins anew. */
  stop(): void {
    const { current } = this.snapshot;
    if (!current) return;
    this.pause();
    this.onProgress(current, 0);
    this.change({ current: null, playing: false });
  }

  /** Plays the current recording, which the player has loaded, until the returned function is called. */
  attach(player: RecordingPlayer): () => void {
    const { current, positions } = this.snapshot;
    this.player = player;
    player.currentTime = (current && positions[current.id]) ?? 0;
    player.play();
    return () => {
      if (this.player === player) this.player = null;
    };
  }

  onPlayingChanged(call: PastCall, playing: boolean): void {
    if (this.isCurrent(call)) this.change({ playing });
  }

  onProgress(call: PastCall, position: number): void {
    if (this.isCurrent(call)) this.change({ positions: { ...this.snapshot.positions, [call.id]: position } });
  }

  /** Browsers take some recordings for endless, and none for a number before it is loaded. */
  onLength({ id }: PastCall, length: number): void {
    if (this.snapshot.lengths[id] || !Number.isFinite(length) || length <= 0) return;
    this.change({ lengths: { ...this.snapshot.lengths, [id]: length } });
  }

  /** Finds out how long a recording is, without loading its sound. Answers how to give up. */
  measure(call: PastCall): (() => void) | undefined {
    if (!call.recording || this.snapshot.lengths[call.id]) return undefined;
    return measureSound(call.recording, (length) => this.onLength(call, length));
  }

  private isCurrent({ id }: PastCall): boolean {
    return id === this.snapshot.current?.id;
  }
}
