import type { AnnounceBackgroundMessages } from "./backgroundMessagesTypes";

/** Browsers run nothing of a closed page. */
export const announceBackgroundMessages: AnnounceBackgroundMessages = () => {};
