/** The microphone, audio and state of the device. Phones and browsers have one implementation each. */
export interface CallMedia {
  openMicrophone(): Promise<MediaStream>;
  closeMicrophone(stream: MediaStream): void;
  /** Plays the audio of the other side. Returns a function that stops it. */
  play(connection: RTCPeerConnection): () => void;
  /** Reports when the device goes offline or online or changes its network, and at the start if it is offline. */
  watchNetwork(onChange: (online: boolean) => void): () => void;
  /** Reports whether the application is in the foreground, at the start and after each change. */
  watchForeground(onChange: (isInForeground: boolean) => void): () => void;
}
