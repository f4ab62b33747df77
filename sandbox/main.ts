/*
 * Starts the sandbox with settings from the environment, then prints its address and the accounts
 * for logging in. An empty `SITE` counts as not set.
 */
import { accountPassword, accounts } from "./accounts";
import { readSetting } from "./readSetting";
import { startSandbox } from "./startSandbox";

const { SITE } = process.env;
const port = Number(readSetting("SANDBOX_PORT"));
/** If `SANDBOX_HOST` is not localhost, the server also accepts connections from other devices, such as phones. */
const host = ["", "localhost"].includes(readSetting("SANDBOX_HOST")) ? "localhost" : "0.0.0.0";

async function main() {
  const { url } = await startSandbox({ port, host, site: SITE || undefined });
  console.log(`The local servers run at ${url}. Log in with the password "${accountPassword}" as:`);
  for (const { username, shows } of accounts) {
    console.log(`  ${username.padEnd(6)} ${shows}`);
  }
}

// A failed start ends the process with code 1. Only a port conflict gets a short hint; other
// errors are printed in full.
main().catch((error) => {
  const isPortInUse = error.code === "EADDRINUSE";
  console.error(isPortInUse ? `Port ${port} is in use. Choose another one with SANDBOX_PORT.` : error);
  process.exit(1);
});
