// Installs the packages and the browser for the other scripts. This file is plain JavaScript without packages, because
// it runs before any package is installed.
import { spawnSync } from "node:child_process";
import { existsSync, readFileSync, writeFileSync } from "node:fs";
import { dirname, join } from "node:path";
import { fileURLToPath } from "node:url";

const root = join(dirname(fileURLToPath(import.meta.url)), "..");

/** Runs a command, and exits if it fails. The command itself prints the reason. */
function run(command, args) {
  const { status, error } = spawnSync(command, args, { cwd: root, stdio: "inherit" });
  if (error) throw error;
  if (status !== 0) process.exit(status ?? 1);
}

/** Installs the packages of the lock file, unless exactly these are installed already. */
export function installPackages() {
  const lock = readFileSync(join(root, "package-lock.json"), "utf8");
  const stamp = join(root, "node_modules", ".installed-lock.json");
  if (existsSync(stamp) && readFileSync(stamp, "utf8") === lock) {
    run("node", ["scripts/mendPackages.mjs"]);
    return;
  }
  console.log("Installing packages …");
  run("npm", ["ci", "--no-audit", "--no-fund", "--loglevel=error"]);
  writeFileSync(stamp, lock);
}

const find = (name) => {
  const found = spawnSync("which", [name], { encoding: "utf8" });
  return found.status === 0 ? found.stdout.trim() : null;
};

/**
 * Returns the path of an installed Chromium: `CHROMIUM_PATH`, or one on PATH. If there is none, installs Debian's
 * package, or else downloads Playwright's browser. After a download it returns undefined, because Playwright finds its
 * own browser without a path.
 */
export function findBrowser() {
  const findInstalled = () =>
    process.env.CHROMIUM_PATH ||
    ["chromium", "chromium-browser", "google-chrome", "google-chrome-stable"].map(find).find(Boolean);
  const installed = findInstalled();
  if (installed) return installed;

  if (find("apt-get") && process.getuid?.() === 0) {
    console.log("Installing Chromium …");
    run("apt-get", ["update", "-qq"]);
    run("apt-get", ["install", "-y", "-qq", "--no-install-recommends", "chromium"]);
    const fresh = findInstalled();
    if (fresh) return fresh;
  }
  console.log("Downloading a browser for the tests …");
  run("npx", ["playwright", "install", "chromium"]);
  return undefined;
}
