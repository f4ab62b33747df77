import { Text } from "react-native";
import { type FittedTextProps, MIN_SCALE } from "./fittedTextTypes";

/** A single line of text that shrinks to the available width. */
export const FittedText = (props: FittedTextProps) => (
  <Text numberOfLines={1} adjustsFontSizeToFit minimumFontScale={MIN_SCALE} {...props} />
);
