// npm test: checks format, lint rules and types, then runs the unit tests and the browser tests of a web build.
// npm test -- e2e/FILE: only builds, and runs these browser tests.
import { spawnSync } from "node:child_process";
import { findBrowser, installPackages } from "./setup.mjs";

installPackages();
const chromium = findBrowser();

const testFiles = process.argv.slice(2);
const codeChecks = [
  ["Format and lint", "biome", ["check", "--error-on-warnings"]],
  ["Types", "node", ["scripts/types.mjs"]],
  ["Unit tests", "jest", []],
];
const steps = [
  ...(testFiles.length ? [] : codeChecks),
  ["Web build", "expo", ["export", "--platform", "web", "--output-dir", "dist/test"]],
  ["Browser tests", "playwright", ["test", ...testFiles]],
];

// Each test worker serves the build on its own port. So the build must send its requests to the server that the page
// was loaded from. The setting "/" means this server.
const sameOrigin = Object.fromEntries(
  [
    "API_HOST",
    "UPLOAD_HOST",
    "PAGES_HOST",
    "TEST_HOST",
    "SPEED_TEST_HOST",
    "CORVEX_HOST",
    "CORVEX_FILE_HOST",
  ].map((name) => [`EXPO_PUBLIC_${name}`, "/"]),
);

for (const [title, command, args] of steps) {
  console.log(`\n— ${title}`);
  const started = performance.now();
  const { status } = spawnSync("npx", ["--no-install", command, ...args], {
    stdio: "inherit",
    env: {
      ...process.env,
      ...sameOrigin,
      EXPO_PUBLIC_SIP_WEBSOCKET_URL: "/sip",
      EXPO_PUBLIC_MAP_TILES: "/tiles/{z}/{x}/{y}.png",
      EXPO_PUBLIC_FEED_HOST: "/feed",
      EXPO_PUBLIC_EVENTS_URL: "/sandbox/events",
      EXPO_OFFLINE: "1",
      EXPO_NO_TELEMETRY: "1",
      ...(chromium && { CHROMIUM_PATH: chromium }),
    },
  });
  if (status !== 0) {
    console.error(`\n${title}: failed`);
    process.exit(status ?? 1);
  }
  console.log(`${title}: ${Math.round((performance.now() - started) / 1000)} s`);
}
