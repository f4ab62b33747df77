import { imagesForScreen } from "kit/platform/device/imagesForScreen";
import type { ImageSourcePropType } from "react-native";

const files = {
  // Start and brand
  IMAGE_LOGO: require("../../static/images/classic/logo.png"),
  IMAGE_TIME_LEFT: require("../../static/images/classic/time_left.png"),
  IMAGE_INTRODUCTION_1: require("../../static/images/classic/introduction_1.jpg"),
  IMAGE_INTRODUCTION_2: require("../../static/images/classic/introduction_2.jpg"),
  IMAGE_INTRODUCTION_3: require("../../static/images/classic/introduction_3.jpg"),
  IMAGE_INTRODUCTION_4: require("../../static/images/classic/introduction_4.jpg"),
  IMAGE_EYE_SPLASH: require("../../static/images/classic/eye_splash.png"),
  IMAGE_EYE_SPLASH_BLUR: require("../../static/images/classic/eye_splash_blur.png"),

  // People
  IMAGE_AVATAR: require("../../static/images/classic/avatar.png"),
  IMAGE_CONTACT_AVATAR: require("../../static/images/classic/contact_avatar.png"),

  // KYC application
  IMAGE_PLUS_WHITE: require("../../static/images/classic/plus_white.png"),
  IMAGE_TRIANGLE_DOWN: require("../../static/images/classic/triangle_down.png"),
  IMAGE_PLAY_RED: require("../../static/images/classic/play_red.png"),
  IMAGE_DOUBLE_ANGLES_UP: require("../../static/images/classic/double_angles_up.png"),
  IMAGE_DOUBLE_ANGLES_DOWN: require("../../static/images/classic/double_angles_down.png"),
  IMAGE_PLAY_WHITE: require("../../static/images/classic/play_white.png"),
  IMAGE_STOP_WHITE: require("../../static/images/classic/stop_white.png"),
  IMAGE_PAUSE_WHITE: require("../../static/images/classic/pause_white.png"),
  IMAGE_TICK_WHITE: require("../../static/images/classic/tick_white.png"),
  IMAGE_CANCEL_WHITE: require("../../static/images/classic/cancel_white.png"),

  // Tabs
  IMAGE_TAB_ICON_HOME_ON: require("../../static/images/classic/tab_icon_home_on.png"),
  IMAGE_TAB_ICON_HOME_OFF: require("../../static/images/classic/tab_icon_home_off.png"),
  IMAGE_TAB_ICON_MESSAGE_ON: require("../../static/images/classic/tab_icon_message_on.png"),
  IMAGE_TAB_ICON_MESSAGE_OFF: require("../../static/images/classic/tab_icon_message_off.png"),
  IMAGE_TAB_ICON_JOB_ON: require("../../static/images/classic/tab_icon_job_on.png"),
  IMAGE_TAB_ICON_JOB_OFF: require("../../static/images/classic/tab_icon_job_off.png"),
  IMAGE_TAB_ICON_TEAM_ON: require("../../static/images/classic/tab_icon_team_on.png"),
  IMAGE_TAB_ICON_TEAM_OFF: require("../../static/images/classic/tab_icon_team_off.png"),
  IMAGE_TAB_ICON_MORE_ON: require("../../static/images/classic/tab_icon_more_on.png"),
  IMAGE_TAB_ICON_MORE_OFF: require("../../static/images/classic/tab_icon_more_off.png"),

  // Home and jobs
  IMAGE_HOME_BALANCE_BACKGROUND: require("../../static/images/classic/balance_background.png"),
  IMAGE_RED_RIGHT_ARROW: require("../../static/images/classic/red_right_arrow.png"),
  IMAGE_EXPLORE: require("../../static/images/classic/explore.png"),
  IMAGE_SUITCASE: require("../../static/images/classic/suitcase.png"),
  IMAGE_MORE: require("../../static/images/classic/more.png"),
  IMAGE_CIRCLE_ARROW_UP: require("../../static/images/classic/circle_arrow_up.png"),
  IMAGE_CIRCLE_ARROW_DOWN: require("../../static/images/classic/circle_arrow_down.png"),
  IMAGE_ICON_TELESALES_BLACK: require("../../static/images/classic/ic_telesales_black.png"),
  IMAGE_FILTER: require("../../static/images/classic/filter.png"),

  // Navigation and search
  IMAGE_ICON_BACK: require("../../static/images/classic/ic_back_menu.png"),
  IMAGE_ICON_ARROW_RIGHT: require("../../static/images/classic/ic_arrow_right.png"),
  IMAGE_CLOSE: require("../../static/images/classic/close.png"),
  IMAGE_CLOSE_WHITE: require("../../static/images/classic/close_white.png"),
  IMAGE_SEARCH: require("../../static/images/classic/search.png"),

  // Media
  IMAGE_PLAY: require("../../static/images/classic/play.png"),
  IMAGE_PAUSE: require("../../static/images/classic/pause.png"),

  // Job call and call result
  IMAGE_QUESTION_MARK: require("../../static/images/classic/question_mark.png"),
  IMAGE_ANGLE_DOWN: require("../../static/images/classic/angle_down.png"),
  IMAGE_ANGLE_RIGHT: require("../../static/images/classic/angle_right.png"),
  IMAGE_PLUS_BLUE: require("../../static/images/classic/plus_blue.png"),
  IMAGE_MINUS_BLUE: require("../../static/images/classic/minus_blue.png"),

  // Wallet and transactions
  IMAGE_PLUS: require("../../static/images/classic/plus.png"),
  IMAGE_BANK: require("../../static/images/classic/bank.png"),
  IMAGE_COIN: require("../../static/images/classic/coin.png"),
  IMAGE_PROCESS_STATUS: require("../../static/images/classic/process_status.png"),
  IMAGE_CONTRACT: require("../../static/images/classic/contract.png"),
  IMAGE_IDENTITY_CARD: require("../../static/images/classic/identity_card.png"),
  IMAGE_CONTACT: require("../../static/images/classic/contact.png"),
  IMAGE_CALENDAR: require("../../static/images/classic/calendar.png"),
  IMAGE_LEVEL_UP: require("../../static/images/classic/level_up.png"),
  IMAGE_EVELOPE: require("../../static/images/classic/evelope.png"),

  // Notifications
  IMAGE_BELL: require("../../static/images/classic/bell.png"),
  IMAGE_BELL_GREEN: require("../../static/images/classic/bell_green.png"),
  IMAGE_BELL_RED: require("../../static/images/classic/bell_red.png"),
  IMAGE_BELL_YELLOW: require("../../static/images/classic/bell_yellow.png"),
  IMAGE_BOX_CHECKED: require("../../static/images/classic/box_checked.png"),
  IMAGE_CIRCLE_I: require("../../static/images/classic/circle_i.png"),

  // Team and profile
  IMAGE_CAMERA: require("../../static/images/classic/camera.png"),
  IMAGE_PENCIL: require("../../static/images/classic/pencil.png"),
  IMAGE_QUESTION_MARK_DARK: require("../../static/images/classic/question_mark_dark.png"),

  // Call center
  IMAGE_KEY_PAD: require("../../static/images/classic/key_pad.png"),
  IMAGE_BACKSPACE: require("../../static/images/classic/backspace.png"),
  IMAGE_MISSED_CALL: require("../../static/images/classic/missed_call.png"),
  IMAGE_CALL_IN_GREEN: require("../../static/images/classic/call_in_green.png"),
  IMAGE_CALL_IN_RED: require("../../static/images/classic/call_in_red.png"),
  IMAGE_CALL_IN_YELLOW: require("../../static/images/classic/call_in_yellow.png"),
  IMAGE_CALL_OUT_GREEN: require("../../static/images/classic/call_out_green.png"),
  IMAGE_CALL_OUT_RED: require("../../static/images/classic/call_out_red.png"),
  IMAGE_CALL_OUT_YELLOW: require("../../static/images/classic/call_out_yellow.png"),
  IMAGE_CONVERSATION: require("../../static/images/classic/conversation.png"),
  IMAGE_PORTFOLIO: require("../../static/images/classic/portfolio.png"),
  IMAGE_ALARM: require("../../static/images/classic/alarm.png"),
  IMAGE_HOUR_GLASS: require("../../static/images/classic/hour_glass.png"),
};

export const images: Record<keyof typeof files, ImageSourcePropType> = imagesForScreen(files);
