import { styleTable } from "kit/look/styleTable";
import { colors, cutLine, fonts, radius, space, type } from "kit/look/tokens";
import type { TextStyle } from "react-native";
import { listRow } from "./shapes";

export interface PulseSettings {
  color: string;
  numPulses: number;
  /** Side of the square in which the discs grow. */
  maxDiameter: number;
  maxOpacity: number;
  /** Milliseconds in which a disc grows by two points. */
  speed: number;
  /** Milliseconds between the starts of two discs. */
  duration: number;
}

const centred = { alignItems: "center", justifyContent: "center" } as const;
const disc = (size: number, backgroundColor: string = colors.text2) =>
  ({ ...centred, width: size, height: size, borderRadius: size / 2, backgroundColor }) as const;
const picture = (size: number) => ({ width: size, height: size, tintColor: colors.surface }) as const;
const onInk = { color: colors.surface, textAlign: "center" } as const;
const tabular: Pick<TextStyle, "fontVariant"> = { fontVariant: ["tabular-nums"] };
const veil = { backgroundColor: "rgba(0, 0, 0, 0.64)" } as const;
const key = 80;

/** Calls by voice and video, the number pad and the log of paid calls. */
export const callStyles = {
  ...styleTable({
    VOICE_CALL_SCREEN_BLOCK_STYLE: { backgroundColor: colors.text },
    VOICE_CALL_BLOCK_STYLE: { flex: 1, alignItems: "center" },
    VOICE_CALL_TOP_PART_BLOCK_STYLE: {
      alignSelf: "stretch",
      paddingTop: 20,
      paddingHorizontal: space.screen,
    },
    VOICE_CALL_TITLE_TEXT_STYLE: { ...type.body, ...onInk },
    VOICE_CALL_FULLNAME_TEXT_STYLE: { ...type.balance, ...onInk },
    VOICE_CALL_PHONE_NUMBER_TEXT_STYLE: { ...type.title, ...onInk, ...tabular },
    VOICE_CALL_STATUS_MESSAGE_TEXT_STYLE: { ...type.title, ...onInk, marginTop: 4 },
    // Keeps its height without a time, so that nothing moves when the call is answered.
    VOICE_CALL_CALL_TIME_BLOCK_STYLE: { minHeight: 44, marginTop: 4 },
    VOICE_CALL_CALL_TIME_TEXT_STYLE: { ...type.balance, ...onInk },
    VOICE_CALL_MIDDLE_PART_BLOCK_STYLE: { flex: 1, ...centred },
    VOICE_CALL_PULSE_IMAGE_STYLE: { width: 120, height: 120, borderRadius: 60 },
    VOICE_CALL_BOTTOM_PART_BLOCK_STYLE: { height: 180, gap: 28, marginBottom: 36 },
    VOICE_CALL_BUTTONS_BLOCK_STYLE: { flexDirection: "row", ...centred, gap: 112 },
    VOICE_CALL_BUTTONS_CLOSE_STYLE: { gap: 24 },
    VOICE_CALL_MAIN_BUTTONS_BLOCK_STYLE: { flexDirection: "row", ...centred, gap: 88 },
    VOICE_CALL_TOGGLE_BUTTON_BLOCK_STYLE: disc(64),
    VOICE_CALL_TOGGLE_BUTTON_ACTIVE_STYLE: { backgroundColor: colors.surface },
    VOICE_CALL_TOGGLE_BUTTON_IMAGE_STYLE: picture(30),
    VOICE_CALL_TOGGLE_BUTTON_IMAGE_ACTIVE_STYLE: { tintColor: colors.text },
    VOICE_CALL_ANSWER_BUTTON_BLOCK_STYLE: disc(88, colors.call),
    VOICE_CALL_REJECT_BUTTON_BLOCK_STYLE: disc(88, colors.stop),
    VOICE_CALL_END_BUTTON_BLOCK_STYLE: disc(88, colors.stop),
    VOICE_CALL_MAIN_BUTTON_IMAGE_STYLE: picture(40),

    VIDEO_CALL_ON_CALL_BLOCK_STYLE: { flex: 1, overflow: "hidden" },
    VIDEO_CALL_ON_CALL_REMOTE_VIDEO_BLOCK_STYLE: { position: "absolute", width: "100%", height: "100%" },
    VIDEO_CALL_ON_CALL_LOCAL_VIDEO_BLOCK_STYLE: {
      position: "absolute",
      top: 108,
      right: space.screen,
      width: 112,
      height: 148,
      borderWidth: 2,
      borderColor: colors.surface,
      borderRadius: radius.card,
      overflow: "hidden",
      backgroundColor: colors.text2,
    },
    VIDEO_CALL_ON_CALL_CONTROL_BLOCK_STYLE: {
      position: "absolute",
      width: "100%",
      height: "100%",
      justifyContent: "space-between",
    },
    VIDEO_CALL_ON_CALL_CONTROL_TOP_PART_BLOCK_STYLE: {
      ...veil,
      flexDirection: "row",
      alignItems: "center",
      gap: 12,
      paddingVertical: 12,
      paddingHorizontal: space.screen,
    },
    VIDEO_CALL_ON_CALL_CONTROL_AVATAR_IMAGE_STYLE: { width: 44, height: 44, borderRadius: 22 },
    VIDEO_CALL_ON_CALL_CONTROL_TEXTS_BLOCK_STYLE: { flex: 1, minWidth: 0 },
    VIDEO_CALL_ON_CALL_CONTROL_FULLNAME_TEXT_STYLE: { ...type.title, ...cutLine(20), color: colors.surface },
    VIDEO_CALL_ON_CALL_CONTROL_CALL_TIME_TEXT_STYLE: { ...type.bodyBold, color: colors.surface },
    VIDEO_CALL_ON_CALL_CONTROL_SWITCH_CAMERA_BUTTON_BLOCK_STYLE: disc(56),
    VIDEO_CALL_ON_CALL_CONTROL_SWITCH_CAMERA_BUTTON_IMAGE_STYLE: picture(28),
    VIDEO_CALL_ON_CALL_CONTROL_BOTTOM_PART_BLOCK_STYLE: {
      ...veil,
      flexDirection: "row",
      alignItems: "center",
      justifyContent: "space-between",
      paddingVertical: 20,
      paddingHorizontal: 24,
    },
    VIDEO_CALL_ON_CALL_CONTROL_END_BUTTON_BLOCK_STYLE: disc(80, colors.stop),

    PULSE_ANIMATE_WRAPPER_BLOCK_STYLE: centred,
    PULSE_ANIMATE_PULSE_STYLE: { position: "absolute" },
    PULSE_ANIMATE_IMAGE_BLOCK_STYLE: centred,
    TIMER_TEXT_STYLE: tabular,

    NUMBER_PAD_BLOCK_STYLE: { flex: 1, justifyContent: "flex-end", alignItems: "center", paddingBottom: 24 },
    NUMBER_PAD_CALL_FROM_BLOCK_STYLE: {
      flexDirection: "row",
      alignItems: "center",
      gap: 8,
      minHeight: 48,
      paddingHorizontal: space.screen,
    },
    NUMBER_PAD_CALL_FROM_TITLE_TEXT_STYLE: { ...type.secondary, color: colors.text2 },
    NUMBER_PAD_CALL_FROM_PHONE_NUMBER_TEXT_STYLE: {
      ...type.bodyBold,
      ...tabular,
      color: colors.text,
      textDecorationLine: "underline",
    },
    NUMBER_PAD_TO_PHONE_NUMBER_BLOCK_STYLE: {
      flexDirection: "row",
      alignItems: "center",
      alignSelf: "stretch",
      height: 72,
      // As wide as the delete key, so that the number stands in the middle.
      paddingLeft: 56,
      paddingRight: 4,
    },
    NUMBER_PAD_TO_PHONE_NUMBER_TEXT_BLOCK_STYLE: { flex: 1, minWidth: 0 },
    NUMBER_PAD_TO_PHONE_NUMBER_TEXT_STYLE: {
      ...type.figure,
      ...tabular,
      textAlign: "center",
      color: colors.text,
    },
    NUMBER_PAD_TO_PHONE_NUMBER_TEXT_MEDIUM_STYLE: type.callTitle,
    NUMBER_PAD_TO_PHONE_NUMBER_TEXT_BIG_STYLE: { ...fonts.extraBold, fontSize: 38, lineHeight: 48 },
    NUMBER_PAD_TO_PHONE_NUMBER_CLEAR_BUTTON_BLOCK_STYLE: { ...centred, width: 52, height: 52 },
    NUMBER_PAD_TO_PHONE_NUMBER_CLEAR_BUTTON_IMAGE_STYLE: { width: 28, height: 28 },
    NUMBER_PAD_BUTTONS_BLOCK_STYLE: {
      flexDirection: "row",
      flexWrap: "wrap",
      justifyContent: "space-between",
      rowGap: 8,
      width: 3 * key + 2 * 24,
    },
    NUMBER_PAD_BUTTONS_ITEM_BLOCK_STYLE: {
      ...disc(key, colors.surface),
      height: 72,
      borderRadius: 36,
      borderWidth: 1,
      borderColor: colors.line,
    },
    NUMBER_PAD_BUTTONS_ITEM_NUMBER_TEXT_STYLE: { ...type.figure, color: colors.text },
    NUMBER_PAD_BUTTONS_ITEM_CHARACTER_TEXT_STYLE: { ...type.small, color: colors.text2 },
    NUMBER_PAD_BUTTONS_CALL_BUTTON_BLOCK_STYLE: { ...disc(72, colors.call), marginTop: 16 },
    NUMBER_PAD_BUTTONS_CALL_BUTTON_IMAGE_STYLE: picture(32),

    SELECT_PHONE_NUMBER_SCREEN_BLOCK_STYLE: { backgroundColor: colors.backdrop },
    SELECT_PHONE_NUMBER_BLOCK_STYLE: { flex: 1, justifyContent: "center", padding: 24 },
    SELECT_PHONE_NUMBER_CONTENT_BLOCK_STYLE: {
      flexShrink: 1,
      borderRadius: radius.card,
      overflow: "hidden",
      backgroundColor: colors.surface,
    },
    SELECT_PHONE_NUMBER_ITEM_BLOCK_STYLE: {
      ...centred,
      minHeight: 56,
      padding: 12,
      borderBottomWidth: 1,
      borderBottomColor: colors.line,
    },
    SELECT_PHONE_NUMBER_ITEM_TEXT_STYLE: { ...type.bodyBold, ...tabular, color: colors.text },
    SELECT_PHONE_NUMBER_CANCEL_BUTTON_BLOCK_STYLE: { ...centred, minHeight: 56, padding: 12 },
    SELECT_PHONE_NUMBER_CANCEL_BUTTON_TITLE_STYLE: { ...type.bodyBold, color: colors.text2 },

    CALL_LOGS_LIST_STYLE: { flex: 1 },
    CALL_LOG_BLOCK_STYLE: listRow,
    CALL_LOG_TYPE_IMAGE_STYLE: { width: 24, height: 24, tintColor: colors.text2 },
    CALL_LOG_INFORMATION_BLOCK_STYLE: { flex: 1, minWidth: 0 },
    CALL_LOG_PHONE_NUMBER_TEXT_STYLE: { ...type.bodyBold, ...tabular, color: colors.text },
    CALL_LOG_CALL_STATUS_ANSWERED_TEXT_STYLE: { ...type.smallBold, color: colors.present },
    CALL_LOG_CALL_STATUS_REJECTED_TEXT_STYLE: { ...type.smallBold, color: colors.accent },
    CALL_LOG_CALL_STATUS_NOT_ANSWERED_TEXT_STYLE: { ...type.small, color: colors.text2 },
    CALL_LOG_CALL_TIME_BLOCK_STYLE: { alignItems: "flex-end" },
    CALL_LOG_CALL_DURATION_TEXT_STYLE: { ...type.smallBold, ...tabular, color: colors.text2 },
  }),
  VOICE_CALL_STATUS_BAR_PROPS_STYLE: { backgroundColor: colors.text, barStyle: "light-content" } as const,
  PULSE_ANIMATE_DEFAULT_SETTING: {
    color: colors.call,
    numPulses: 5,
    maxDiameter: 300,
    maxOpacity: 0.46,
    speed: 26,
    duration: 780,
  } satisfies PulseSettings,
};
