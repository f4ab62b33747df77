import { currentPosition } from "kit/platform/device/currentPosition";
import { device } from "kit/platform/device/device";
import type { DeviceFields } from "../api/records/application";
import { Config } from "../Config";
import { PermissionHelper } from "../helpers/PermissionHelper";

/** Milliseconds for which an agent counts as being where the phone last knew; a new position takes long indoors. */
const positionHolds = 10 * 60_000;

/** The same id in every request, or null when the device does not tell it. */
export const getDeviceId = (): Promise<string | null> => device.getId().catch(() => null);

/** Where the agent is, if the agent lets the application know. */
export async function getPosition() {
  return (await PermissionHelper.checkLocationPermission())
    ? currentPosition(Config.LOCATION.TIMEOUT, positionHolds)
    : null;
}

/** What a login tells about the device; `lat` and `lng` are absent without a position. */
export async function readDeviceFields(): Promise<DeviceFields> {
  const position = await getPosition();
  return {
    device_id: await getDeviceId(),
    os: device.os,
    app_name: device.appName,
    app_version: `${device.appVersion}.${device.updateLabel}`,
    ...position,
  };
}
