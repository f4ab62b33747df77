import type { ReactNode } from "react";
import type { StyleProp, TextStyle, ViewStyle } from "react-native";

export interface AlertButton {
  text: string;
  onPress?: () => void;
  /** The main button, which is highlighted except on Android. By default it is the last one. */
  isPreferred?: boolean;
}

interface AlertOptions {
  /** Whether a press outside the dialog or on the back button closes it. true by default. */
  cancelable?: boolean;
}

export interface AlertApi {
  /**
   * Shows a dialog. Without `buttons`, it has one button with the text "OK". Returns a function that closes the dialog.
   * Native dialogs cannot be closed by code: they stay open, but their buttons have no effect any more.
   */
  alert(title: string, message?: string, buttons?: AlertButton[], options?: AlertOptions): () => void;
}

/** Styles of the alerts in browsers. Phones use native dialogs. */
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
  /** The content below the alerts. */
  children: ReactNode;
}
