import { PermissionsAndroid, Platform } from "react-native";
import type { Permission, PermissionReason, RequestPermission } from "./requestPermissionTypes";

const { ACCESS_FINE_LOCATION, ACCESS_COARSE_LOCATION } = PermissionsAndroid.PERMISSIONS;

async function sendRequest(permission: Permission, reason?: PermissionReason) {
  if (permission !== "ACCESS_FINE_LOCATION") {
    return PermissionsAndroid.request(`android.permission.${permission}`, reason);
  }
  // Android 12 ignores a request for the precise location alone.
  const results = await PermissionsAndroid.requestMultiple([ACCESS_FINE_LOCATION, ACCESS_COARSE_LOCATION]);
  return results[ACCESS_FINE_LOCATION];
}

export const requestPermission: RequestPermission = async (permission, reason) => {
  // Android 13 has removed the storage permissions and denies every request for them.
  if (permission.endsWith("_EXTERNAL_STORAGE") && Number(Platform.Version) >= 33) {
    return true;
  }
  try {
    const result: unknown = await sendRequest(permission, reason);
    return result === "granted" || result === true || result === 1;
  } catch {
    return false;
  }
};
