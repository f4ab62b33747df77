/*
 * Renders the component against the sandbox and compares the request bodies received there with
 * what each operating system has to report. The shared settings are filled in before each test,
 * because the component reads them when its effect runs. The last test empties the host and
 * expects that `fetch` is not called.
 */
import { render, waitFor } from "@testing-library/react-native";
import { device } from "kit/platform/device/device";
import { createElement } from "react";
import { Config } from "../Config";
import { settings } from "../settings";
import { prepareSandbox } from "../testing/sandbox";
import { InstallAttribution } from "./InstallAttribution";

const sandbox = prepareSandbox();
const installation = { key: "developer-key", device_id: "phone-1" };

beforeEach(() => {
  jest.spyOn(device, "getId").mockResolvedValue("phone-1");
  // The host is derived from the API address, so a root ending in "/api/v1" gives one ending in
  // "/attribution", the path that `bodies` reads.
  Object.assign(settings, {
    attributionHost: Config.API.ROOT_URL.replace("/api/v1", "/attribution"),
    attributionKey: "developer-key",
    appStoreId: "1234567890",
    uninstallProject: "kestrel-project",
  });
});

test.each([
  { os: "ios", start: { debug: false, app_store_id: "1234567890" }, uninstall: [] },
  { os: "android", start: { debug: false }, uninstall: [{ ...installation, project: "kestrel-project" }] },
])("an installation on $os is reported once", async ({ os, start, uninstall }) => {
  jest.replaceProperty(device, "os", os);
  const { rerender } = render(createElement(InstallAttribution));
  // The second render must not report again: the effect has no dependencies, so it runs only on
  // mount.
  rerender(createElement(InstallAttribution));
  const bodies = async (report: string) =>
    (await sandbox.received(`/attribution/${report}`)).map(({ body }: { body: object }) => body);
  await waitFor(async () => expect(await bodies("start")).toEqual([expect.objectContaining(start)]));
  await waitFor(async () => expect(await bodies("uninstall")).toEqual(uninstall));
});

test("without a configured analytics service nothing is reported", async () => {
  settings.attributionHost = "";
  const request = jest.spyOn(globalThis, "fetch");
  render(createElement(InstallAttribution));
  // `init` runs asynchronously after the render, so an immediate check would pass even if a
  // request followed.
  await new Promise((resolve) => setTimeout(resolve, 20));
  expect(request).not.toHaveBeenCalled();
});
