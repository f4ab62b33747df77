import { Text } from "react-native";
import { type FittedTextProps, smallestScale } from "./fittedTextTypes";

/** One line that shrinks to the width there is. */
export const FittedText = (props: FittedTextProps) => (
  <Text numberOfLines={1} adjustsFontSizeToFit minimumFontScale={smallestScale} {...props} />
);
