export type Permission =
  "CAMERA" | "RECORD_AUDIO" | "ACCESS_FINE_LOCATION" | "READ_EXTERNAL_STORAGE" | "WRITE_EXTERNAL_STORAGE";

/** Asks the agent for what is not granted yet; false when it stays refused or the request itself fails. */
export type RequestPermission = (permission: Permission) => Promise<boolean>;
