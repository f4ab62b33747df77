import type { AnnounceBackgroundMessages } from "./backgroundMessagesTypes";

/** Browsers run no code of a closed page. */
export const announceBackgroundMessages: AnnounceBackgroundMessages = () => {};
