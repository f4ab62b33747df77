import { readdirSync, readFileSync, writeFileSync } from "node:fs";
import { dirname, join } from "node:path";

const root = join(__dirname, "../..");
const list = join(root, "docs/styles.txt");
const themes = [
  "src/themes/classic/ClassicThemeTable.ts",
  "corvex/sdk/ui/themes/classic/CorvexClassicTheme.ts",
  "src/libs/tessel/sdk/themes/classic/TesselClassicTheme.ts",
];

const exportsOf = (file: string) => Object.values<object>(require(join(root, file))).map(Object.keys);
const twice = (names: string[]) => names.filter((name, position) => names.indexOf(name) !== position);

// Names are put together from looks, so that a search through the code alone does not find them.
test("docs/styles.txt tells where each style stands, and none stands twice", () => {
  const fromEntries = jest.spyOn(Object, "fromEntries");
  const lines = themes.flatMap((theme) => {
    const known = new Set(exportsOf(theme).flat());
    const wholeNames = (tables: string[][]) =>
      tables.filter((names) => names.every((name) => known.has(name))).flat();

    const folder = dirname(theme);
    const files = readdirSync(join(root, folder))
      .map((file) => `${folder}/${file}`)
      .filter((file) => file !== theme);
    const places = files.flatMap((file) => wholeNames(exportsOf(file)).map((name) => [name, file] as const));
    expect(twice(places.map(([name]) => name))).toEqual([]);
    // Of two styles of one name a finished table has only the last; what it was made from has both.
    const entries = fromEntries.mock.calls.map(([entries]) => Array.from(entries, ([name]) => String(name)));
    expect(twice(wholeNames(entries))).toEqual([]);
    return places.map((place) => place.join(" "));
  });
  const text = `${lines.sort().join("\n")}\n`;
  if (!process.env.CI) writeFileSync(list, text);
  expect(readFileSync(list, "utf8")).toBe(text);
});
