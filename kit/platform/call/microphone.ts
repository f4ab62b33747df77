import { requestRecordingPermissionsAsync } from "expo-audio";
import type { RequestMicrophone } from "./microphoneTypes";

/**
 * Detects a denied permission before a call. iPhones show the permission dialog only once: after a denial, every call
 * would fail silently.
 */
export const requestMicrophone: RequestMicrophone = async () => {
  try {
    return (await requestRecordingPermissionsAsync()).granted;
  } catch {
    return false;
  }
};
