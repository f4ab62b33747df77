export type Permission =
  "CAMERA" | "RECORD_AUDIO" | "ACCESS_FINE_LOCATION" | "READ_EXTERNAL_STORAGE" | "WRITE_EXTERNAL_STORAGE";

export interface PermissionReason {
  title: string;
  message: string;
  buttonPositive: string;
}

/**
 * Asks the agent for what is not granted yet; false when it stays refused or the request itself fails.
 *
 * @param reason shown first to an agent who has refused before; a place is asked for without
 */
export type RequestPermission = (permission: Permission, reason?: PermissionReason) => Promise<boolean>;
