import type { StyleProp, ViewStyle } from "react-native";

export interface Recorder {
  /** Resolves with the address of the file once the recording has stopped. */
  record: () => Promise<string>;
  stop: () => void;
}

export interface VideoRecorderProps {
  style?: StyleProp<ViewStyle>;
  /** Told when the camera shows the agent and can record. */
  onReady: (recorder: Recorder) => void;
  /** Told when there is no camera to use, by a `PermissionRefusedError` when the agent said no to it. */
  onError: (error: unknown) => void;
}
