import { widestScreen } from "kit/look/tokens";
import { useWindowDimensions } from "react-native";

/** The width that screens have, in whatever window the application runs. */
export const useScreenWidth = () => Math.min(useWindowDimensions().width, widestScreen);
