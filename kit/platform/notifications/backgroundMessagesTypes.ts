/**
 * Shows a notification for each chat message that arrives in the background.
 *
 * @param title the title of these notifications
 */
export type NotifyOfBackgroundMessages = (title: string) => void;
