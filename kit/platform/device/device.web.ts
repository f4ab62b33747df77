/*
 * Describes the browser as a device, whose ID is 16 random bytes in 32 hexadecimal digits, created
 * on first use and then kept in `asyncStore`.
 */
import Constants from "expo-constants";
import { asyncStore } from "./asyncStore";
import type { Device } from "./deviceTypes";

const idKey = "KEY_DEVICE_ID";

/** `crypto.randomUUID` is missing on pages without https. */
const randomId = () =>
  Array.from(crypto.getRandomValues(new Uint8Array(16)), (byte) => byte.toString(16).padStart(2, "0")).join(
    "",
  );

export const device: Device = {
  async getId() {
    const [storedId] = await asyncStore.read([idKey]);
    if (storedId) return storedId;
    const id = randomId();
    // Stored before it is returned, so a failed write rejects instead of handing out an ID that
    // the next call would not find.
    await asyncStore.write([[idKey, id]]);
    return id;
  },
  os: "web",
  appName: null,
  appVersion: Constants.expoConfig?.version ?? null,
  updateLabel: null,
};
