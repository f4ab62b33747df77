import type { FindAddress } from "./addressTypes";

/** Browsers have no reverse geocoding. */
export const findAddress: FindAddress = async () => null;
