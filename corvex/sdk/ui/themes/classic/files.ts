import { styleTable } from "kit/look/styleTable";
import { colors, space, type } from "kit/look/tokens";

const closeButton = {
  position: "absolute",
  top: 4,
  right: 0,
  width: 48,
  height: 48,
  alignItems: "center",
  justifyContent: "center",
} as const;
const closeText = { ...type.figure, color: colors.text2 } as const;
const disc = { alignItems: "center", justifyContent: "center" } as const;

/** What opens below the field where the user writes, besides the stickers: files and the voice recorder. */
export const fileStyles = styleTable({
  CHAT_INPUT_FILE_BOX_BLOCK_STYLE: {
    backgroundColor: colors.surface,
    borderTopWidth: 1,
    borderTopColor: colors.line,
  },
  CHAT_INPUT_FILE_BOX_OPTIONS_BLOCK_STYLE: {
    flexDirection: "row",
    flexWrap: "wrap",
    rowGap: 12,
    paddingVertical: space.screen,
    paddingLeft: space.screen,
    paddingRight: 48,
  },
  CHAT_INPUT_FILE_BOX_OPTION_BUTTON_STYLE: { width: "33.33%", alignItems: "center", gap: 4 },
  CHAT_INPUT_FILE_BOX_OPTION_IMAGE_BLOCK_STYLE: {
    ...disc,
    width: 60,
    height: 60,
    borderRadius: 30,
    borderWidth: 1,
    borderColor: colors.line,
    backgroundColor: colors.ground,
  },
  CHAT_INPUT_FILE_BOX_OPTION_IMAGE_STYLE: { width: 28, height: 28, tintColor: colors.text },
  CHAT_INPUT_FILE_BOX_OPTION_TEXT_STYLE: { ...type.secondaryBold, color: colors.text },
  CHAT_INPUT_FILE_BOX_CLOSE_BUTTON_STYLE: closeButton,
  CHAT_INPUT_FILE_BOX_CLOSE_TEXT_STYLE: closeText,

  AUDIO_RECORDING_BLOCK_STYLE: { alignItems: "center", gap: 12, paddingTop: 20, paddingBottom: 24 },
  AUDIO_RECORDING_TIME_TEXT_STYLE: { ...type.title, fontVariant: ["tabular-nums"], color: colors.text },
  AUDIO_RECORDING_BUTTONS_BLOCK_STYLE: { flexDirection: "row", alignItems: "center", gap: 28 },
  AUDIO_RECORDING_MAIN_BUTTON_STYLE: {
    ...disc,
    width: 84,
    height: 84,
    borderRadius: 42,
    backgroundColor: colors.text,
  },
  AUDIO_RECORDING_MAIN_BUTTON_RECORDING_STYLE: { backgroundColor: colors.accent },
  AUDIO_RECORDING_MAIN_BUTTON_WAITING_STYLE: { opacity: 0.5 },
  AUDIO_RECORDING_MAIN_IMAGE_STYLE: { width: 36, height: 36, tintColor: colors.surface },
  AUDIO_RECORDING_SIDE_BUTTON_STYLE: {
    ...disc,
    width: 56,
    height: 56,
    borderRadius: 28,
    backgroundColor: colors.cancel,
  },
  AUDIO_RECORDING_CONFIRM_BUTTON_STYLE: { backgroundColor: colors.passed },
  AUDIO_RECORDING_SIDE_TEXT_STYLE: { ...type.figure, color: colors.text },
  AUDIO_RECORDING_CLOSE_BUTTON_STYLE: closeButton,
  AUDIO_RECORDING_CLOSE_TEXT_STYLE: closeText,
});
