import { existsSync } from "node:fs";
import { join } from "node:path";
import { type Browser, chromium, type Page } from "@playwright/test";
import { type AccountName, accountPassword } from "../sandbox/accounts";
import { startSandbox } from "../sandbox/startSandbox";
import { findBrowser } from "./setup.mjs";

const viewport = { width: 390, height: 844 };

export interface BuiltApplication {
  browser: Browser;
  /** A page in a new browser context, without storage or cache. */
  newPage: () => Promise<Page>;
  /** Opens the application in a new browser context, with this agent already logged in. */
  openAs: (username: AccountName, language?: "vn" | "en") => Promise<Page>;
}

/**
 * Starts the local servers with an exported web build, and a browser whose pages have the size of a phone. Closes both
 * after `use`. The folder of the build is the first command line argument, or by default the last build of npm test.
 */
export async function withBuiltApplication(use: (application: BuiltApplication) => Promise<void>) {
  const site = process.argv[2] ?? "dist/test";
  if (!existsSync(join(site, "index.html"))) {
    console.error(`There is no web build in ${site}. Run npm test to create one.`);
    process.exitCode = 1;
    return;
  }
  const sandbox = await startSandbox({ port: 0, quiet: true, site });
  const browser = await chromium.launch({
    executablePath: findBrowser(),
    args: ["--use-fake-ui-for-media-stream", "--use-fake-device-for-media-stream"],
  });
  const newPage = async () => {
    const context = await browser.newContext({
      viewport,
      baseURL: sandbox.url,
      permissions: ["microphone", "camera"],
    });
    return context.newPage();
  };

  try {
    await use({
      browser,
      newPage,
      openAs: async (username, language = "vn") => {
        const page = await newPage();
        const response = await page.request.post("/api/v1/auth", {
          data: { username, password: accountPassword },
        });
        const { token } = await response.json();
        const storedValues = {
          KEY_AUTHENTICATION_DATA: JSON.stringify({ token }),
          KEY_LANGUAGE_TYPE: JSON.stringify({ type: language }),
        };
        await page.addInitScript((values) => {
          // Skips the user guide, which would cover the screen.
          for (const [key, value] of Object.entries({ ...values, KEY_USER_GUIDE: "true" }))
            localStorage.setItem(key, value);
        }, storedValues);
        await page.goto("/");
        return page;
      },
    });
  } finally {
    await browser.close();
    await sandbox.close();
  }
}
