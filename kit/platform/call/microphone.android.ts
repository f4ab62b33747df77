import { PermissionsAndroid, Platform } from "react-native";
import { requestPermission } from "../device/requestPermission";
import type { OpenMicrophone } from "./microphoneTypes";

/** Since Android 12, calls use wireless headsets only with this permission. The call continues without it. */
async function askForHeadset(): Promise<void> {
  if (Number(Platform.Version) < 31) return;
  await PermissionsAndroid.request("android.permission.BLUETOOTH_CONNECT").catch(() => {});
}

export const openMicrophone: OpenMicrophone = async () => {
  const isAllowed = await requestPermission("RECORD_AUDIO");
  if (isAllowed) await askForHeadset();
  return isAllowed;
};
