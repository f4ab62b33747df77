import { readdirSync, readFileSync } from "node:fs";
import { join } from "node:path";

const sourceFolder = join(__dirname, "..");

/** The text keys that the code composes from parts, each with its file. */
const composedKeys = readdirSync(sourceFolder, { recursive: true, encoding: "utf8" })
  .filter((path) => /(?<!\.test)\.tsx?$/.test(path))
  .flatMap((path) => {
    const code = readFileSync(join(sourceFolder, path), "utf8");
    return Array.from(code.matchAll(/`[^`]*_TEXT`/g), ([key]) => `${path}: ${key}`);
  });

// A search for a text key must find all places where the text is used.
test("the code never composes text keys from parts", () => {
  expect(composedKeys).toEqual([]);
});
