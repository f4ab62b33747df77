import type { CallNotification } from "./backgroundCallTypes";

export interface CallAudio {
  /**
   * Routes sound as in a telephone call. Returns a function that stops this. If call audio was started several times,
   * it stops only when all returned functions have run.
   *
   * @param notification only for calls: keeps the call running in the background with this notification, and keeps the
   * screen on
   */
  start(notification?: CallNotification): () => void;
  /** Whether the sound can be switched between earpiece and loudspeaker. */
  readonly hasLoudspeaker: boolean;
  /**
   * Turns the loudspeaker on or off. When it is off, a plugged headset plays the sound, or else the earpiece. The
   * loudspeaker is also turned off when call audio stops.
   */
  setLoudspeaker(on: boolean): void;
  isHeadsetPluggedIn(): Promise<boolean>;
  /**
   * Notifies when a wired headset is plugged in or unplugged during call audio. Returns a function that unsubscribes.
   */
  onHeadsetChange(listener: (pluggedIn: boolean) => void): () => void;
}
