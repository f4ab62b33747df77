/*
 * Describes the phone and the installed application. Everything but the ID is read once, when the
 * module loads.
 */
import * as Application from "expo-application";
import * as Updates from "expo-updates";
import { Platform } from "react-native";
import type { Device } from "./deviceTypes";

const { nativeApplicationVersion: version, nativeBuildVersion: build } = Application;

export const device: Device = {
  // Being async, this returns a promise for Android's ID too, which is available immediately.
  getId: async () =>
    Platform.OS === "ios" ? Application.getIosIdForVendorAsync() : Application.getAndroidId(),
  os: Platform.OS,
  appName: Application.applicationId,
  appVersion: version && build ? `${version}.${build}` : version,
  updateLabel: Updates.isEmbeddedLaunch ? null : Updates.updateId,
};
