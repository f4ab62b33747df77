export interface AlertButton {
  text: string;
  onPress?: () => void;
}

export interface AlertApi {
  /** Shows a dialog that only its buttons close; without buttons it has one named "OK". */
  alert(title: string, message?: string, buttons?: AlertButton[]): void;
}
