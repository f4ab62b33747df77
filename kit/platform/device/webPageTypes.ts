import type { StyleProp, ViewStyle } from "react-native";

export interface WebPageProps {
  url: string;
  style?: StyleProp<ViewStyle>;
  onLoadStart?: () => void;
  /** Runs when the page has loaded or failed to load. */
  onLoadEnd?: () => void;
}
