export interface Device {
  /** Stays the same as long as the application is installed; rejects or is null when it cannot be read. */
  getId(): Promise<string | null>;
  os: string;
  /** The identifier that the application is installed under. */
  appName: string | null;
  /** The version as people read it, with the number of its build. */
  appVersion: string | null;
  /** The update that was loaded over the version installed, if there is one. */
  updateLabel: string | null;
}
