/*
 * Turns a position into a single line of text, and resolves with null instead of rejecting when
 * the lookup fails or finds nothing.
 */
import { reverseGeocodeAsync } from "expo-location";
import type { FindAddress } from "./addressTypes";

export const findAddress: FindAddress = async (place) => {
  try {
    const [address] = await reverseGeocodeAsync(place);
    if (!address) return null;
    const { formattedAddress, streetNumber, street, district, city, region } = address;
    const streetAddress = [streetNumber, street].filter(Boolean).join(" ");
    // `||` also skips empty strings, so an address without any parts gives null.
    return formattedAddress || [streetAddress, district, city, region].filter(Boolean).join(", ") || null;
  } catch {
    return null;
  }
};
