import type { StyleProp, ViewStyle } from "react-native";

/** Renders the video of a call, without its sound. */
export interface StreamViewProps {
  stream: MediaStream;
  /** For the user's own front camera. */
  isMirrored?: boolean;
  /** Renders on top of another video. */
  isOnTop?: boolean;
  style?: StyleProp<ViewStyle>;
}
