import { existsSync, readFileSync } from "node:fs";
import { dirname, join } from "node:path";
import { beforeLogin as texts } from "./languages/vn/beforeLogin";
import { beforeLogin as styles } from "./themes/classic/beforeLogin";

/** The file and what it imports at once, without what it loads on demand. */
function readWithImports(file: string, read = new Map<string, string>()) {
  const path = [".ts", ".tsx"].map((ending) => file + ending).find(existsSync);
  // It lists the texts of every screen that offers languages; each takes its own.
  if (!path || read.has(path) || path.endsWith("languageSheetTexts.ts")) return read;
  const code = readFileSync(path, "utf8");
  read.set(path, code);
  for (const [, imported = ""] of code.matchAll(/^(?:import(?! type)|} from|export .* from).*"(\..*)";$/gm)) {
    readWithImports(join(dirname(path), imported), read);
  }
  return read;
}

// Types cannot tell: to them, the tables are whole from the start.
test("what draws before the login finds its texts and styles", () => {
  const screens = [
    "AuthenticationMainScreen",
    "AuthenticationByAccountScreen",
    "AuthenticationRegisterScreen",
  ];
  const files = [
    ...readWithImports(join(__dirname, "AppRoot")),
    ...screens.flatMap((name) => [...readWithImports(join(__dirname, "screens/authentication", name))]),
  ];
  const used = (table: string) =>
    files.flatMap(([path, code]) =>
      Array.from(code.matchAll(new RegExp(`\\b${table}\\.([A-Z][A-Z\\d_]+)\\b`, "g")), ([, key = ""]) => ({
        path,
        key,
      })),
    );

  expect(used("texts").length).toBeGreaterThan(50);
  expect(used("texts").filter(({ key }) => !(key in texts))).toEqual([]);
  expect(used("theme").length).toBeGreaterThan(50);
  expect(used("theme").filter(({ key }) => !(key in styles))).toEqual([]);
});
