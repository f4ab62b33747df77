import { requestRecordingPermissionsAsync } from "expo-audio";
import type { OpenMicrophone } from "./microphoneTypes";

/** After a denial, iPhones show no dialog again, and calls would fail without an error message. */
export const openMicrophone: OpenMicrophone = async () => {
  try {
    return (await requestRecordingPermissionsAsync()).granted;
  } catch {
    return false;
  }
};
