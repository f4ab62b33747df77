/**
 * Holds the wording that Language.getText returns when the language is "en" or has no table of its
 * own. TextKey is derived from the keys here, so a new entry can be used at once, while removing
 * or renaming one breaks the type check wherever it is still asked for. The keys are grouped by
 * the part of the interface that shows them, and some wording is repeated on purpose of separate
 * keys, such as "and" in the list and in the details, so each place can be reworded alone.
 */
export const TesselEnglishTexts = {
  ALERT_TITLE_ERROR_TEXT: "Error",
  ALERT_OK_BUTTON_TITLE_TEXT: "Ok",
  LOADING_TEXT: "Loading...",
  LOADING_ERROR_TEXT: "Something went wrong. Please try again later.",
  TRY_AGAIN_BUTTON_TITLE_TEXT: "Try again",

  NEW_FEED_BUTTON_PLACEHOLDER_TEXT: "What is in your mind?",
  NEW_FEED_PLACEHOLDER_TEXT: "What is in your mind?",
  NEW_FEED_IMAGE_BUTTON_TITLE_TEXT: "Images",
  NEW_FEED_ADD_IMAGE_BUTTON_TITLE_TEXT: "Add more images",
  NEW_FEED_SHARE_BUTTON_TITLE_TEXT: "Share",
  NEW_FEED_CONTENT_EMPTY_ERROR_TEXT: "Feed content can't not be left blank",
  NEW_FEED_ERROR_TEXT: "New feed fail",
  NEW_FEED_GET_IMAGE_ERROR_TEXT: "Get image fail",

  FEEDS_LIST_EMPTY_TEXT: "No feed",
  FEEDS_LIST_ITEM_AND_TEXT: "and",
  FEEDS_LIST_ITEM_OTHER_TEXT: "other",
  LIKE_FEED_ERROR_TEXT: "Like feed fail",

  FEED_DETAILS_EMPTY_TEXT: "Not found",
  FEED_DETAILS_AND_TEXT: "and",
  FEED_DETAILS_OTHER_TEXT: "other",
  FEED_DETAILS_ADD_COMMENT_PLACEHOLDER_TEXT: "Write something here",
  NEW_COMMENT_EMPTY_ERROR_TEXT: "Comment text can't be left blank",
  NEW_COMMENT_ERROR_TEXT: "New comment fail",
  LIKE_COMMENT_ERROR_TEXT: "Like comment fail",

  // Accessibility labels of buttons that show only an icon.
  SPOKEN_LIKE_TEXT: "Like",
  SPOKEN_LIKED_TEXT: "Liked",
  SPOKEN_COMMENTS_TEXT: "Comments",
  SPOKEN_EMOJI_TEXT: "Emoji",
  SPOKEN_SEND_TEXT: "Send",
  SPOKEN_REMOVE_IMAGE_TEXT: "Remove image",
} as const;
