/** The front or the back camera, as in the `facingMode` of `getUserMedia`. */
export type CameraType = "user" | "environment";

/** The functions of the device that the core uses. */
export interface CorvexDevice {
  /** A value of `platformConstants`. */
  platform: number;
  /** The size of the application's window, such as "360x640". */
  screenSize: () => string;
  /** Opens the microphone and, unless `camera` is null, a camera. Rejects if the user does not allow one of them. */
  capture: (camera: CameraType | null) => Promise<MediaStream>;
  release: (stream: MediaStream) => void;
  createConnection: (configuration: RTCConfiguration) => RTCPeerConnection;
  /** Switches the video of the stream to `camera`. The connection, if there is one, then also sends that video. */
  switchCamera: (
    stream: MediaStream,
    camera: CameraType,
    connection: RTCPeerConnection | null,
  ) => Promise<void>;
  /** Plays the audio of the other side. Returns a function that stops it. */
  play: (stream: MediaStream) => () => void;
}
