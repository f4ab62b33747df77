import { accountPassword, accounts } from "./accounts";
import { startSandbox } from "./startSandbox";

const { PORT, SANDBOX_HOST, SITE } = process.env;

async function main() {
  const { url } = await startSandbox({
    port: PORT ? Number(PORT) : undefined,
    host: SANDBOX_HOST || undefined,
    site: SITE || undefined,
  });
  console.log(`The local servers answer at ${url}. Log in with the password "${accountPassword}" as:`);
  for (const { username, shows } of accounts) {
    console.log(`  ${username.padEnd(6)} ${shows}`);
  }
}

main().catch((error) => {
  console.error(error);
  process.exit(1);
});
