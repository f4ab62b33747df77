/** @param title of the notices that announce a message */
export type AnnounceBackgroundMessages = (title: string) => void;
