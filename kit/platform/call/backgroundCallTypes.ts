/** What a phone shows of a call while the application is behind others. */
export interface CallNotice {
  title: string;
  text: string;
}

/** Lets a call go on behind other applications until the returned function is called. */
export type KeepCallRunning = (notice: CallNotice) => () => void;
