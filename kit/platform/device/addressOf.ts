/*
 * Asks the device for the address of a place and uses only the first result. A failed request
 * counts as no address.
 */
import { reverseGeocodeAsync } from "expo-location";
import type { AddressOf } from "./addressTypes";

export const addressOf: AddressOf = async (place) => {
  try {
    const [found] = await reverseGeocodeAsync(place);
    if (!found) return null;
    const { formattedAddress, streetNumber, street, district, city, region } = found;
    const house = [streetNumber, street].filter(Boolean).join(" ");
    // Without a formatted address, the known parts are joined: "12", "Main Street" and the city
    // "Hue" give "12 Main Street, Hue". If no part is known, the result is null.
    return formattedAddress || [house, district, city, region].filter(Boolean).join(", ") || null;
  } catch {
    return null;
  }
};
