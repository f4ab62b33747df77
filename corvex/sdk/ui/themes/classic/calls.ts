/*
 * Builds the part of the classic theme that covers calls, the number pad and the call log. Small
 * constants and helpers at the top are spread into larger entries, and keys after a spread replace
 * those from it. The shared `call` table goes into both `VOICE_CALL` and `VIDEO_CALL_REQUEST`, so
 * a change there reaches both screens, except where `VOICE_CALL` sets its own button gap. The
 * bottom margin of -48 on the voice call time cancels the shared bottom padding of 48, so the two
 * numbers must change together. The result is spread into `CorvexClassicTheme`, whose keys
 * `CustomStyle.getStyle` looks up.
 */
import { onLight } from "kit/look/onLight";
import { styleTable } from "kit/look/styleTable";
import { colors, fonts, radius, space, truncatedLine, type } from "kit/look/tokens";
import type { TextStyle } from "react-native";
import { listRow } from "./shapes";

/**
 * The timing of the discs that spread out during a call. A larger `speed` makes a disc slower,
 * since it is the time for one step. With the defaults, growing from 120 points, the width of
 * `PULSE_IMAGE_STYLE`, to 300 takes 90 steps of 26 ms, which is 2340 ms or three times the
 * `duration` of 780. Changing one of these values therefore also changes how many discs overlap.
 */
export interface PulseSettings {
  color: string;
  /**
   * With the default of 5 and 780 ms between starts, the fifth disc starts 4 * 780 = 3120 ms after
   * the first.
   */
  numPulses: number;
  /** The diameter at which a disc has faded out completely. */
  maxDiameter: number;
  /**
   * A fraction from 0 to 1. The default of 0.46 lets the background show through even a disc at
   * its strongest.
   */
  maxOpacity: number;
  /** Milliseconds in which the diameter of a disc grows by two points. */
  speed: number;
  /** Milliseconds between the starts of two discs. */
  duration: number;
}

/**
 * Centres children on both axes, so it works the same in rows and columns. `as const` keeps the
 * literal type "center", which style types demand instead of a plain string.
 */
const centred = { alignItems: "center", justifyContent: "center" } as const;
/**
 * A circle, because the radius is half the side: `disc(64)` gets a radius of 32. An entry that
 * changes the size after spreading it must also set the radius. The keys of the number pad do so:
 * they take 80 as the width, then set a height of 72 and a radius of 36, which gives a slightly
 * wide shape with round ends.
 */
const disc = (size: number, backgroundColor: string = colors.text2) =>
  ({ ...centred, width: size, height: size, borderRadius: size / 2, backgroundColor }) as const;
/**
 * The tint replaces the colour of every opaque pixel, so a picture shows up as a plain silhouette.
 * An icon of 30 in a disc of 64 leaves 17 points on each side.
 */
const iconStyle = (size: number) => ({ width: size, height: size, tintColor: colors.surface }) as const;
/**
 * Spread after the `type` styles, so that its colour and alignment win over whatever those
 * contain.
 */
const onDark = { color: colors.surface, textAlign: "center" } as const;
/**
 * Digits of equal width keep a running call time from shifting sideways every second. Without the
 * annotation the array would be inferred as `string[]`, which is too wide for `fontVariant`.
 */
const tabular: Pick<TextStyle, "fontVariant"> = { fontVariant: ["tabular-nums"] };
/**
 * The transparency is in the background colour and not in `opacity`, which would fade the names
 * and buttons inside the bar too. About a third of the video behind it shines through.
 */
const translucentBar = { backgroundColor: "rgba(0, 0, 0, 0.64)" } as const;
/**
 * Also sets the width of the pad: 3 * 80 + 2 * 24 = 288, so three keys spread over a line leave
 * two gaps of 24. A new key size keeps those gaps, but the height of the keys is set separately.
 */
const keySize = 80;

/**
 * Swaps the usual roles of the two colours: `colors.text` becomes the background, and texts and
 * icons on it use `colors.surface`. The status bar of calls has the same background.
 */
const darkScreen = { backgroundColor: colors.text } as const;

/**
 * The active styles hold only what differs from the normal ones and rely on being applied on top
 * of them. Both are needed together: the normal icon has the colour of the active disc and would
 * vanish on it. The same object serves the audio, speaker and video buttons, before and during a
 * call.
 */
const toggleButton = {
  BLOCK_STYLE: disc(64),
  ACTIVE_STYLE: { backgroundColor: colors.surface },
  IMAGE_STYLE: iconStyle(30),
  IMAGE_ACTIVE_STYLE: { tintColor: colors.text },
} as const;
/**
 * Larger than the toggle buttons, 88 against 64 points. Next to an `endButton` with the gap of 112
 * from `VOICE_CALL`, the pair is 88 + 112 + 88 = 288 points wide.
 */
