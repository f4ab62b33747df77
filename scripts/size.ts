/**
 * Opens an exported web build in a browser and prints what it loads before the login shows, compressed, and
 * how long that takes. Fails when the code outgrows its budget.
 *
 * Usage: npm run size [-- FOLDER]; the folder of the last test build when none is given.
 */
import { existsSync } from "node:fs";
import { join } from "node:path";
import { gzipSync } from "node:zlib";
import { chromium } from "@playwright/test";
import { startSandbox } from "../sandbox/startSandbox";
import { findBrowser } from "./setup.mjs";

const budget = 400_000;
const site = process.argv[2] ?? "dist/test";

async function main() {
  if (!existsSync(join(site, "index.html"))) {
    console.error(`There is no web build in ${site} yet: npm test makes one.`);
    process.exitCode = 1;
    return;
  }
  const sandbox = await startSandbox({ port: 0, quiet: true, site });
  const browser = await chromium.launch({ executablePath: findBrowser() });
  try {
    const page = await browser.newPage({ viewport: { width: 390, height: 844 } });
    const sizes = new Map<string, number>();
    const bodies: Promise<void>[] = [];
    page.on("response", (response) => {
      const kind = response.request().resourceType();
      // The stream of notices never ends.
      if (kind === "eventsource") return;
      const isPacked = kind === "image" || kind === "font";
      bodies.push(
        response.body().then((body) => {
          sizes.set(kind, (sizes.get(kind) ?? 0) + (isPacked ? body.length : gzipSync(body).length));
        }),
      );
    });
    const started = performance.now();
    await page.goto(sandbox.url);
    await page.getByRole("button").first().waitFor();
    const shown = performance.now() - started;
    await Promise.all(bodies);

    const code = (sizes.get("document") ?? 0) + (sizes.get("script") ?? 0);
    for (const [kind, size] of sizes)
      console.log(`${kind.padEnd(10)}${(size / 1000).toFixed(0).padStart(6)} kB`);
    console.log(
      `\nBefore the first screen: ${(code / 1000).toFixed(0)} kB of code (at most ${budget / 1000})`,
    );
    console.log(`The login shows after ${(shown / 1000).toFixed(2)} s`);
    if (code > budget) process.exitCode = 1;
  } finally {
    await browser.close();
    await sandbox.close();
  }
}

main();
