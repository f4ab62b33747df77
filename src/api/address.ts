import type { AddressQuery } from "./records/address";
import { get } from "./request";

/** The names of all places of one level, for example the districts of a province. */
export function getAddresses(token: string, { select, ...parents }: AddressQuery) {
  return get<{ data: string[] }>(token, ["address"], { select, sensor: false, ...parents });
}
