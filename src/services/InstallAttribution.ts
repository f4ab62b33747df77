import { device } from "kit/platform/device/device";
import { useEffect } from "react";
import { settings } from "../settings";
import { getDeviceId } from "./deviceFields";
import { HttpClient } from "./HttpClient";

/** Reports this installation to the analytics service. Does nothing if none is configured. */
async function init() {
  const { attributionHost, attributionKey, appStoreId, uninstallProject } = settings;
  if (!attributionHost) {
    return;
  }
  const installation = { key: attributionKey, device_id: await getDeviceId() };
  // Errors are ignored: the next start of the application reports again.
  const report = (name: string, data: object) =>
    HttpClient.post({ url: `${attributionHost}/${name}`, data: { ...installation, ...data } }).catch(
      () => {},
    );

  const { os, appName, appVersion } = device;
  const application = { os, app_name: appName, app_version: appVersion };
  await report("start", { ...application, debug: false, ...(os === "ios" && { app_store_id: appStoreId }) });
  if (os === "android") {
    await report("uninstall", { project: uninstallProject });
  }
}

export function InstallAttribution() {
  useEffect(() => {
    void init();
  }, []);
  return null;
}
