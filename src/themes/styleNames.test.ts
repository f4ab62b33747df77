import { readdirSync, readFileSync, writeFileSync } from "node:fs";
import { dirname, join } from "node:path";

const root = join(__dirname, "../..");
const listFile = join(root, "docs/styles.txt");
const themes = [
  "src/themes/classic/ClassicThemeTable.ts",
  "corvex/sdk/ui/themes/classic/CorvexClassicTheme.ts",
  "src/libs/tessel/sdk/themes/classic/TesselClassicTheme.ts",
];

const getExportedNames = (file: string) => Object.values<object>(require(join(root, file))).map(Object.keys);
const findDuplicates = (names: string[]) =>
  names.filter((name, position) => names.indexOf(name) !== position);

// The tables compose many style names from parts, so a text search in the code does not find them. docs/styles.txt
// contains the whole names.
test("docs/styles.txt lists the file of each style, and no style is defined twice", () => {
  const fromEntries = jest.spyOn(Object, "fromEntries");
  const lines = themes.flatMap((theme) => {
    const themeNames = new Set(getExportedNames(theme).flat());
    const selectStyleNames = (tables: string[][]) =>
      tables.filter((names) => names.every((name) => themeNames.has(name))).flat();

    const folder = dirname(theme);
    const files = readdirSync(join(root, folder))
      .map((file) => `${folder}/${file}`)
      .filter((file) => file !== theme);
    const locations = files.flatMap((file) =>
      selectStyleNames(getExportedNames(file)).map((name) => [name, file] as const),
    );
    expect(findDuplicates(locations.map(([name]) => name))).toEqual([]);
    // If a table defines two styles with the same name, the finished table contains only the last one. So the search
    // for duplicates uses the entries that the table was created from.
    const entries = fromEntries.mock.calls.map(([entries]) => Array.from(entries, ([name]) => String(name)));
    expect(findDuplicates(selectStyleNames(entries))).toEqual([]);
    return locations.map((location) => location.join(" "));
  });
  const text = `${lines.sort().join("\n")}\n`;
  if (!process.env.CI) writeFileSync(listFile, text);
  expect(readFileSync(listFile, "utf8")).toBe(text);
});
