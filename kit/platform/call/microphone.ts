import { requestPermission } from "../device/requestPermission";
import type { OpenMicrophone } from "./microphoneTypes";

export const openMicrophone: OpenMicrophone = () => requestPermission("RECORD_AUDIO");
