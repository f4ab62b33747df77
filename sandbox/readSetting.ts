import { readFileSync } from "node:fs";
import { join } from "node:path";
import { parseEnv } from "node:util";

/** A setting that the application is built with, and that these servers must share. */
export function readSetting(name: string): string {
  const file = readFileSync(join(__dirname, "../.env"), "utf8");
  return process.env[name] ?? parseEnv(file)[name] ?? "";
}
