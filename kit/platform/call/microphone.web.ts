import type { RequestMicrophone } from "./microphoneTypes";

/** Opens the microphone briefly, to detect a denial before a call or a recording. */
export const requestMicrophone: RequestMicrophone = async () => {
  try {
    const microphone = await navigator.mediaDevices.getUserMedia({ audio: true });
    for (const track of microphone.getTracks()) track.stop();
    return true;
  } catch {
    return false;
  }
};
