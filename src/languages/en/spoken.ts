/** What buttons without a text do, for screen readers. */
export const spoken = {
  SPOKEN_BACK_TEXT: "Back",
  SPOKEN_CLOSE_TEXT: "Close",
  SPOKEN_PLAY_TEXT: "Play",
  SPOKEN_PAUSE_TEXT: "Pause",
  SPOKEN_SEARCH_TEXT: "Search",
  SPOKEN_FILTER_TEXT: "Filter",
  SPOKEN_MORE_TEXT: "More options",
  SPOKEN_ADD_TEXT: "Add",
  SPOKEN_REMOVE_TEXT: "Remove",
  SPOKEN_SHOW_PASSWORD_TEXT: "Show password",
  SPOKEN_HIDE_PASSWORD_TEXT: "Hide password",
  SPOKEN_PROFILE_TEXT: "Your account",
  SPOKEN_QUESTIONS_TEXT: "Questions and answers",
  SPOKEN_DATE_TEXT: "Date",
  SPOKEN_TIME_TEXT: "Time",
};
