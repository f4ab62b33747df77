import { requestMicrophone } from "kit/platform/call/microphone";
import { requestPermission } from "kit/platform/device/requestPermission";

/** Each check requests the permission if necessary and resolves with whether it is granted. It never rejects. */
export const PermissionHelper = {
  checkCameraPermission: () => requestPermission("CAMERA"),
  checkMicrophonePermission: () => requestMicrophone(),
  checkLocationPermission: () => requestPermission("ACCESS_FINE_LOCATION"),
  checkReadExternalStoragePermission: () => requestPermission("READ_EXTERNAL_STORAGE"),
  checkWriteExternalStoragePermission: () => requestPermission("WRITE_EXTERNAL_STORAGE"),
};
