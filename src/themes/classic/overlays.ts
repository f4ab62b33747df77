/*
 * Builds the dialogs from a few shared pieces: a transparent layer, a card on it, and buttons that
 * are pairs of a block style and a text style. The form is a table of its own that the profile and
 * password dialogs spread and then adjust. Spreading is shallow, so a key that is given again
 * replaces the form's style completely. That's why the profile form repeats `field` when it only
 * needs another margin.
 */
import { styleTable } from "kit/look/styleTable";
import { colors, field, fieldInput, inputProps, layer, radius, type } from "kit/look/tokens";
import { loadingMessage, videoPlayer } from "./looks";

/** Transparent, because `FULLSCREEN_MODAL_BLOCK_STYLE` already dims the screens below. */
const transparentLayer = { ...layer, backgroundColor: "transparent" } as const;
/**
 * For dialogs whose card should keep 30 points from each edge. The update and the popup place
 * their cards differently and start from `transparentLayer`.
 */
const insetLayer = { ...transparentLayer, padding: 30 } as const;
/**
 * On a layer with a padding of 30, a screen 360 wide gives a card of 300, and one 600 wide would
 * give 540 but is capped at 420. `alignSelf` centers the capped card. `overflow` clips headers and
 * footers to the rounded corners.
 */
const overlayCard = {
  backgroundColor: colors.surface,
  borderRadius: radius.card,
  width: "100%",
  maxWidth: 420,
  maxHeight: "100%",
  alignSelf: "center",
  overflow: "hidden",
} as const;
const lineBelow = { borderBottomWidth: 1, borderBottomColor: colors.line } as const;
/**
 * The update's header repeats the font and color without the centering, so a change here doesn't
 * reach it.
 */
const title = { ...type.title, color: colors.accent, textAlign: "center" } as const;
/**
 * The popup's two footer buttons use this without a background, at half the width each and 56
 * high.
 */
const button = {
  minHeight: 52,
  borderRadius: radius.button,
  alignItems: "center",
  justifyContent: "center",
  paddingHorizontal: 12,
  paddingVertical: 8,
} as const;
/**
 * Has no color of its own, so each use adds one that suits its background.
 */
const buttonText = { ...type.title, textAlign: "center" } as const;

/**
 * To adjust the block, spread `BLOCK_STYLE` again, as the form does to add `flex: 1`. Otherwise
 * the new object would drop the height, corners and background.
 */
const acceptButton = {
  BLOCK_STYLE: { ...button, backgroundColor: colors.accent },
  TEXT_STYLE: { ...buttonText, color: colors.surface },
} as const;
/**
 * The guide's next button has this look too, so a change here isn't limited to buttons that
 * cancel.
 */
const cancelButton = {
  BLOCK_STYLE: { ...button, backgroundColor: colors.cancel },
  TEXT_STYLE: { ...buttonText, color: colors.text2 },
} as const;
/**
 * Contains its own top margin, so buttons stacked in the guide are 12 points apart without a gap
 * on their parent.
 */
const outlinedButton = {
  BLOCK_STYLE: {
    ...button,
    borderWidth: 1.5,
    borderColor: colors.text2,
    backgroundColor: colors.surface,
    marginTop: 12,
  },
  TEXT_STYLE: { ...buttonText, color: colors.text2 },
} as const;

/** The styles of a form that the agent can cancel. */
const form = styleTable({
  BLOCK_STYLE: insetLayer,
  CONTENT_BLOCK_STYLE: { ...overlayCard, paddingVertical: 16, paddingHorizontal: 20 },
  TITLE_TEXT_STYLE: title,
  INPUT_BLOCK_STYLE: { ...field, marginTop: 8 },
  INPUT_STYLE: fieldInput,
  INPUT_PROPS_STYLE: inputProps,
  ACTIONS_BLOCK_STYLE: { flexDirection: "row", justifyContent: "space-between", gap: 12, marginTop: 16 },
  CANCEL_BUTTON: { ...cancelButton, BLOCK_STYLE: { ...cancelButton.BLOCK_STYLE, flex: 1 } },
  SUBMIT_BUTTON: { ...acceptButton, BLOCK_STYLE: { ...acceptButton.BLOCK_STYLE, flex: 1 } },
  LOADING: loadingMessage,
});

/**
 * Shared by the guide's hook and confirm texts. The bottom margin separates consecutive
 * paragraphs.
 */
const justifiedText = { ...type.body, color: colors.text, textAlign: "justify", marginBottom: 4 } as const;

/**
 * The styles of the dialogs on top of the screens: the update, the guide, the forms for the profile and the password,
 * and the server's popup.
 */
