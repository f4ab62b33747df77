import { PermissionRefusedError } from "kit/platform/device/PermissionRefusedError";
import { requestPermission } from "kit/platform/device/requestPermission";
import type { TextTable } from "../languages/TextTables";
import { PermissionHelper } from "./PermissionHelper";

/** Requests the permissions one after the other. Rejects with a `PermissionRefusedError` for the first refused one. */
export async function requestGalleryPermissions(): Promise<void> {
  if (!(await PermissionHelper.checkReadExternalStoragePermission())) {
    throw new PermissionRefusedError("READ_EXTERNAL_STORAGE");
  }
  if (!(await PermissionHelper.checkWriteExternalStoragePermission())) {
    throw new PermissionRefusedError("WRITE_EXTERNAL_STORAGE");
  }
}

export async function requestCameraPermissions(): Promise<void> {
  // Only Android needs the microphone permission here. `checkMicrophonePermission` would also require a microphone in
  // browsers, which can take pictures without one.
  if (!(await requestPermission("RECORD_AUDIO"))) throw new PermissionRefusedError("RECORD_AUDIO");
  if (!(await PermissionHelper.checkCameraPermission())) throw new PermissionRefusedError("CAMERA");
  await requestGalleryPermissions();
}

const refusalTexts = {
  RECORD_AUDIO: "PERMISSION_REQUEST_MICROPHONE_ERROR_TEXT",
  CAMERA: "PERMISSION_REQUEST_CAMERA_ERROR_TEXT",
  READ_EXTERNAL_STORAGE: "PERMISSION_REQUEST_READ_EXTERNAL_STORAGE_ERROR_TEXT",
  WRITE_EXTERNAL_STORAGE: "PERMISSION_REQUEST_WRITE_EXTERNAL_STORAGE_ERROR_TEXT",
  ACCESS_FINE_LOCATION: "ALERT_MESSAGE_ERROR_GENERAL_TEXT",
} as const;

/** The error message for the agent when taking, recording or choosing a file has failed. */
export function mediaErrorText(texts: TextTable, error: unknown): string {
  return texts[
    error instanceof PermissionRefusedError
      ? refusalTexts[error.permission]
      : "ALERT_MESSAGE_ERROR_GENERAL_TEXT"
  ];
}
