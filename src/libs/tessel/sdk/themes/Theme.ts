import type { NameIn } from "kit/look/styleTable";
import { TesselClassicTheme } from "./classic/TesselClassicTheme";

const themes = { classic: TesselClassicTheme } as const;

type Table = typeof TesselClassicTheme;
type ThemeName = keyof typeof themes;

/** The names that have this element: what a part of a screen takes as `look`. */
export type NameWith<Element extends string> = NameIn<Table, Element>;

/** Styles, element properties and pictures. A theme without a table gets the classic one. */
export class Theme {
  readonly themeTypes = Object.keys(themes) as ThemeName[];
  readonly theme: ThemeName;

  constructor(theme?: string) {
    this.theme = this.themeTypes.find((name) => name === theme) ?? "classic";
  }

  readonly getStyle = <Key extends keyof Table>(key: Key): Table[Key] => themes[this.theme][key];

  readonly getImage = this.getStyle;
}
