// Checks the types once for each platform, because files such as name.web.ts replace name.ts on their platform.
import { spawn } from "node:child_process";

const projects = ["tsconfig.json", "tsconfig.android.json", "tsconfig.ios.json"];
const exitCodes = await Promise.all(
  projects.map(
    (project) =>
      new Promise((resolve) => {
        // Later runs check only changed files.
        const cache = ["--incremental", "--tsBuildInfoFile", `node_modules/.cache/${project}.tsbuildinfo`];
        const options = ["--noEmit", "--pretty", "false", ...cache, "-p", project];
        spawn("npx", ["--no-install", "tsc", ...options], { stdio: "inherit" }).on("exit", (code) =>
          resolve(code ?? 1),
        );
      }),
  ),
);
process.exitCode = Math.max(...exitCodes);
