import { TesselClassicTheme } from "./classic/TesselClassicTheme";

const themes = { classic: TesselClassicTheme } as const;

type Table = typeof TesselClassicTheme;
type ThemeName = keyof typeof themes;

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
