import type { AddressOf } from "./addressTypes";

/** Browsers know places by their numbers only. */
export const addressOf: AddressOf = async () => null;
