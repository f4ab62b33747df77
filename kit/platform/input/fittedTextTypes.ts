import type { TextProps } from "react-native";

export interface FittedTextProps extends Pick<TextProps, "style" | "maxFontSizeMultiplier" | "onLayout"> {
  children: string;
}

/** The smallest scale of the font. Text that is still too long is cut off. */
export const MIN_SCALE = 0.55;
