import type { NotifyOfBackgroundMessages } from "./backgroundMessagesTypes";

/** Browsers run no code of a closed page. */
export const notifyOfBackgroundMessages: NotifyOfBackgroundMessages = () => {};
