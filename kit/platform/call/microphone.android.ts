import { PermissionsAndroid, Platform } from "react-native";
import { requestPermission } from "../device/requestPermission";
import type { RequestMicrophone } from "./microphoneTypes";

/** Since Android 12, calls can use wireless headsets only with this permission. Without it, the call still starts. */
async function requestHeadsetPermission(): Promise<void> {
  if (Number(Platform.Version) < 31) return;
  await PermissionsAndroid.request("android.permission.BLUETOOTH_CONNECT").catch(() => {});
}

export const requestMicrophone: RequestMicrophone = async () => {
  const isAllowed = await requestPermission("RECORD_AUDIO");
  if (isAllowed) await requestHeadsetPermission();
  return isAllowed;
};
