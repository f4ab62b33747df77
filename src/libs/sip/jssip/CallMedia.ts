/** What differs between phone and browser in a call. */
export interface CallMedia {
  openMicrophone(): Promise<MediaStream>;
  closeMicrophone(stream: MediaStream): void;
  /** Lets the agent hear the other side; returns what ends it. */
  play(connection: RTCPeerConnection): () => void;
  /** Reports each time the device goes offline or online, and once at first when it is offline. */
  watchNetwork(onChange: (online: boolean) => void): () => void;
  /** Reports whether the agent sees the application, at first and each time that changes. */
  watchView(onChange: (inView: boolean) => void): () => void;
}
