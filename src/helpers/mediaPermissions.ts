import { PermissionRefusedError } from "kit/platform/device/PermissionRefusedError";
import { requestPermission } from "kit/platform/device/requestPermission";
import type { TextTable } from "../languages/TextTables";
import { PermissionHelper } from "./PermissionHelper";

/** Each question comes only after a yes to the one before; the first no rejects with its permission. */
export async function askForGallery(): Promise<void> {
  if (!(await PermissionHelper.checkReadExternalStoragePermission())) {
    throw new PermissionRefusedError("READ_EXTERNAL_STORAGE");
  }
  if (!(await PermissionHelper.checkWriteExternalStoragePermission())) {
    throw new PermissionRefusedError("WRITE_EXTERNAL_STORAGE");
  }
}

export async function askForCamera(): Promise<void> {
  // Only Android wants the microphone for a picture: a browser without one can still take it.
  if (!(await requestPermission("RECORD_AUDIO"))) throw new PermissionRefusedError("RECORD_AUDIO");
  if (!(await PermissionHelper.checkCameraPermission())) throw new PermissionRefusedError("CAMERA");
  await askForGallery();
}

const refusalTexts = {
  RECORD_AUDIO: "PERMISSION_REQUEST_MICROPHONE_ERROR_TEXT",
  CAMERA: "PERMISSION_REQUEST_CAMERA_ERROR_TEXT",
  READ_EXTERNAL_STORAGE: "PERMISSION_REQUEST_READ_EXTERNAL_STORAGE_ERROR_TEXT",
  WRITE_EXTERNAL_STORAGE: "PERMISSION_REQUEST_WRITE_EXTERNAL_STORAGE_ERROR_TEXT",
  ACCESS_FINE_LOCATION: "ALERT_MESSAGE_ERROR_GENERAL_TEXT",
} as const;

/** What to tell the agent when taking, recording or choosing a file went wrong. */
export function mediaErrorText(texts: TextTable, error: unknown): string {
  return texts[
    error instanceof PermissionRefusedError
      ? refusalTexts[error.permission]
      : "ALERT_MESSAGE_ERROR_GENERAL_TEXT"
  ];
}
