import { Dimensions } from "react-native";

/** Where what stays in view leaves little room for what scrolls: on small phones, and with large texts. No keyboard changes it. */
export const isLowScreen = () => {
  const { height, fontScale } = Dimensions.get("screen");
  return height / fontScale < 700;
};
