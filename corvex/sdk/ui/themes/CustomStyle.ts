import type { NameIn } from "kit/look/styleTable";
import { CorvexClassicTheme } from "./classic/CorvexClassicTheme";

const themes = { classic: CorvexClassicTheme } as const;

type Table = typeof CorvexClassicTheme;
type ThemeName = keyof typeof themes;

export type StyleKey = keyof Table;

/**
 * The prefixes of all style names that end in `Element`, such as `VOICE_CALL` for "PULSE_IMAGE_STYLE". A widget receives
 * the prefix of its styles as `look`.
 */
export type NameWith<Element extends string> = NameIn<Table, Element>;

/** The styles, element props and pictures of the SDK's screens. Unknown theme names fall back to classic. */
export class CustomStyle {
  readonly themeNames = Object.keys(themes) as ThemeName[];
  readonly selectedTheme: ThemeName;

  constructor({ themeName }: { themeName?: string } = {}) {
    this.selectedTheme = this.themeNames.find((name) => name === themeName) ?? "classic";
  }

  readonly getStyle = <Key extends keyof Table>(key: Key): Table[Key] => themes[this.selectedTheme][key];

  readonly getImage = this.getStyle;
}
