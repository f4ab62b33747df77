export type Permission =
  "CAMERA" | "RECORD_AUDIO" | "ACCESS_FINE_LOCATION" | "READ_EXTERNAL_STORAGE" | "WRITE_EXTERNAL_STORAGE";

export interface PermissionReason {
  title: string;
  message: string;
  buttonPositive: string;
}

/**
 * Requests a permission if it is not granted yet. Resolves with false if it is denied or the request fails.
 *
 * @param reason shown before the request to a user who has denied it before; not supported for the location
 */
export type RequestPermission = (permission: Permission, reason?: PermissionReason) => Promise<boolean>;
