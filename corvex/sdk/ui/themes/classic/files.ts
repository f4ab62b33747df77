/*
 * Styles a panel that shows either a grid of attachment options or the controls of a recorder.
 * Three options of 33.33% fill a line, since their sum of 99.99% stays just below the full width.
 * The padding of 48 on the right keeps the grid clear of the close button, which is 48 wide and
 * lies on top of that edge. The recorder's styles form a nested group, where the recording and
 * waiting entries change just the colour or the opacity of the main button.
 */
import { styleTable } from "kit/look/styleTable";
import { colors, space, type } from "kit/look/tokens";

/**
 * Centres on both axes, so it works for a row as well as for a column.
 */
const centered = { alignItems: "center", justifyContent: "center" } as const;
/**
 * The normal and the big entry share this object, so the icon has one size in both.
 */
const mainImage = { width: 36, height: 36, tintColor: colors.surface } as const;
/**
 * Confirm spreads this and sets its own background afterwards; in the reverse order the cancel
 * colour would win.
 */
const sideButton = {
  ...centered,
  width: 56,
  height: 56,
  borderRadius: 28,
  backgroundColor: colors.cancel,
} as const;
/**
 * Shared by cancel and confirm, so their symbols match in size and colour.
 */
const sideText = { ...type.figure, color: colors.text } as const;

/** The panel below the chat input, with the buttons to attach files and with the voice recorder. */
export const fileStyles = styleTable({
  CHAT_INPUT_FILE_BOX_BLOCK_STYLE: {
    backgroundColor: colors.surface,
    borderTopWidth: 1,
    borderTopColor: colors.line,
  },
  CHAT_INPUT_FILE_BOX_CONTENT_BLOCK_STYLE: {},
  CHAT_INPUT_FILE_BOX_OPTIONS_BLOCK_STYLE: {
    flexDirection: "row",
    flexWrap: "wrap",
    rowGap: 12,
    paddingVertical: space.screen,
    paddingLeft: space.screen,
    paddingRight: 48,
  },
  CHAT_INPUT_FILE_BOX_OPTION_BUTTON_BLOCK_STYLE: { width: "33.33%", alignItems: "center", gap: 4 },
  CHAT_INPUT_FILE_BOX_OPTION_IMAGE_BLOCK_STYLE: {
    ...centered,
    width: 60,
    height: 60,
    borderRadius: 30,
    borderWidth: 1,
    borderColor: colors.line,
    backgroundColor: colors.background,
  },
  CHAT_INPUT_FILE_BOX_OPTION_IMAGE_STYLE: { width: 28, height: 28, tintColor: colors.text },
  CHAT_INPUT_FILE_BOX_OPTION_TEXT_BLOCK_STYLE: { ...type.secondaryBold, color: colors.text },
  CHAT_INPUT_FILE_BOX_CLOSE_BUTTON_BLOCK_STYLE: {
    ...centered,
    position: "absolute",
    top: 4,
    right: 0,
    width: 48,
    height: 48,
  },
  CHAT_INPUT_FILE_BOX_CLOSE_BUTTON_TEXT_STYLE: { ...type.figure, color: colors.text2 },

  CHAT_INPUT_FILE_BOX_AUDIO_RECORDING: {
    BLOCK_STYLE: { alignItems: "center", gap: 12, paddingTop: 20, paddingBottom: 24 },
    TIME_BLOCK_STYLE: {},
    TIME_TEXT_STYLE: { ...type.title, fontVariant: ["tabular-nums"], color: colors.text },
    CONTROL_BLOCK_STYLE: { flexDirection: "row", alignItems: "center", gap: 28 },
    CONTROL_MAIN_BUTTON_STYLE: {
      ...centered,
      width: 84,
      height: 84,
      borderRadius: 42,
      backgroundColor: colors.text,
    },
    CONTROL_MAIN_BUTTON_RECORDING_STYLE: { backgroundColor: colors.accent },
    CONTROL_MAIN_BUTTON_WAITING_STYLE: { opacity: 0.5 },
    CONTROL_MAIN_IMAGE_STYLE: mainImage,
    CONTROL_MAIN_IMAGE_BIG_STYLE: mainImage,
    CONTROL_CANCEL_BUTTON_STYLE: sideButton,
    CONTROL_CANCEL_TEXT_STYLE: sideText,
    CONTROL_CONFIRM_BUTTON_STYLE: { ...sideButton, backgroundColor: colors.passed },
    CONTROL_CONFIRM_TEXT_STYLE: sideText,
  },
});
