import { readdirSync, readFileSync } from "node:fs";
import { join } from "node:path";

const source = join(__dirname, "..");

/** Every key that the code puts together, with the file that does so. */
const builtKeys = readdirSync(source, { recursive: true, encoding: "utf8" })
  .filter((path) => /(?<!\.test)\.tsx?$/.test(path))
  .flatMap((path) => {
    const code = readFileSync(join(source, path), "utf8");
    return Array.from(code.matchAll(/`[^`]*_TEXT`/g), ([key]) => `${path}: ${key}`);
  });

// Whoever wants to change a text looks for its key, and has to find where it shows.
test("the code names whole keys of texts", () => {
  expect(builtKeys).toEqual([]);
});
