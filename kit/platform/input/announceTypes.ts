/** Announces a text with the screen reader, wherever its focus is. */
export type Announce = (text: string) => void;
