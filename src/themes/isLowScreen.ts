import { Dimensions } from "react-native";

/**
 * Whether fixed content leaves little room for scrolling: on small phones or with large text. Does not depend on the
 * keyboard.
 */
export const isLowScreen = () => {
  const { height, fontScale } = Dimensions.get("screen");
  return height / fontScale < 700;
};
