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

// The tables compose many style names from parts, so a text search in the code does not find them.
test("docs/styles.txt lists the file of each style, and no style is defined twice", () => {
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
    // Of two styles with the same name, the finished table has only the last one. Its source entries have both.
    const entries = fromEntries.mock.calls.map(([entries]) => Array.from(entries, ([name]) => String(name)));
    expect(twice(wholeNames(entries))).toEqual([]);
    return places.map((place) => place.join(" "));
  });
  const text = `${lines.sort().join("\n")}\n`;
  if (!process.env.CI) writeFileSync(list, text);
  expect(readFileSync(list, "utf8")).toBe(text);
});