const answerButton = { BLOCK_STYLE: disc(88, colors.call), IMAGE_STYLE: iconStyle(40) } as const;
/**
 * Both rejects a call and ends it. The controls of a running video call define their own end
 * button with a disc of 80, so a change here does not reach them.
 */
const endButton = { BLOCK_STYLE: disc(88, colors.stop), IMAGE_STYLE: iconStyle(40) } as const;

/** The styles that the screens of voice calls and video calls share. */
const call = styleTable({
  BLOCK_STYLE: { flex: 1, alignItems: "center" },
  TOP_PART_BLOCK_STYLE: {
    alignSelf: "stretch",
    paddingTop: 20,
    // Leaves space for the call time, so that nothing moves when the call is answered.
    paddingBottom: 48,
    paddingHorizontal: space.screen,
  },
  TITLE_TEXT_STYLE: { ...type.body, ...onDark },
  FULLNAME_TEXT_STYLE: { ...type.balance, ...onDark },
  STATUS_MESSAGE_TEXT_STYLE: { ...type.title, ...onDark, marginTop: 4 },
  MIDDLE_PART_BLOCK_STYLE: { flex: 1, ...centred },
  PULSE_BLOCK_STYLE: {},
  PULSE_IMAGE_STYLE: { width: 120, height: 120, borderRadius: 60 },
  BOTTOM_PART_BLOCK_STYLE: { height: 180, marginBottom: 36 },
  BUTTONS_BLOCK_STYLE: { flexDirection: "row", ...centred, gap: 24 },
  // For the second row of buttons.
  BUTTONS_MARGIN_TOP_STYLE: { marginTop: 28 },
  BUTTONS_PADDING_BIGGER_STYLE: { gap: 88 },
  ANSWER_BUTTON: answerButton,
  REJECT_BUTTON: endButton,
  END_BUTTON: endButton,
  TOGGLE_AUDIO_BUTTON: toggleButton,
  TOGGLE_SPEAKER_BUTTON: toggleButton,
});

