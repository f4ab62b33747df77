import { readdirSync, readFileSync } from "node:fs";
import { join } from "node:path";

const sourceFolder = join(__dirname, "..");

/** Template strings that compose a text key, each with the path of its file. */
const composedKeys = readdirSync(sourceFolder, { recursive: true, encoding: "utf8" })
  .filter((path) => /(?<!\.test)\.tsx?$/.test(path))
  .flatMap((path) => {
    const code = readFileSync(join(sourceFolder, path), "utf8");
    return Array.from(code.matchAll(/`[^`]*_TEXT`/g), ([key]) => `${path}: ${key}`);
  });

// Text keys are written out in the code, so that a search for a key finds all places where its text is used.
test("the code never composes text keys from parts", () => {
  expect(composedKeys).toEqual([]);
});
