/** Browsers run nothing of a closed page. */
export const announceBackgroundMessages = (_title: string) => {};
