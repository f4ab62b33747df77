export interface OfferedUpdate {
  isMandatory: boolean;
  /** What is new; empty when nothing is told. */
  description: string;
}

export interface AppUpdates {
  /** The update that waits on the server, or null; where the build takes no updates there is never one. */
  check(): Promise<OfferedUpdate | null>;
  /** `total` may be 0 until it is known. */
  download(onProgress: (received: number, total: number) => void): Promise<void>;
  /** Starts the application again, with the update. */
  restart(): Promise<void>;
}

/** What browsers try updates out with; phones take them from the server that the build names. */
export interface UpdateTrial {
  /** Offers an update; empty where there is none to try. */
  offerUrl: string;
  downloadUrl: string;
}
