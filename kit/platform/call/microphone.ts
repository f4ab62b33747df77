import { requestPermission } from "../device/requestPermission";

/** Whether the agent lets the application hear the microphone. */
export const openMicrophone = (): Promise<boolean> => requestPermission("RECORD_AUDIO");
