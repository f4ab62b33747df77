import type { requestPermission as RequestPermission } from "./requestPermission";

/** A browser asks at the first use; for the microphone that is here, so that a refusal shows before a call. */
export const requestPermission: typeof RequestPermission = async (permission) => {
  if (permission !== "RECORD_AUDIO") return true;
  try {
    const microphone = await navigator.mediaDevices.getUserMedia({ audio: true });
    for (const track of microphone.getTracks()) track.stop();
    return true;
  } catch {
    return false;
  }
};
