import { PermissionsAndroid, Platform } from "react-native";
import type { requestPermission as RequestPermission } from "./requestPermission";

/** Asks the agent for what is not granted yet; false when it stays refused or the request itself fails. */
export const requestPermission: typeof RequestPermission = async (permission) => {
  // Android 13 has no storage permissions any more and refuses every request for them.
  if (permission.endsWith("_EXTERNAL_STORAGE") && Number(Platform.Version) >= 33) {
    return true;
  }
  try {
    const answer: unknown = await PermissionsAndroid.request(`android.permission.${permission}`);
    return answer === "granted" || answer === true || answer === 1;
  } catch {
    return false;
  }
};
