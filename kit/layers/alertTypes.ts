import type { ReactNode } from "react";
import type { StyleProp, TextStyle, ViewStyle } from "react-native";

export interface AlertButton {
  text: string;
  onPress?: () => void;
  /** The answer that leads on, drawn as such; without one it is the last. Android makes no difference. */
  isPreferred?: boolean;
}

interface AlertOptions {
  /** false for a question that needs an answer; otherwise a tap beside the dialog closes it, as Cancel does. */
  cancelable?: boolean;
}

export interface AlertApi {
  /**
   * Shows a dialog; without buttons it has one named "OK". Answers how to take it back: phones go on showing
   * theirs, but its buttons do nothing any more.
   */
  alert(title: string, message?: string, buttons?: AlertButton[], options?: AlertOptions): () => void;
}

/** What a browser's alert looks like; phones draw theirs themselves. */
export interface AlertStyles {
  backdrop: StyleProp<ViewStyle>;
  layer: StyleProp<ViewStyle>;
  dialog: StyleProp<ViewStyle>;
  title: StyleProp<TextStyle>;
  message: StyleProp<TextStyle>;
  buttons: StyleProp<ViewStyle>;
  button: StyleProp<ViewStyle>;
  mainButton: StyleProp<ViewStyle>;
  buttonText: StyleProp<TextStyle>;
  mainButtonText: StyleProp<TextStyle>;
}

export interface AlertHostProps {
  styles: AlertStyles;
  /** What an alert covers. */
  children: ReactNode;
}
