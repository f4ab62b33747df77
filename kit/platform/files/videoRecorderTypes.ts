import type { StyleProp, ViewStyle } from "react-native";

export interface Recorder {
  /** Starts recording. Resolves with the URI of the file once the recording has stopped. */
  record: () => Promise<string>;
  stop: () => void;
}

export interface VideoRecorderProps {
  style?: StyleProp<ViewStyle>;
  /** Runs when the camera is ready to record. */
  onReady: (recorder: Recorder) => void;
  /** Runs when the camera cannot be used. Receives a `PermissionRefusedError` if the user has denied a permission. */
  onError: (error: unknown) => void;
}
