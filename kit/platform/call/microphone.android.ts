import { PermissionsAndroid, Platform } from "react-native";
import { requestPermission } from "../device/requestPermission";
import type { OpenMicrophone } from "./microphoneTypes";

/** Android 12 and later keep wireless headsets from a call until the agent was asked. It goes on without. */
async function askForHeadset(): Promise<void> {
  if (Number(Platform.Version) < 31) return;
  await PermissionsAndroid.request("android.permission.BLUETOOTH_CONNECT").catch(() => {});
}

export const openMicrophone: OpenMicrophone = async () => {
  const isAllowed = await requestPermission("RECORD_AUDIO");
  if (isAllowed) await askForHeadset();
  return isAllowed;
};
