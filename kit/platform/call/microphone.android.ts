import { PermissionsAndroid, Platform } from "react-native";
import { requestPermission } from "../device/requestPermission";

/** Android 12 and later keep wireless headsets from a call until the agent was asked. It goes on without. */
async function askForHeadset(): Promise<void> {
  if (Number(Platform.Version) < 31) return;
  await PermissionsAndroid.request("android.permission.BLUETOOTH_CONNECT").catch(() => {});
}

/** Whether the agent lets the application hear the microphone. */
export async function openMicrophone(): Promise<boolean> {
  const isAllowed = await requestPermission("RECORD_AUDIO");
  if (isAllowed) await askForHeadset();
  return isAllowed;
}
