import type { AddressQuery } from "./records/address";
import { get } from "./request";

/** The names of one address level within the given levels above it. */
export function getAddresses(token: string, { select, ...parents }: AddressQuery) {
  return get<{ data: string[] }>(token, ["address"], { select, sensor: false, ...parents });
}
