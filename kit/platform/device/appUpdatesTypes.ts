export interface OfferedUpdate {
  isMandatory: boolean;
  /** The release notes, possibly empty. */
  description: string;
}

export interface AppUpdates {
  /** Resolves with the available update, or null. For builds without updates it is always null. */
  check(): Promise<OfferedUpdate | null>;
  /** `received` and `total` are bytes in browsers and percentages on phones. `total` is 0 if the size is unknown. */
  download(onProgress: (received: number, total: number) => void): Promise<void>;
  /** Restarts the application with the update. */
  restart(): Promise<void>;
}

/** The source of simulated updates in browsers. Phones use the update server that is set in the build. */
export interface UpdateSimulation {
  /** The URL that returns the offered update. Empty if updates are not simulated. */
  offerUrl: string;
  downloadUrl: string;
}
