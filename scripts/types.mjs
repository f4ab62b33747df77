// Checks the types once for each platform: files such as name.web.ts take the place of name.ts there.
import { spawn } from "node:child_process";

const projects = ["tsconfig.json", "tsconfig.android.json", "tsconfig.ios.json"];
const codes = await Promise.all(
  projects.map(
    (project) =>
      new Promise((resolve) => {
        spawn("npx", ["--no-install", "tsc", "--noEmit", "--pretty", "false", "-p", project], {
          stdio: "inherit",
        }).on("exit", (code) => resolve(code ?? 1));
      }),
  ),
);
process.exitCode = Math.max(...codes);
