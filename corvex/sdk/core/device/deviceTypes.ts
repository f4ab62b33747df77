/** Front or back, as browsers and phones name them. */
export type CameraType = "user" | "environment";

/** What the core needs of the device that it runs on. */
export interface CorvexDevice {
  /** A value of `platformConstants`. */
  platform: number;
  /** Of the application's window, such as "360x640". */
  screenSize: () => string;
  /** Opens the microphone and, for a video call, a camera. Rejects when one of them is not allowed. */
  capture: (camera: CameraType | null) => Promise<MediaStream>;
  release: (stream: MediaStream) => void;
  createConnection: (configuration: RTCConfiguration) => RTCPeerConnection;
  /** Puts the picture of the other camera into the stream and on the connection. */
  switchCamera: (
    stream: MediaStream,
    camera: CameraType,
    connection: RTCPeerConnection | null,
  ) => Promise<void>;
  /** Lets the user hear the other side; answers what ends it. */
  play: (stream: MediaStream) => () => void;
}
