/*
 * Runs a copy of mendPackages.mjs as its own process in a temporary folder. The script looks for
 * node_modules relative to itself, so the real packages stay untouched.
 */
import { spawnSync } from "node:child_process";
import { cpSync, mkdirSync, mkdtempSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";

const folder = mkdtempSync(join(tmpdir(), "packages-"));
afterAll(() => rmSync(folder, { recursive: true }));

test("packages that are not installed are skipped, but a missing file in an installed package is an error", () => {
  const script = join(folder, "scripts/mendPackages.mjs");
  cpSync(join(__dirname, "mendPackages.mjs"), script);
  const run = () => spawnSync(process.execPath, [script], { encoding: "utf8" });
  expect(run()).toMatchObject({ status: 0, stderr: "" });
  // An empty package folder counts as installed, so reading the file to patch throws.
  mkdirSync(join(folder, "node_modules/react-native-webview"), { recursive: true });
  expect(run().status).toBe(1);
});
