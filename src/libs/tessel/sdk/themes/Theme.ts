import type { NameIn } from "kit/look/styleTable";
import { TesselClassicTheme } from "./classic/TesselClassicTheme";

const themes = { classic: TesselClassicTheme } as const;

type Table = typeof TesselClassicTheme;
type ThemeName = keyof typeof themes;

/** The prefixes of all styles that end in `Element`. Components with several styles take such a prefix as `look`. */
export type NameWith<Element extends string> = NameIn<Table, Element>;

/** The styles, component props and images of the SDK. An unknown theme name selects the classic theme. */
export class Theme {
  readonly themeTypes = Object.keys(themes) as ThemeName[];
  readonly theme: ThemeName;

  constructor(theme?: string) {
    this.theme = this.themeTypes.find((name) => name === theme) ?? "classic";
  }

  readonly getStyle = <Key extends keyof Table>(key: Key): Table[Key] => themes[this.theme][key];

  readonly getImage = this.getStyle;
}
