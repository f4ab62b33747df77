import { measureSoundDuration } from "kit/platform/files/measureSoundDuration";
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
  /** The playback positions and the durations of the recordings, in seconds by call id. */
  readonly positions: Readonly<Record<string, number>>;
  readonly durations: Readonly<Record<string, number>>;
}

/**
 * The playback state of a screen's recordings. Only one recording plays at a time, in the player of `RecordingSound`.
 */
export class Recordings extends SnapshotSource<RecordingsState> {
  private player: RecordingPlayer | null = null;

  constructor() {
    super({ current: null, playing: false, positions: {}, durations: {} });
  }

  /** The effect for `useFocusEffect`: pauses the recording when the screen loses the focus. */
  readonly focusEffect = () => () => this.pause();

  /** Starts the recording, or resumes it at its last position. */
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

  /** Stops the current recording and resets its position. */
  stop(): void {
    const { current } = this.snapshot;
    if (!current) return;
    this.pause();
    this.onProgress(current, 0);
    this.change({ current: null, playing: false });
  }

  /** Plays the current recording in the given player. Returns a function that detaches the player. */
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

  /**
   * Stores the duration of a recording. Ignores invalid durations: browsers report NaN before a recording is loaded,
   * and Infinity for some formats.
   */
  setDuration({ id }: PastCall, duration: number): void {
    if (this.snapshot.durations[id] || !Number.isFinite(duration) || duration <= 0) return;
    this.change({ durations: { ...this.snapshot.durations, [id]: duration } });
  }

  /** Measures a recording's duration without loading all of it. Returns a function that cancels the measurement. */
  measureDuration(call: PastCall): (() => void) | undefined {
    if (!call.recording || this.snapshot.durations[call.id]) return undefined;
    return measureSoundDuration(call.recording, (duration) => this.setDuration(call, duration));
  }

  private isCurrent({ id }: PastCall): boolean {
    return id === this.snapshot.current?.id;
  }
}
