import type { Recorder } from "kit/platform/files/videoRecorderTypes";
import { SnapshotSource } from "kit/sdk/SnapshotSource";

interface RecordingState {
  /** Whether the camera is ready for a new recording. */
  canStart: boolean;
  recording: boolean;
  /** The length so far, in whole seconds. */
  recordedTime: number;
  recordedFileUrl: string | null;
}

const initialState: RecordingState = {
  canStart: false,
  recording: false,
  recordedTime: 0,
  recordedFileUrl: null,
};

/** Records one video at a time. The snapshot has the length during the recording and the file afterwards. */
export class VideoRecording extends SnapshotSource<RecordingState> {
  /** The mounted camera; null until it is ready. */
  private recorder: Recorder | null = null;
  private timer: ReturnType<typeof setInterval> | undefined;
  /** The camera from the start of a recording until the video file is saved; otherwise null. */
  private pendingRecorder: Recorder | null = null;

  constructor() {
    super(initialState);
  }

  readonly setRecorder = (recorder: Recorder) => {
    this.recorder = recorder;
    this.change({ canStart: true });
  };

  /**
   * Records a video, and resolves when it is saved. Does nothing until the camera is ready and the previous video is
   * saved. Rejects if the camera fails.
   */
  async start(): Promise<void> {
    const { recorder } = this;
    if (!recorder || this.pendingRecorder) return;
    this.pendingRecorder = recorder;
    this.change({ ...initialState, recording: true });
    this.timer = setInterval(() => this.change({ recordedTime: this.snapshot.recordedTime + 1 }), 1000);
    try {
      const recordedFileUrl = await recorder.record();
      if (this.pendingRecorder === recorder) this.change({ ...initialState, recordedFileUrl });
    } catch (error) {
      if (this.pendingRecorder !== recorder) return;
      this.change({ ...initialState, canStart: true });
      throw error;
    } finally {
      if (this.pendingRecorder === recorder) {
        this.pendingRecorder = null;
        clearInterval(this.timer);
      }
    }
  }

  /**
   * Ends the recording. Does nothing in the first second: the second half of a double press on the start button would
   * otherwise end the recording immediately and leave an empty video.
   */
  stop() {
    if (this.snapshot.recordedTime === 0) return;
    clearInterval(this.timer);
    this.pendingRecorder?.stop();
    this.change(initialState);
  }

  /** Discards the video. The screen then mounts the camera again, which runs `setRecorder` when it is ready. */
  clear() {
    this.recorder = null;
    this.change(initialState);
  }

  /** Stops the camera and discards a running recording. Runs when the screen is unmounted. */
  dispose() {
    clearInterval(this.timer);
    this.pendingRecorder?.stop();
    this.pendingRecorder = null;
    this.recorder = null;
  }
}
