import { asyncStore } from "./asyncStore";
import type { DeviceStore } from "./deviceStoreTypes";

/** Browsers have one storage for everything. */
export const createDeviceStore = (_secretKeys: readonly string[]): DeviceStore => asyncStore;
