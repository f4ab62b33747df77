import { asyncStore } from "./asyncStore";
import type { DeviceStore } from "./deviceStoreTypes";

/** Browsers have no keystore. */
export const createDeviceStore = (_secretKeys: readonly string[]): DeviceStore => asyncStore;
