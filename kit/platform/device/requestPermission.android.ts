import { PermissionsAndroid, Platform } from "react-native";
import type { Permission, PermissionReason, RequestPermission } from "./requestPermissionTypes";

const { ACCESS_FINE_LOCATION, ACCESS_COARSE_LOCATION } = PermissionsAndroid.PERMISSIONS;

async function ask(permission: Permission, reason?: PermissionReason) {
  if (permission !== "ACCESS_FINE_LOCATION") {
    return PermissionsAndroid.request(`android.permission.${permission}`, reason);
  }
  // Android 12 ignores a request for the precise location alone.
  const answers = await PermissionsAndroid.requestMultiple([ACCESS_FINE_LOCATION, ACCESS_COARSE_LOCATION]);
  return answers[ACCESS_FINE_LOCATION];
}

export const requestPermission: RequestPermission = async (permission, reason) => {
  // Android 13 has removed the storage permissions and denies every request for them.
  if (permission.endsWith("_EXTERNAL_STORAGE") && Number(Platform.Version) >= 33) {
    return true;
  }
  try {
    const answer: unknown = await ask(permission, reason);
    return answer === "granted" || answer === true || answer === 1;
  } catch {
    return false;
  }
};
