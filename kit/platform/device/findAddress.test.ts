/*
 * Replaces the geocoder with a mock to check that a ready-made address wins over one joined from
 * its parts, and that an empty result gives null.
 */
import { reverseGeocodeAsync } from "expo-location";
import { findAddress } from "./findAddress";

jest.mock("expo-location", () => ({ reverseGeocodeAsync: jest.fn() }));

/**
 * The null city must drop out of the joined text without leaving an empty ", " behind.
 */
const parts = { streetNumber: "12", street: "Vạn Bảo", district: "Ba Đình", city: null, region: "Hà Nội" };

test.each([
  ["of an Android phone", [{ ...parts, formattedAddress: "12 Vạn Bảo, Hà Nội" }], "12 Vạn Bảo, Hà Nội"],
  ["of an iPhone, which only returns its parts", [parts], "12 Vạn Bảo, Ba Đình, Hà Nội"],
  ["that is unknown", [], null],
])("finds the address %s", async (_, addresses, expected) => {
  const place = { latitude: 21.03, longitude: 105.81 };
  jest.mocked(reverseGeocodeAsync).mockResolvedValue(addresses as never);
  expect(await findAddress(place)).toBe(expected);
  expect(reverseGeocodeAsync).toHaveBeenCalledWith(place);
});
