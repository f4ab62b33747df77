import type { NameIn } from "kit/look/styleTable";
import { CorvexClassicTheme } from "./classic/CorvexClassicTheme";

const themes = { classic: CorvexClassicTheme } as const;

type Table = typeof CorvexClassicTheme;
type ThemeName = keyof typeof themes;

export type StyleKey = keyof Table;

/** The names that have this element: what a widget takes as `look`. */
export type NameWith<Element extends string> = NameIn<Table, Element>;

/** Styles, element properties and pictures of the SDK's screens. A theme without a table gets the classic one. */
export class CustomStyle {
  readonly themeNames = Object.keys(themes) as ThemeName[];
  readonly selectedTheme: ThemeName;

  constructor({ themeName }: { themeName?: string } = {}) {
    this.selectedTheme = this.themeNames.find((name) => name === themeName) ?? "classic";
  }

  readonly getStyle = <Key extends keyof Table>(key: Key): Table[Key] => themes[this.selectedTheme][key];

  readonly getImage = this.getStyle;
}
