/*
 * Checks that each system's own ID is used, and that version 1.4.0 and build 87 are joined to
 * 1.4.0.87.
 */
import { Platform } from "react-native";
import { device } from "./device";

jest.mock("expo-application", () => ({
  applicationId: "vn.example",
  nativeApplicationVersion: "1.4.0",
  nativeBuildVersion: "87",
  getIosIdForVendorAsync: async () => "iphone-1",
  getAndroidId: () => "android-1",
}));

test.each([
  ["ios", "iphone-1"],
  ["android", "android-1"],
] as const)("a phone with %s has the ID %s", async (os, id) => {
  // `getId` reads the system on each call, so replacing it after the import still works.
  jest.replaceProperty(Platform, "OS", os);
  expect(await device.getId()).toBe(id);
  expect(device).toMatchObject({ appName: "vn.example", appVersion: "1.4.0.87" });
});
