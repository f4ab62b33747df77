import { styleTable } from "kit/look/styleTable";
import { card, colors, fonts, inkBadge, inputProps, radius, space, type } from "kit/look/tokens";
import { backHeader, searchBox, searchFrame, waiting } from "./looks";

const picture = { width: 90, height: 90, borderRadius: 45 } as const;
const actionButton = {
  minHeight: 52,
  alignItems: "center",
  justifyContent: "center",
  paddingHorizontal: 20,
  borderRadius: radius.button,
} as const;
/** Two stand side by side as long as their words fit. */
const buttonBesideAnother = { ...actionButton, flexGrow: 1, minWidth: "46%", paddingHorizontal: 8 } as const;
const submitButton = {
  ...actionButton,
  alignSelf: "stretch",
  minHeight: 56,
  borderRadius: radius.large,
  backgroundColor: colors.experience,
} as const;
/** The name as it is typed. Browsers would draw their own frame around it, too. */
const nameField = {
  backgroundColor: colors.text,
  borderBottomWidth: 1,
  borderBottomColor: colors.money,
} as const;
const nameInput = {
  ...fonts.bold,
  color: colors.money,
  outlineStyle: "solid",
  outlineWidth: 0,
} as const;

export const teamStyles = styleTable({
  TELESALE_TEAM_CREATE_HEADER: backHeader,
  TELESALE_TEAM_HINT_HEADER: backHeader,
  TELESALE_TEAM_JOIN_HEADER: backHeader,
  TELESALE_TEAM_DETAIL_HEADER: backHeader,
  TELESALE_TEAM_CREATE_LOADING: waiting,
  TELESALE_TEAM_JOIN_TEAM_LOADING: waiting,
  TELESALE_TEAM_MY_LOADING: waiting,
  TELESALE_TEAM_JOIN_SEARCH: searchBox,
  TELESALE_TEAM_JOIN_SEARCH_BLOCK_STYLE: searchFrame,

  TELESALE_TABS_TEAM_HEADER_RIGHT_BUTTON_IMAGE_STYLE: { width: 26, height: 26, marginRight: 8 },

  TELESALE_TEAM_PICTURE_STYLE: picture,
  TELESALE_TEAM_PICTURE_BUTTON_STYLE: { ...picture, position: "relative" },
  TELESALE_TEAM_PICTURE_ICON_BLOCK_STYLE: {
    position: "absolute",
    bottom: 0,
    right: 0,
    width: 25,
    height: 25,
    borderRadius: 12,
    backgroundColor: colors.backdrop,
    alignItems: "center",
    justifyContent: "center",
  },
  TELESALE_TEAM_PICTURE_ICON_IMAGE_STYLE: { width: 15, height: 15 },
  TELESALE_TEAM_NAME_TEXT_STYLE: { ...inkBadge, ...type.title, flexShrink: 1, color: colors.money },
  TELESALE_TEAM_LINE_TEXT_STYLE: { ...type.secondary, color: colors.text2 },
  TELESALE_TEAM_LEADER_TEXT_STYLE: { marginTop: 4 },
  TELESALE_TEAM_EXP_BLOCK_STYLE: { ...inkBadge, marginTop: 4 },
  TELESALE_TEAM_EXP_TEXT_STYLE: { ...type.secondaryBold, color: colors.field },
  TELESALE_TEAM_EXP_VALUE_STYLE: { color: colors.experience },
  TELESALE_TEAM_BENEFIT_TEXT_STYLE: {
    ...type.secondaryBold,
    color: colors.accent,
    backgroundColor: colors.text,
    paddingHorizontal: space.card,
    paddingVertical: 12,
  },
  TELESALE_TEAM_BENEFIT_VALUE_STYLE: { color: colors.surface },

  TELESALE_TEAM_LIST_BLOCK_STYLE: { padding: space.screen, gap: space.betweenCards },
  TELESALE_TEAM_LIST_ITEM_BLOCK_STYLE: { ...card, flexDirection: "row", gap: 12, padding: space.card },
  TELESALE_TEAM_LIST_ITEM_AVATAR_BLOCK_STYLE: { width: 60, height: 60, borderRadius: 30 },

  TELESALE_TEAM_CONTENT_CONTAINER_BLOCK_STYLE: { flexGrow: 1, padding: space.screen },
  /** White above, and the terms on ink below. */
  TELESALE_TEAM_INFORMATION_BLOCK_STYLE: { ...card, overflow: "hidden" },
  TELESALE_TEAM_INFORMATION_CONTENT_BLOCK_STYLE: { gap: 12, padding: space.card },
  TELESALE_TEAM_INFORMATION_ROW_BLOCK_STYLE: { flexDirection: "row", gap: 12 },
  TELESALE_TEAM_INFORMATION_TEXTS_BLOCK_STYLE: { flex: 1, alignItems: "flex-start" },

  TELESALE_TEAM_MEMBER_TITLE_BLOCK_STYLE: {
    height: 20,
    marginVertical: 16,
    alignItems: "center",
    justifyContent: "center",
    position: "relative",
  },
  TELESALE_TEAM_MEMBER_TITLE_LINE_BLOCK_STYLE: {
    position: "absolute",
    top: 10,
    left: 0,
    width: "100%",
    height: 1,
    backgroundColor: "#94A0B2",
  },
  TELESALE_TEAM_MEMBER_TITLE_TEXT_STYLE: {
    ...type.secondaryBold,
    position: "relative",
    paddingHorizontal: 10,
    color: "#94A0B2",
    backgroundColor: colors.ground,
  },
  TELESALE_TEAM_MEMBER_EMPTY_BLOCK_STYLE: { ...card, height: 100 },
  TELESALE_TEAM_MEMBERS_BLOCK_STYLE: { gap: space.betweenCards },
  TELESALE_TEAM_MEMBER_BLOCK_STYLE: {
    ...card,
    flexDirection: "row",
    gap: 12,
    paddingVertical: 12,
    paddingLeft: space.card,
    paddingRight: 4,
  },
  TELESALE_TEAM_MEMBER_AVATAR_IMAGE_STYLE: { width: 48, height: 48, borderRadius: 24 },
  TELESALE_TEAM_MEMBER_INFORMATION_BLOCK_STYLE: { flex: 1, alignItems: "flex-start" },
  TELESALE_TEAM_MEMBER_NAME_TEXT_STYLE: { ...type.bodyBold, color: colors.text },
  TELESALE_TEAM_MEMBER_EARNED_BLOCK_STYLE: {
    ...inkBadge,
    alignSelf: "stretch",
    marginTop: 8,
    marginRight: 12,
    paddingHorizontal: 10,
    paddingVertical: 4,
  },
  TELESALE_TEAM_MEMBER_BONUS_TEXT_STYLE: { ...type.secondaryBold, color: colors.money },
  TELESALE_TEAM_MEMBER_REMOVE_BUTTON_BLOCK_STYLE: {
    width: 45,
    height: 45,
    alignItems: "center",
    justifyContent: "center",
  },
  TELESALE_TEAM_MEMBER_REMOVE_BUTTON_TEXT_STYLE: { ...type.figure, color: colors.accent },

  TELESALE_TEAM_MY_EMPTY_CONTENT_BLOCK_STYLE: { flexGrow: 1, justifyContent: "center" },
  TELESALE_TEAM_MY_EMPTY_TEXT_BLOCK_STYLE: {
    flexDirection: "row",
    flexWrap: "wrap",
    alignItems: "center",
    justifyContent: "center",
    columnGap: 12,
    rowGap: 8,
    paddingHorizontal: 24,
    paddingVertical: space.screen,
  },
  TELESALE_TEAM_MY_EMPTY_TEXT_STYLE: {
    ...type.title,
    ...fonts.medium,
    color: colors.text,
    textAlign: "center",
  },
  TELESALE_TEAM_MY_EMPTY_JOIN_BUTTON_BLOCK_STYLE: { ...actionButton, backgroundColor: colors.money },
  TELESALE_TEAM_MY_EMPTY_CREATE_BUTTON_BLOCK_STYLE: {
    ...actionButton,
    marginTop: 24,
    paddingHorizontal: 28,
    backgroundColor: colors.experience,
  },
  TELESALE_TEAM_MY_EMPTY_BUTTON_TEXT_STYLE: { ...type.title, color: colors.text },
  TELESALE_TEAM_MY_DELETE_BUTTON_BLOCK_STYLE: {
    ...actionButton,
    marginTop: space.betweenSections,
    backgroundColor: colors.accent,
  },
  TELESALE_TEAM_MY_DELETE_BUTTON_TEXT_STYLE: { ...type.title, color: colors.surface },

  TELESALE_TEAM_MY_INFORMATION_NAME_BLOCK_STYLE: {
    flexDirection: "row",
    alignItems: "center",
    borderBottomWidth: 1,
    borderBottomColor: "transparent",
  },
  TELESALE_TEAM_MY_INFORMATION_NAME_EDIT_BUTTON_BLOCK_STYLE: {
    width: 48,
    height: 48,
    marginVertical: -9,
    marginRight: -12,
    alignItems: "center",
    justifyContent: "center",
  },
  TELESALE_TEAM_MY_INFORMATION_NAME_EDIT_BUTTON_IMAGE_STYLE: { width: 20, height: 20 },
  TELESALE_TEAM_MY_INFORMATION_NAME_INPUT_BLOCK_STYLE: {
    ...nameField,
    alignSelf: "stretch",
    flexDirection: "row",
    alignItems: "center",
    borderRadius: radius.badge,
  },
  TELESALE_TEAM_MY_INFORMATION_NAME_INPUT_STYLE: {
    ...nameInput,
    fontSize: 17,
    flex: 1,
    minWidth: 0,
    paddingHorizontal: 8,
    paddingVertical: 1,
  },
  TELESALE_TEAM_MY_INFORMATION_NAME_EDIT_END_BUTTON_BLOCK_STYLE: {
    width: 30,
    height: 30,
    alignItems: "center",
    justifyContent: "center",
  },
  TELESALE_TEAM_MY_INFORMATION_NAME_EDIT_DONE_BUTTON_TEXT_STYLE: { ...type.title, color: colors.experience },
  TELESALE_TEAM_MY_INFORMATION_NAME_EDIT_CANCEL_BUTTON_TEXT_STYLE: { ...type.title, color: colors.hint },
  TELESALE_TEAM_MY_INFORMATION_BUTTONS_BLOCK_STYLE: { flexDirection: "row", flexWrap: "wrap", gap: 12 },
  TELESALE_TEAM_MY_INFORMATION_CHAT_BUTTON_BLOCK_STYLE: {
    ...buttonBesideAnother,
    borderWidth: 1.5,
    borderColor: colors.text2,
    backgroundColor: colors.surface,
  },
  TELESALE_TEAM_MY_INFORMATION_CHAT_BUTTON_TEXT_STYLE: { ...type.title, color: colors.text2 },
  TELESALE_TEAM_MY_INFORMATION_LEAVE_BUTTON_BLOCK_STYLE: {
    ...buttonBesideAnother,
    backgroundColor: colors.accent,
  },
  TELESALE_TEAM_MY_INFORMATION_LEAVE_BUTTON_TEXT_STYLE: { ...type.title, color: colors.surface },

  TELESALE_TEAM_CREATE_BLOCK_STYLE: {
    alignItems: "center",
    paddingHorizontal: space.screen,
    paddingVertical: 32,
  },
  TELESALE_TEAM_CREATE_NAME_INPUT_STYLE: {
    ...nameField,
    ...nameInput,
    fontSize: 20,
    width: 250,
    minHeight: 52,
    marginTop: 24,
    marginBottom: 32,
    paddingHorizontal: 12,
    borderRadius: radius.button,
    textAlign: "center",
  },
  TELESALE_TEAM_SUBMIT_BUTTON_BLOCK_STYLE: submitButton,
  TELESALE_TEAM_SUBMIT_BUTTON_TEXT_STYLE: { ...type.title, color: colors.text },

  TELESALE_TEAM_JOIN_CONTENT_BLOCK_STYLE: { height: 160 },
  TELESALE_TEAM_JOIN_TEAM_BLOCK_STYLE: { alignItems: "center", paddingTop: 16 },
  TELESALE_TEAM_JOIN_TEAM_TEXTS_BLOCK_STYLE: { alignItems: "center", marginVertical: 12 },
  TELESALE_TEAM_JOIN_TEAM_LINE_TEXT_STYLE: { ...type.body, textAlign: "center" },
  TELESALE_TEAM_JOIN_TEAM_BENEFIT_BLOCK_STYLE: {
    width: "60%",
    marginBottom: 20,
    paddingVertical: 6,
    borderRadius: radius.button,
    overflow: "hidden",
    backgroundColor: colors.text,
  },
  TELESALE_TEAM_JOIN_TEAM_BENEFIT_TEXT_STYLE: { paddingVertical: 6, textAlign: "center" },

  TELESALE_TEAM_HINT_WEB_VIEW_BLOCK_STYLE: { flex: 1 },
});

/** Element properties of the inputs for a team's name, which have little room. */
export const teamInputs = {
  TELESALE_TEAM_NAME_INPUT_PROPS_STYLE: {
    ...inputProps,
    placeholderTextColor: colors.hint,
    maxFontSizeMultiplier: 1.3,
  },
} as const;
