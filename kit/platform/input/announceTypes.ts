/** Has a screen reader say a text, wherever its agent is. */
export type Announce = (text: string) => void;
