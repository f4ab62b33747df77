import { maxScreenWidth } from "kit/look/tokens";
import { useWindowDimensions } from "react-native";

/** The width of the application's screens, which is limited on tablets and in browser windows. */
export const useScreenWidth = () => Math.min(useWindowDimensions().width, maxScreenWidth);
