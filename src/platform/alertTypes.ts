export interface AlertButton {
  text: string;
  onPress?: () => void;
  /** The answer that leads on, drawn as such; without one it is the last. Android makes no difference. */
  isPreferred?: boolean;
}

export interface AlertOptions {
  /** false for a question that needs an answer; otherwise a tap beside the dialog closes it, as Cancel does. */
  cancelable?: boolean;
}

export interface AlertApi {
  /** Shows a dialog; without buttons it has one named "OK". */
  alert(title: string, message?: string, buttons?: AlertButton[], options?: AlertOptions): void;
}
