import type { Recorder } from "kit/platform/files/videoRecorderTypes";
import { SnapshotSource } from "kit/sdk/SnapshotSource";

interface RecordingState {
  /** The camera is ready, and no file is still to come. */
  canStart: boolean;
  recording: boolean;
  /** Whole seconds. */
  recordedTime: number;
  recordedFileUrl: string | null;
}

const waiting: RecordingState = { canStart: false, recording: false, recordedTime: 0, recordedFileUrl: null };

/** One video at a time, from the first second to the file. */
export class VideoRecording extends SnapshotSource<RecordingState> {
  private recorder: Recorder | null = null;
  private clock: ReturnType<typeof setInterval> | undefined;
  /** The recording whose file is still to come. */
  private pending: Recorder | null = null;

  constructor() {
    super(waiting);
  }

  readonly setRecorder = (recorder: Recorder) => {
    this.recorder = recorder;
    this.change({ canStart: true });
  };

  /** Does nothing before the camera is ready or while a file is still to come. Rejects when the camera fails. */
  async start(): Promise<void> {
    const { recorder } = this;
    if (!recorder || this.pending) return;
    this.pending = recorder;
    this.change({ ...waiting, recording: true });
    this.clock = setInterval(() => this.change({ recordedTime: this.snapshot.recordedTime + 1 }), 1000);
    try {
      const recordedFileUrl = await recorder.record();
      if (this.pending === recorder) this.change({ ...waiting, recordedFileUrl });
    } catch (error) {
      if (this.pending !== recorder) return;
      this.change({ ...waiting, canStart: true });
      throw error;
    } finally {
      if (this.pending === recorder) {
        this.pending = null;
        clearInterval(this.clock);
      }
    }
  }

  /** Does nothing in the first second: the second half of a double press on start would leave an empty video. */
  stop() {
    if (this.snapshot.recordedTime === 0) return;
    clearInterval(this.clock);
    this.pending?.stop();
    this.change(waiting);
  }

  /** Forgets the file; the camera reports anew once it shows again. */
  clear() {
    this.recorder = null;
    this.change(waiting);
  }

  /** Leaves: what is being recorded is dropped. */
  end() {
    clearInterval(this.clock);
    this.pending?.stop();
    this.pending = null;
    this.recorder = null;
  }
}
