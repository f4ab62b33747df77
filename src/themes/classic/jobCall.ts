import { styleTable } from "kit/look/styleTable";
import { colors, fonts, inputProps, layer, radius, space, truncatedLine, type } from "kit/look/tokens";
import { extraPay, pay, promotion } from "./jobs";
import { backHeader, loadingMessage } from "./looks";

// The texts about the contact are beside the picture. The bar with the call buttons is in the same column, but as wide
// as the whole panel. For this, a negative margin removes the picture's width from the layout, and only the texts have
// a left margin.
const pictureSize = 60;
const besidePicture = { marginLeft: pictureSize + 12 } as const;

const dockButton = {
  minHeight: 56,
  borderRadius: radius.button,
  alignItems: "center",
  justifyContent: "center",
  paddingHorizontal: 8,
} as const;
const dockText = { color: colors.surface, textAlign: "center" } as const;

/** The styles of the dark bar with the buttons that start and end a call. */
export const callDock = styleTable({
  CONTROL_BLOCK_STYLE: {
    flexDirection: "row",
    flexWrap: "wrap",
    gap: 8,
    padding: 8,
    paddingRight: 52,
    borderRadius: radius.large,
    backgroundColor: colors.text2,
  },
  START_CALL_BUTTON_BLOCK_STYLE: {
    ...dockButton,
    flexGrow: 1,
    flexShrink: 1,
    flexBasis: 100,
    backgroundColor: colors.call,
  },
  START_CALL_BUTTON_TEXT_STYLE: {
    ...type.callTitle,
    ...dockText,
    fontVariant: ["tabular-nums"],
  },
  // During a call, the disabled button shows the state of the call. The black background keeps this text readable from
  // a distance, despite the opacity.
  START_CALL_BUTTON_DISABLE_STYLE: { opacity: 0.5, backgroundColor: colors.text },
  STOP_CALL_BUTTON_BLOCK_STYLE: {
    ...dockButton,
    minWidth: 112,
    backgroundColor: colors.stop,
  },
  STOP_CALL_BUTTON_TEXT_STYLE: { ...type.figure, ...fonts.bold, ...dockText },
});

/**
 * The styles of the job call without its form: the contact, the call buttons and the web page about the contact or the
 * job.
 */
export const jobCallStyles = styleTable({
  TELESALE_JOB_CALL_HEADER: backHeader,
  TELESALE_JOB_CALL_LOADING: loadingMessage,
  TELESALE_JOB_CALL: { ...callDock, ...extraPay },
  TELESALE_JOB_CALL_CONTACT: {
    ...pay,
    PRICE_BLOCK_STYLE: {
      ...pay.PRICE_BLOCK_STYLE,
      ...besidePicture,
      columnGap: 4,
      marginTop: 8,
      marginBottom: 12,
    },
  },
  TELESALE_JOB_CALL_CONTACT_AMOUNT_PROMOTION_STYLE: promotion,

  TELESALE_JOB_CALL_HEADER_RIGHT_BUTTON_IMAGE_STYLE: {
    width: 40,
    height: 40,
    borderRadius: 20,
    marginRight: 22,
  },

  TELESALE_JOB_CALL_CONTENT_BLOCK_STYLE: { flex: 1 },
  TELESALE_JOB_CALL_INFORMATION_BLOCK_STYLE: {
    backgroundColor: colors.surface,
    borderBottomWidth: 1,
    borderBottomColor: colors.line,
    paddingHorizontal: space.screen,
    paddingVertical: 12,
  },
  TELESALE_JOB_CALL_INFORMATION_CONTENT_STYLE: {
    flexDirection: "row",
    alignItems: "flex-start",
    position: "relative",
  },
  TELESALE_JOB_CALL_CONTACT_AVATAR_STYLE: {
    width: pictureSize,
    height: pictureSize,
    marginRight: -pictureSize,
  },
  TELESALE_JOB_CALL_TEXTS_BLOCK_STYLE: { flex: 1 },
  TELESALE_JOB_CALL_CONTACT_NAME_TEXT_STYLE: {
    ...type.title,
    ...truncatedLine(20),
    ...besidePicture,
    color: colors.text,
  },
  TELESALE_JOB_CALL_CONTACT_PHONE_TEXT_STYLE: { ...type.body, ...besidePicture, color: colors.text2 },
  TELESALE_JOB_CALL_CALL_FROM_BLOCK_STYLE: {
    ...besidePicture,
    flexDirection: "row",
    flexWrap: "wrap",
    columnGap: 4,
  },
  TELESALE_JOB_CALL_CALL_FROM_TEXT_STYLE: { ...type.secondary, ...truncatedLine(15), color: colors.text2 },

  TELESALE_JOB_CALL_NEXT_BUTTON_BLOCK_STYLE: {
    ...dockButton,
    minWidth: 92,
    borderWidth: 1.5,
    borderColor: colors.surface,
  },
  TELESALE_JOB_CALL_NEXT_BUTTON_TEXT_STYLE: { ...type.title, ...dockText },
  TELESALE_JOB_CALL_NEXT_BUTTON_DISABLE_STYLE: { opacity: 0.5 },
  TELESALE_JOB_CALL_FAQ_BUTTON_BLOCK_STYLE: {
    position: "absolute",
    bottom: 0,
    right: 0,
    width: 25,
    height: 25,
    marginBottom: 24,
    marginRight: 14,
  },
  TELESALE_JOB_CALL_FAQ_BUTTON_IMAGE_STYLE: { width: 25, height: 25 },

  /** The bonus and the promotion on small phones, where they scroll with the form. */
  TELESALE_JOB_CALL_EXTRA_PAY_BLOCK_STYLE: { marginTop: -12, marginBottom: 12 },

  TELESALE_JOB_CALL_LINK_MODAL_BLOCK_STYLE: { ...layer, paddingTop: 100 },
  TELESALE_JOB_CALL_LINK_MODAL_CONTENT_BLOCK_STYLE: { flex: 1, width: "100%" },
  TELESALE_JOB_CALL_LINK_MODAL_CONTROLS_BLOCK_STYLE: {
    flexDirection: "row",
    alignItems: "center",
    gap: 12,
    padding: 12,
    backgroundColor: colors.background,
    borderTopLeftRadius: radius.card,
    borderTopRightRadius: radius.card,
    borderBottomWidth: 1,
    borderBottomColor: colors.line,
  },
  TELESALE_JOB_CALL_LINK_MODAL_CONTROLS_CLOSE_BUTTON_BLOCK_STYLE: {
    width: 30,
    height: 30,
    alignItems: "center",
    justifyContent: "center",
  },
  TELESALE_JOB_CALL_LINK_MODAL_CONTROLS_CLOSE_BUTTON_IMAGE_STYLE: { width: 20, height: 20 },
  TELESALE_JOB_CALL_LINK_MODAL_CONTROLS_URL_INPUT_STYLE: {
    ...type.secondary,
    flex: 1,
    minWidth: 0,
    height: 48,
    paddingHorizontal: 12,
    paddingVertical: 0,
    color: colors.text2,
    backgroundColor: colors.surface,
    borderWidth: 1,
    borderColor: colors.field,
    borderRadius: radius.button,
  },
  TELESALE_JOB_CALL_LINK_MODAL_CONTROLS_URL_INPUT_PROP_STYLE: inputProps,
  TELESALE_JOB_CALL_LINK_MODAL_PADDING_BLOCK_STYLE: { height: 10, backgroundColor: colors.surface },
  TELESALE_JOB_CALL_LINK_MODAL_WEBVIEW_BLOCK_STYLE: { flex: 1, backgroundColor: colors.surface },
});
