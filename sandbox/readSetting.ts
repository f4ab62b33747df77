import { readFileSync } from "node:fs";
import { join } from "node:path";

/** A setting that the application is built with, and that these servers must share. */
export function readSetting(name: string): string {
  const environment = process.env;
  const file = readFileSync(join(__dirname, "../.env"), "utf8");
  return environment[name] ?? file.match(new RegExp(`^${name}=(.*)$`, "m"))?.[1] ?? "";
}
