import { requestRecordingPermissionsAsync } from "expo-audio";
import type { OpenMicrophone } from "./microphoneTypes";

/** An iPhone that was refused once asks no more, and lets every call fail without a word. */
export const openMicrophone: OpenMicrophone = async () => {
  try {
    return (await requestRecordingPermissionsAsync()).granted;
  } catch {
    return false;
  }
};
