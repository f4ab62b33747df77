import type { StyleProp, ViewStyle } from "react-native";

/** Shows the picture of a call. Its sound is played elsewhere. */
export interface StreamViewProps {
  stream: MediaStream;
  /** As people see themselves. */
  isMirrored?: boolean;
  /** Lies above another picture. */
  isOnTop?: boolean;
  style?: StyleProp<ViewStyle>;
}
