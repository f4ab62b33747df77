import { readFileSync } from "node:fs";
import { join } from "node:path";
import { parseEnv } from "node:util";

/** Reads a setting that the application and the local servers share, from the environment or `.env`. */
export function readSetting(name: string): string {
  const file = readFileSync(join(__dirname, "../.env"), "utf8");
  return process.env[name] ?? parseEnv(file)[name] ?? "";
}
