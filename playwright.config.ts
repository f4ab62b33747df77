import { defineConfig } from "@playwright/test";

// The agents' time zone, in the local servers and in the browser. In UTC, a date or time that is converted wrongly would
// go unnoticed.
const timezoneId = "Asia/Ho_Chi_Minh";
process.env.TZ = timezoneId;

export default defineConfig({
  testDir: "e2e",
  outputDir: "test-results",
  fullyParallel: true,
  workers: 4,
  forbidOnly: Boolean(process.env.CI),
  timeout: 60_000,
  expect: { timeout: 10_000 },
  reporter: [["list"]],
  use: {
    browserName: "chromium",
    viewport: { width: 390, height: 844 },
    hasTouch: true,
    locale: "vi-VN",
    timezoneId,
    screenshot: "only-on-failure",
    permissions: ["microphone", "camera", "geolocation"],
    geolocation: { latitude: 10.7769, longitude: 106.7009 },
    launchOptions: {
      executablePath: process.env.CHROMIUM_PATH || undefined,
      args: [
        "--use-fake-ui-for-media-stream",
        "--use-fake-device-for-media-stream",
        "--autoplay-policy=no-user-gesture-required",
        "--disable-background-networking",
        "--disable-component-update",
        "--disable-sync",
      ],
    },
  },
});