/** Voice calls, video calls, the number pad and the log of paid calls. */
export const callStyles = {
  ...styleTable({
    CALL_STATUS_BAR_PROPS_STYLE: { backgroundColor: colors.text, barStyle: "light-content" },

    VOICE_CALL_SCREEN_BLOCK_STYLE: darkScreen,
    VOICE_CALL: {
      ...call,
      PHONE_NUMBER_TEXT_STYLE: { ...type.title, ...onDark, ...tabular },
      CALL_TIME_BLOCK_STYLE: { marginTop: 4, marginBottom: -48 },
      CALL_TIME_TEXT_STYLE: { ...type.balance, ...onDark },
      BUTTONS_BLOCK_STYLE: { ...call.BUTTONS_BLOCK_STYLE, gap: 112 },
    },

    VIDEO_CALL_BLOCK_STYLE: darkScreen,
    VIDEO_CALL_REQUEST: styleTable({ ...call, TOGGLE_VIDEO_BUTTON: toggleButton }),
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
    VIDEO_CALL_ON_CALL_CONTROL: styleTable({
      BLOCK_STYLE: { position: "absolute", width: "100%", height: "100%" },
      HIDDEN_STYLE: { display: "none" },
      TOP_PART_BLOCK_STYLE: {
        ...translucentBar,
        flexDirection: "row",
        alignItems: "center",
        gap: 12,
        paddingVertical: 12,
        paddingHorizontal: space.screen,
      },
      TOP_PART_INFORMATION_BLOCK_STYLE: { flex: 1, flexDirection: "row", alignItems: "center", gap: 12 },
      AVATAR_BLOCK_STYLE: { width: 44, height: 44, borderRadius: 22 },
      TEXTS_BLOCK_STYLE: { flex: 1, minWidth: 0 },
      FULLNAME_TEXT_STYLE: { ...type.title, ...truncatedLine(20), color: colors.surface },
      CALL_TIME_TEXT_STYLE: { ...type.bodyBold, color: colors.surface },
      TOP_PART_BUTTONS_BLOCK_STYLE: {},
      SWITCH_CAMERA_BUTTON: { BLOCK_STYLE: disc(56), IMAGE_STYLE: iconStyle(28) },
      MIDDLE_PART_BLOCK_STYLE: { flex: 1 },
      BOTTOM_PART_BLOCK_STYLE: { ...translucentBar, paddingVertical: 20, paddingHorizontal: 24 },
      BUTTONS_BLOCK_STYLE: { flexDirection: "row", alignItems: "center", justifyContent: "space-between" },
      TOGGLE_AUDIO_BUTTON: toggleButton,
      TOGGLE_VIDEO_BUTTON: toggleButton,
      TOGGLE_SPEAKER_BUTTON: toggleButton,
      END_BUTTON: { BLOCK_STYLE: disc(80, colors.stop), IMAGE_STYLE: iconStyle(40) },
    }),

    PULSE_ANIMATE_WRAPPER_BLOCK_STYLE: centred,
    PULSE_ANIMATE_PULSE_STYLE: { position: "absolute" },
    PULSE_ANIMATE_IMAGE_BLOCK_STYLE: centred,
    TIMER_TEXT_STYLE: tabular,

    NUMBER_PAD_BLOCK_STYLE: {},
    NUMBER_PAD_CONTENT_BLOCK_STYLE: {
      flex: 1,
      justifyContent: "flex-end",
      alignItems: "center",
      paddingBottom: 24,
    },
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
      // As wide as the delete button on the right, so that the number is centred.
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
    NUMBER_PAD_TO_PHONE_NUMBER_CLEAR_BLOCK_STYLE: {},
    NUMBER_PAD_TO_PHONE_NUMBER_CLEAR_BUTTON_BLOCK_STYLE: { ...centred, width: 52, height: 52 },
    NUMBER_PAD_TO_PHONE_NUMBER_CLEAR_BUTTON_IMAGE_STYLE: { width: 28, height: 28 },
    NUMBER_PAD_BUTTONS_BLOCK_STYLE: { gap: 8, width: 3 * keySize + 2 * 24 },
    NUMBER_PAD_BUTTONS_LINE_BLOCK_STYLE: { flexDirection: "row", justifyContent: "space-between" },
    NUMBER_PAD_BUTTONS_LAST_LINE_BLOCK_STYLE: { alignItems: "center", marginTop: 8 },
    NUMBER_PAD_BUTTONS_ITEM_BLOCK_STYLE: {
      ...disc(keySize, colors.surface),
      height: 72,
      borderRadius: 36,
      borderWidth: 1,
      borderColor: colors.line,
    },
    NUMBER_PAD_BUTTONS_ITEM_NUMBER_TEXT_STYLE: { ...type.figure, color: colors.text },
    NUMBER_PAD_BUTTONS_ITEM_CHARACTER_TEXT_STYLE: { ...type.small, color: colors.text2 },
    NUMBER_PAD_BUTTONS_CALL_BUTTON_BLOCK_STYLE: disc(72, colors.call),
    NUMBER_PAD_BUTTONS_CALL_BUTTON_IMAGE_STYLE: iconStyle(32),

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

    CALL_LOGS_SEARCH_BLOCK_STYLE: {},
    CALL_LOGS_LIST_STYLE: { flex: 1 },
    CALL_LOGS_LIST_CONTAINER_STYLE: {},
    CALL_LOG_BLOCK_STYLE: listRow,
    CALL_LOG_TYPE_IMAGE_BLOCK_STYLE: { width: 24, height: 24, tintColor: colors.text2 },
    CALL_LOG_INFORMATION_BLOCK_STYLE: { flex: 1, minWidth: 0 },
    CALL_LOG_PHONE_NUMBER_TEXT_STYLE: { ...type.bodyBold, ...tabular, color: colors.text },
    CALL_LOG_CALL_STATUS_TEXT_STYLE: { ...type.small, color: colors.text2 },
    CALL_LOG_CALL_STATUS_ANSWERED_TEXT_STYLE: { ...fonts.bold, color: colors.online },
    CALL_LOG_CALL_STATUS_REJECTED_TEXT_STYLE: { ...fonts.bold, color: onLight(colors.accent) },
    CALL_LOG_CALL_STATUS_NOT_ANSWERED_TEXT_STYLE: {},
    CALL_LOG_CALL_TIME_BLOCK_STYLE: { alignItems: "flex-end" },
    CALL_LOG_FROM_NOW_TEXT_STYLE: {},
    CALL_LOG_CALL_DURATION_TEXT_STYLE: { ...type.smallBold, ...tabular, color: colors.text2 },
  }),
  // These override PULSE_ANIMATE_DEFAULT_SETTING for one screen.
  VOICE_CALL_PULSE_PROPS_STYLE: {},
  VIDEO_CALL_REQUEST_PULSE_PROPS_STYLE: {},
  PULSE_ANIMATE_DEFAULT_SETTING: {
    color: colors.call,
    numPulses: 5,
    maxDiameter: 300,
    maxOpacity: 0.46,
    speed: 26,
    duration: 780,
  } satisfies PulseSettings,
};
