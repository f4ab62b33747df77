import type { TextProps } from "react-native";

export interface FittedTextProps extends Pick<TextProps, "style" | "maxFontSizeMultiplier" | "onLayout"> {
  children: string;
}

/** How small a text may become before its end is cut off. */
export const smallestScale = 0.55;
