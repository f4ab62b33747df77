/** What buttons do that show only a picture, for who cannot see it. */
export const CorvexSpokenTexts = {
  SPOKEN_BACK_TEXT: "Back",
  SPOKEN_CLOSE_TEXT: "Close",
  SPOKEN_CLEAR_SEARCH_TEXT: "Clear search",
  SPOKEN_RECONNECT_TEXT: "Reconnect",
} as const;
