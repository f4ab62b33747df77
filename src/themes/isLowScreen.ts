import { Dimensions } from "react-native";

/** A small phone, on which what stays in view leaves little room for what scrolls. No keyboard changes it. */
export const isLowScreen = () => Dimensions.get("screen").height < 700;
