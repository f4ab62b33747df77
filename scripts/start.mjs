// npm start: installs what is missing, starts the local servers and the application.
import { spawn } from "node:child_process";
import { once } from "node:events";
import { connect } from "node:net";
import { join } from "node:path";
import { installPackages } from "./setup.mjs";

const port = process.env.PORT ?? "8081";

/** Whether something answers there already; it would be taken for the application. */
async function isTaken(host) {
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

if ((await isTaken("127.0.0.1")) || (await isTaken("::1"))) {
  console.error(`Port ${port} is taken; PORT=${Number(port) + 1} npm start chooses another one.`);
  process.exit(1);
}

console.log("Starting Kestrel, which takes a minute or two the first time …");
installPackages();

const children = [];
let stopping = false;

const stop = (code = 0) => {
  if (stopping) return;
  stopping = true;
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
  let rest = "";
  child.stdout.on("data", (data) => {
    const lines = (rest + data).split("\n");
    rest = lines.pop() ?? "";
    for (const line of lines) onLine(line);
  });
  child.on("exit", (code) => {
    if (!stopping) console.error(`${title} ended (${code}).`);
    stop(code ?? 1);
  });
}

/** Asks until the first page has been bundled, well or not. */
async function whenReady(address) {
  while (!stopping) {
    try {
      const page = await (await fetch(address)).text();
      const script = /<script src="([^"]+)"/.exec(page)?.[1];
      if (script) {
        await fetch(new URL(script, address));
        return true;
      }
    } catch {
      // Not listening yet.
    }
    await new Promise((resolve) => setTimeout(resolve, 500));
  }
  return false;
}

/** Everyday news of the bundler would push the address out of sight. */
let isError = false;
function printErrors(line) {
  if (/^Web |ERROR/.test(line)) isError = /Bundling failed|ERROR/.test(line);
  if (isError) console.log(line);
}

const sandboxLines = [];
let ready = false;
start("The local servers", ["tsx", "sandbox/main.ts"], {}, (line) => {
  if (ready) console.log(line);
  else sandboxLines.push(line);
});
start(
  "The application's bundler",
  ["expo", "start", "--web", "--port", port],
  { BROWSER: "none", EXPO_NO_TELEMETRY: "1", EXPO_OFFLINE: "1" },
  printErrors,
);

if (await whenReady(`http://localhost:${port}`)) {
  ready = true;
  console.log(`\nKestrel runs at http://localhost:${port}\n`);
  for (const line of sandboxLines) console.log(line);
}
