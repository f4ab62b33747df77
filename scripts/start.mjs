// npm start: installs missing packages, and starts the local servers and the application.
import { spawn } from "node:child_process";
import { once } from "node:events";
import { connect } from "node:net";
import { join } from "node:path";
import { installPackages } from "./setup.mjs";

const port = process.env.PORT ?? "8081";

/** Whether another process already listens on the port. Its pages would be mistaken for the application. */
async function isPortTaken(host) {
  const socket = connect(port, host);
  try {
    await once(socket, "connect");
    return true;
  } catch {
    return false;
  } finally {
    socket.destroy();
  }
}

if ((await isPortTaken("127.0.0.1")) || (await isPortTaken("::1"))) {
  console.error(`Port ${port} is in use. To use another one: PORT=${Number(port) + 1} npm start`);
  process.exit(1);
}

console.log("Starting Kestrel, which takes a minute or two the first time …");
installPackages();

const children = [];
let isStopping = false;

const stop = (code = 0) => {
  if (isStopping) return;
  isStopping = true;
  for (const child of children) child.kill("SIGTERM");
  process.exitCode = code;
};
process.on("SIGINT", () => stop());
process.on("SIGTERM", () => stop());

function start(title, [command, ...args], env, onLine) {
  const child = spawn(join("node_modules", ".bin", command), args, {
    stdio: ["ignore", "pipe", "inherit"],
    env: { ...process.env, ...env },
  });
  children.push(child);
  let incompleteLine = "";
  child.stdout.on("data", (data) => {
    const lines = (incompleteLine + data).split("\n");
    incompleteLine = lines.pop() ?? "";
    for (const line of lines) onLine(line);
  });
  child.on("exit", (code) => {
    if (!isStopping) console.error(`${title} ended (${code}).`);
    stop(code ?? 1);
  });
}

/** Waits until the first bundle is finished, with or without errors. Returns false if a server stops before that. */
async function waitForBundle(url) {
  while (!isStopping) {
    try {
      const page = await (await fetch(url)).text();
      const script = /<script src="([^"]+)"/.exec(page)?.[1];
      if (script) {
        await fetch(new URL(script, url));
        return true;
      }
    } catch {
      // The server is not listening yet.
    }
    await new Promise((resolve) => setTimeout(resolve, 500));
  }
  return false;
}

/** Prints only the errors of the bundler. Its other output would push the application's URL out of view. */
let isError = false;
function printErrors(line) {
  if (/^Web |ERROR/.test(line)) isError = /Bundling failed|ERROR/.test(line);
  if (isError) console.log(line);
}

const sandboxLines = [];
let isReady = false;
start("The local servers", ["tsx", "sandbox/main.ts"], {}, (line) => {
  if (isReady) console.log(line);
  else sandboxLines.push(line);
});
start(
  "The application's bundler",
  ["expo", "start", "--web", "--port", port],
  { BROWSER: "none", EXPO_NO_TELEMETRY: "1", EXPO_OFFLINE: "1" },
  printErrors,
);

if (await waitForBundle(`http://localhost:${port}`)) {
  isReady = true;
  console.log(`\nKestrel runs at http://localhost:${port}\n`);
  for (const line of sandboxLines) console.log(line);
}
