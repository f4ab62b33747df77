export type Permission =
  "CAMERA" | "RECORD_AUDIO" | "ACCESS_FINE_LOCATION" | "READ_EXTERNAL_STORAGE" | "WRITE_EXTERNAL_STORAGE";

/** Only Android wants to be asked beforehand; elsewhere the first use asks by itself. */
export async function requestPermission(_permission: Permission): Promise<boolean> {
  return true;
}
