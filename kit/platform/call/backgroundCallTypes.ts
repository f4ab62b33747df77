/** The notification that Android shows during a call. */
export interface CallNotification {
  title: string;
  text: string;
}

/** Keeps a call running while the application is in the background, until the returned function runs. */
export type KeepCallRunning = (notification: CallNotification) => () => void;