export const overlayStyles = styleTable({
  UPDATE_BLOCK_STYLE: { ...transparentLayer, alignItems: "center", justifyContent: "center" },
  UPDATE_CONTENT_BLOCK_STYLE: { ...overlayCard, width: "80%" },
  UPDATE_CONTENT_HEADER_BLOCK_STYLE: { ...lineBelow, padding: 16 },
  UPDATE_CONTENT_HEADER_TEXT_STYLE: { ...type.title, color: colors.accent },
  UPDATE_CONTENT_BODY_BLOCK_STYLE: { padding: 16 },
  UPDATE_CONTENT_BODY_TEXT_STYLE: { ...type.body, color: colors.text, marginBottom: 12 },
  UPDATE_CONTENT_BODY_PROGRESS_BLOCK_STYLE: { height: 4, position: "relative" },
  UPDATE_CONTENT_BODY_PROGRESS_RECEIVED_STYLE: {
    position: "absolute",
    top: 0,
    left: 0,
    width: "100%",
    height: "100%",
    backgroundColor: colors.line,
  },
  UPDATE_CONTENT_BODY_PROGRESS_TOTAL_STYLE: {
    position: "absolute",
    top: 0,
    left: 0,
    width: "0%",
    height: "100%",
    backgroundColor: colors.accent,
  },
  UPDATE_CONTENT_BODY_BYTES_TEXT_STYLE: {
    ...type.small,
    color: colors.text2,
    textAlign: "right",
    marginTop: 4,
  },
  UPDATE_CONTENT_FOOTER_BLOCK_STYLE: {
    flexDirection: "row",
    justifyContent: "flex-end",
    paddingHorizontal: 16,
    paddingBottom: 16,
  },
  UPDATE_CONTENT_FOOTER_BUTTON: {
    ...acceptButton,
    BLOCK_STYLE: { ...acceptButton.BLOCK_STYLE, minWidth: 96 },
  },
  UPDATE_CONTENT_FOOTER_BUTTON_DISABLED_STYLE: { opacity: 0.2 },

  USER_GUIDE_BLOCK_STYLE: insetLayer,
  USER_GUIDE_CONTENT_BLOCK_STYLE: { ...overlayCard, position: "relative" },
  USER_GUIDE_CONTENT_HEADER_BLOCK_STYLE: { ...lineBelow, paddingVertical: 12, paddingHorizontal: 16 },
  USER_GUIDE_CONTENT_HEADER_TITLE_TEXT_STYLE: title,
  USER_GUIDE_CONTENT_BODY_BLOCK_STYLE: { paddingVertical: 16, paddingHorizontal: 20 },
  USER_GUIDE_CONTENT_HOOK_TEXT_STYLE: justifiedText,
  USER_GUIDE_CONTENT_BUTTON: outlinedButton,
  USER_GUIDE_CONTENT_NEXT_BUTTON: {
    ...cancelButton,
    BLOCK_STYLE: { ...cancelButton.BLOCK_STYLE, marginTop: 16 },
  },
  USER_GUIDE_CONTENT_CONFIRM_TEXT_STYLE: justifiedText,
  USER_GUIDE_CONTENT_CANCEL_BUTTON: outlinedButton,
  USER_GUIDE_CONTENT_NOTE_TEXT_STYLE: {
    ...type.small,
    color: colors.text2,
    textAlign: "justify",
    marginTop: 16,
  },
  USER_GUIDE_VIDEO: videoPlayer,

  UPDATE_KYC: {
    ...form,
    INPUT_BLOCK_STYLE: { ...field, marginTop: 4 },
    INPUT_TITLE_STYLE: { ...type.secondaryBold, color: colors.text, marginTop: 16 },
    INPUT_STYLE: {
      ...type.body,
      color: colors.text2,
      paddingVertical: 12,
      paddingLeft: 18,
      paddingRight: 40,
    },
    INPUT_ICON_RIGHT_STYLE: { width: 16, height: 16, position: "absolute", top: 17, right: 12 },
  },
  UPDATE_PASSWORD: { ...form, INPUTS_BLOCK_STYLE: { marginTop: 12 } },

  USER_POPUP_BLOCK_STYLE: { ...transparentLayer, paddingHorizontal: 30, paddingVertical: 50 },
  USER_POPUP_CONTENT_BLOCK_STYLE: overlayCard,
  USER_POPUP_CONTENT_BODY_BLOCK_STYLE: { width: "100%", aspectRatio: 0.8, flexShrink: 1, padding: 16 },
  USER_POPUP_CONTENT_BODY_HTML_BLOCK_STYLE: { flex: 1 },
  USER_POPUP_CONTENT_FOOTER_BLOCK_STYLE: {
    flexDirection: "row",
    justifyContent: "center",
    borderTopWidth: 1,
    borderTopColor: colors.line,
  },
  USER_POPUP_CONTENT_FOOTER_DISMISS_BUTTON_BLOCK_STYLE: { ...button, width: "50%", minHeight: 56 },
  USER_POPUP_CONTENT_FOOTER_DISMISS_BUTTON_TEXT_STYLE: { ...buttonText, color: colors.text2 },
  USER_POPUP_CONTENT_FOOTER_ACTION_BUTTON_BLOCK_STYLE: { ...button, width: "50%", minHeight: 56 },
  USER_POPUP_CONTENT_FOOTER_ACTION_BUTTON_TEXT_STYLE: { ...buttonText, color: colors.accent },
});
