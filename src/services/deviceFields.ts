import { device } from "kit/platform/device/device";
import { getCurrentPosition } from "kit/platform/device/getCurrentPosition";
import type { DeviceFields } from "../api/records/application";
import { Config } from "../Config";
import { PermissionHelper } from "../helpers/PermissionHelper";

/** A last known position up to this age is used as it is, because a new one takes long indoors. */
const MAX_POSITION_AGE_MS = 10 * 60_000;

/** The device's ID, which is the same in all requests; null if it cannot be read. */
export const getDeviceId = (): Promise<string | null> => device.getId().catch(() => null);

/** The agent's location; null without the permission, or if it is not found in time. */
export async function getPosition() {
  return (await PermissionHelper.checkLocationPermission())
    ? getCurrentPosition({
        enableHighAccuracy: Config.LOCATION.ENABLE_HIGH_ACCURACY,
        timeout: Config.LOCATION.TIMEOUT,
        maximumAge: MAX_POSITION_AGE_MS,
      })
    : null;
}

/** The fields of a login request that describe the device. `lat` and `lng` are missing without a position. */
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
