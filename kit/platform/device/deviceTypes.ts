export interface Device {
  /** Constant while the application is installed. Rejects or resolves with null if it cannot be read. */
  getId(): Promise<string | null>;
  os: string;
  /** The bundle identifier on iPhones, the package name on Android, null in browsers. */
  appName: string | null;
  /** The version and the build number, such as "1.4.0.87". In browsers, only the version. */
  appVersion: string | null;
  /** The id of the update that runs instead of the installed code; null without one. */
  updateLabel: string | null;
}
