/**
 * Shows a notification for each chat message that arrives in the background.
 *
 * @param title the title of these notifications
 */
export type AnnounceBackgroundMessages = (title: string) => void;
