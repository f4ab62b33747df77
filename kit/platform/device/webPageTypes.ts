import type { StyleProp, ViewStyle } from "react-native";

export interface WebPageProps {
  url: string;
  style?: StyleProp<ViewStyle>;
  onLoadStart?: () => void;
  /** Called when the page is there and when it could not be loaded. */
  onLoadEnd?: () => void;
}
