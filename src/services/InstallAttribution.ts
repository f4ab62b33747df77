import { device } from "kit/platform/device/device";
import { useEffect } from "react";
import { settings } from "../settings";
import { getDeviceId } from "./deviceFields";
import { HttpClient } from "./HttpClient";

/** Tells the analytics service that the application is installed here; a deployment without one sends nothing. */
async function init() {
  const { attributionHost, attributionKey, appStoreId, uninstallProject } = settings;
  if (!attributionHost) {
    return;
  }
  const installation = { key: attributionKey, device_id: await getDeviceId() };
  // Nobody waits for an answer, and the next start reports again.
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
