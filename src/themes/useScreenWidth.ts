import { useWindowDimensions } from "react-native";
import { widestScreen } from "./classic/tokens";

/** The width that screens have, in whatever window the application runs. */
export const useScreenWidth = () => Math.min(useWindowDimensions().width, widestScreen);
