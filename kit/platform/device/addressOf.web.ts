import type { AddressOf } from "./addressTypes";

/** Browsers have no reverse geocoding. */
export const addressOf: AddressOf = async () => null;
