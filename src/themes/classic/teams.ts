/*
 * Styles the screens on which an agent finds, creates, joins, views and manages a team. Base
 * objects for buttons, avatars and texts are combined into groups for a card, a page and an
 * editable avatar, and the exported table assigns these groups to the screens. Several screens
 * hold the same group, so one edit to a base object changes them together. Theme colours used for
 * text mostly pass through `onLight` first, while fills and lines use the plain colour.
 */
import { onLight } from "kit/look/onLight";
import { styleTable } from "kit/look/styleTable";
import { badgeBackground, card, colors, fonts, inputProps, radius, space, type } from "kit/look/tokens";
import { backHeader, loadingMessage, searchBox, searchFrame } from "./looks";

/**
 * A circle, because the radius is half the size. The editable avatar uses it for both the button
 * and the image, and the button is `position: "relative"`, so the small icon is placed from the
 * avatar's own corner. Team lists and members have smaller circles of their own, 60 and 48 wide.
 */
const avatar = { width: 90, height: 90, borderRadius: 45 } as const;
/**
 * Works for rows and columns alike, because both axes are centred. In the title above the members,
 * it centres the text over a line that lies at 10 in a block of 20. The text has the screen's
 * background colour, which hides the line behind the words.
 */
const centered = { alignItems: "center", justifyContent: "center" } as const;
/**
 * Has no background, so each button adds its own colour. The minimum height lets a long or
 * enlarged text wrap without being cut off. When two buttons share a row, each takes at least 46%,
 * together 92%. The remaining 8% must hold the gap of 12, which it does from a row width of 150;
 * in a narrower row the second button wraps.
 */
const actionButton = {
  ...centered,
  minHeight: 52,
  paddingHorizontal: 20,
  borderRadius: radius.button,
} as const;
/** For two buttons that are side by side if their texts fit, otherwise one below the other. */
const buttonBesideAnother = { ...actionButton, flexGrow: 1, minWidth: "46%", paddingHorizontal: 8 } as const;
/**
 * For buttons filled with a bright colour, such as the ones to join or create a team. Buttons
 * filled with the accent colour use `colors.surface` for their text instead.
 */
const buttonText = { ...type.title, color: colors.text } as const;
/**
 * Used both to create and to join a team. `alignSelf: "stretch"` is needed on the create screen,
 * whose content is centred: without it, the button would be only as wide as its text and padding.
 * The height and radius come after the spread and so replace those of the ordinary button.
 */
const submitButton = {
  BUTTON_BLOCK_STYLE: {
    ...actionButton,
    alignSelf: "stretch",
    minHeight: 56,
    borderRadius: radius.large,
    backgroundColor: colors.experience,
  },
  BUTTON_TEXT_STYLE: buttonText,
} as const;

/**
 * Computed once for all green text: team names, the name being typed and the members' bonus. The
 * line below the name input and the join button keep the plain `colors.money`.
 */
const green = onLight(colors.money);
/** The frame around the input for the name of a team. */
const nameField = {
  backgroundColor: badgeBackground,
  borderBottomWidth: 1,
  borderBottomColor: colors.money,
} as const;
/**
 * Leaves out the font size, which each user must add: 17 in the team's card and 20 on the create
 * screen. The colour is that of the displayed team name, so the name keeps it when editing starts.
 * In the card, the input also needs `minWidth: 0`, because browsers otherwise don't let an input
 * shrink below its default width, and the buttons beside it would be pushed out.
 */
const nameInput = {
  ...fonts.bold,
  color: green,
  // No focus ring in browsers: the underline is enough.
  outlineStyle: "solid",
  outlineWidth: 0,
} as const;
/** Limits the text size, because there is little space for the name. */
const nameInputProps = {
  ...inputProps,
  placeholderTextColor: onLight(colors.hint),
  maxFontSizeMultiplier: 1.3,
} as const;
/**
 * Confirm and cancel take 2 × 30 = 60 of the name's row, and the input gets the rest. The height
 * matches the edit button, which is 48 high with vertical margins of -9 and so adds only 48 - 18 =
 * 30 to its row. Together with the transparent bottom border on the displayed name, this keeps the
 * content below from jumping when editing starts. Change these sizes together.
 */
const nameInputButton = { ...centered, width: 30, height: 30 } as const;

/** The styles of an avatar that the agent changes by pressing it. */
const editableAvatar = {
  AVATAR_BUTTON_STYLE: { ...avatar, position: "relative" },
  AVATAR_IMAGE_STYLE: avatar,
  AVATAR_ICON_BLOCK_STYLE: {
    ...centered,
    position: "absolute",
    bottom: 0,
    right: 0,
    width: 25,
    height: 25,
    borderRadius: 12,
    backgroundColor: colors.backdrop,
  },
  AVATAR_ICON_IMAGE_STYLE: { width: 15, height: 15 },
} as const;

/**
 * For details such as the leader and the number of members, on cards and in the list of teams.
 */
const secondaryText = { ...type.secondary, color: colors.text2 } as const;
/**
 * Larger type for the same details in the search result, where the team stands alone in the middle
 * of the screen.
 */
const centeredText = { ...type.body, color: colors.text2, textAlign: "center" } as const;
/** The styles of a team's name, leader and experience points, the same on every screen. */
const teamTexts = {
  NAME_TEXT_STYLE: { ...type.title, flexShrink: 1, color: green },
  LEADER_TEXT_STYLE: { ...secondaryText, marginTop: 4 },
  EXP_TEXT_STYLE: { ...type.secondaryBold, marginTop: 4, color: colors.text2 },
  EXP_VALUE_STYLE: { color: onLight(colors.experience) },
} as const;
/**
 * On a card, the terms lie outside the padded content, so their background spans the whole width,
 * and the card's `overflow: "hidden"` cuts it to the rounded corners. In the search result, two
 * texts with this style form one box: the first rounds the upper corners, the second the lower
 * ones. Where they meet, each has a padding of 6 instead of 12, so the space between them is 6 + 6
 * = 12, the same as at the outer edges.
 */
const terms = {
  ...type.secondaryBold,
  color: onLight(colors.accent),
  backgroundColor: "#FDF1F1",
  paddingHorizontal: space.card,
  paddingVertical: 12,
} as const;
/** The style of a team's terms in the search result, below its name. */
const centeredTerms = { ...terms, width: "60%", textAlign: "center", overflow: "hidden" } as const;

/** The styles of a team's card, with the terms at the bottom. */
const teamCard = {
  ...teamTexts,
  BLOCK_STYLE: { ...card, overflow: "hidden" },
  CONTENT_BLOCK_STYLE: { flexDirection: "row", gap: 12, padding: space.card },
  AVATAR_IMAGE_STYLE: avatar,
  TEXTS_BLOCK_STYLE: { flex: 1, alignItems: "flex-start" },
  MEMBER_TEXT_STYLE: secondaryText,
  BENEFIT_TEXT_STYLE: terms,
} as const;

/** The styles of a team's page: its card and its members. */
const teamPage = {
  CONTENT_BLOCK_STYLE: {},
  CONTENT_CONTAINER_BLOCK_STYLE: { flexGrow: 1, padding: space.screen },
  MEMBER_TITLE_BLOCK_STYLE: { ...centered, height: 20, marginVertical: 16, position: "relative" },
  MEMBER_TITLE_LINE_BLOCK_STYLE: {
    position: "absolute",
    top: 10,
    left: 0,
    width: "100%",
    height: 1,
    backgroundColor: "#94A0B2",
  },
  MEMBER_TITLE_TEXT_BLOCK_STYLE: {
    position: "relative",
    paddingHorizontal: 10,
    backgroundColor: colors.background,
  },
  MEMBER_TITLE_TEXT_STYLE: { ...type.secondaryBold, color: "#94A0B2" },
  MEMBER_EMPTY_BLOCK_STYLE: { ...card, height: 100 },
  MEMBERS_BLOCK_STYLE: { gap: space.betweenCards },
  MEMBER_BLOCK_STYLE: {
    ...card,
    flexDirection: "row",
    gap: 12,
    paddingVertical: 12,
    paddingLeft: space.card,
    paddingRight: 4,
  },
  MEMBER_FIRST_STYLE: {},
  MEMBER_AVATAR_IMAGE_STYLE: { width: 48, height: 48, borderRadius: 24 },
  MEMBER_INFORMATION_BLOCK_STYLE: { flex: 1, alignItems: "flex-start" },
  MEMBER_NAME_TEXT_STYLE: { ...type.bodyBold, color: colors.text },
  MEMBER_EXP_TEXT_STYLE: teamTexts.EXP_TEXT_STYLE,
  MEMBER_EXP_VALUE_STYLE: teamTexts.EXP_VALUE_STYLE,
} as const;

/**
 * The agent's own team and other teams share `teamPage`, so a change for one page shows on both;
 * put differences into separate entries, as with the remove button. The own team's card spreads
 * `teamCard` first and `editableAvatar` second, so the second wins for names that both contain,
 * and `CONTENT_BLOCK_STYLE` must follow both to keep its smaller bottom padding. The edit button
 * is 48 wide around an image of 20, which leaves 14 on each side. Its right margin of -12
 * therefore brings the image to 2 from the edge while the area to press stays large.
 */
export const teamStyles = styleTable({
  TELESALE_TEAM_CREATE_HEADER: backHeader,
  TELESALE_TEAM_HINT_HEADER: backHeader,
  TELESALE_TEAM_JOIN_HEADER: backHeader,
  TELESALE_TEAM_DETAIL_HEADER: backHeader,
  TELESALE_TEAM_CREATE_LOADING: loadingMessage,
  TELESALE_TEAM_JOIN_TEAM_LOADING: loadingMessage,
  TELESALE_TEAM_MY_LOADING: loadingMessage,
  TELESALE_TEAM_JOIN_SEARCH: searchBox,
  TELESALE_TEAM_JOIN_SEARCH_BLOCK_STYLE: searchFrame,

  TELESALE_TABS_TEAM_HEADER_RIGHT_BUTTON_IMAGE_STYLE: { width: 26, height: 26, marginRight: 8 },
  TELESALE_TABS_TEAM_CONTENT_BLOCK_STYLE: { flex: 1 },

  /** The numbers in the terms of a team. */
  TELESALE_TEAM_BENEFIT_VALUE_STYLE: { color: colors.text },

  TELESALE_TEAM_TOP_BLOCK_STYLE: { flex: 1 },
  TELESALE_TEAM_LIST_BLOCK_STYLE: { padding: space.screen, gap: space.betweenCards },
  TELESALE_TEAM_LIST_ITEM: {
    ...teamTexts,
    BLOCK_STYLE: { ...card, flexDirection: "row", gap: 12, padding: space.card },
    FIRST_STYLE: {},
    AVATAR_BLOCK_STYLE: { width: 60, height: 60, borderRadius: 30 },
    TEXTS_BLOCK_STYLE: teamCard.TEXTS_BLOCK_STYLE,
    MEMBERS_TEXT_STYLE: secondaryText,
  },

  TELESALE_TEAM_DETAIL: teamPage,
  TELESALE_TEAM_DETAIL_INFORMATION: teamCard,

  TELESALE_TEAM_MY: teamPage,
  TELESALE_TEAM_MY_BLOCK_STYLE: { flex: 1 },
  TELESALE_TEAM_MY_MEMBER_BONUS_TEXT_STYLE: { ...type.secondaryBold, color: green },
  TELESALE_TEAM_MY_MEMBER_REMOVE_BUTTON_BLOCK_STYLE: { ...centered, width: 45, height: 45 },
  TELESALE_TEAM_MY_MEMBER_REMOVE_BUTTON_TEXT_STYLE: { ...type.figure, color: colors.accent },
  TELESALE_TEAM_MY_DELETE_BUTTON_BLOCK_STYLE: {
    ...actionButton,
    marginTop: space.betweenSections,
    backgroundColor: colors.accent,
  },
  TELESALE_TEAM_MY_DELETE_BUTTON_TEXT_STYLE: { ...type.title, color: colors.surface },

  TELESALE_TEAM_MY_EMPTY_BLOCK_STYLE: {},
  TELESALE_TEAM_MY_EMPTY_CONTENT_BLOCK_STYLE: { flexGrow: 1, justifyContent: "center" },
  TELESALE_TEAM_MY_EMPTY_TEXT_BLOCK_STYLE: {
    ...centered,
    flexDirection: "row",
    flexWrap: "wrap",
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
  TELESALE_TEAM_MY_EMPTY_JOIN_BUTTON_TEXT_STYLE: buttonText,
  TELESALE_TEAM_MY_EMPTY_CREATE_BUTTON_BLOCK_STYLE: {
    ...actionButton,
    marginTop: 24,
    paddingHorizontal: 28,
    backgroundColor: colors.experience,
  },
  TELESALE_TEAM_MY_EMPTY_CREATE_BUTTON_TEXT_STYLE: buttonText,

  TELESALE_TEAM_MY_INFORMATION: {
    ...teamCard,
    ...editableAvatar,
    // Less padding than on other team cards, because there are buttons below.
    CONTENT_BLOCK_STYLE: { ...teamCard.CONTENT_BLOCK_STYLE, paddingBottom: 12 },
  },
  TELESALE_TEAM_MY_INFORMATION_NAME_BLOCK_STYLE: {
    flexDirection: "row",
    alignItems: "center",
    borderBottomWidth: 1,
    borderBottomColor: "transparent",
  },
  TELESALE_TEAM_MY_INFORMATION_NAME_EDIT_BUTTON_BLOCK_STYLE: {
    ...centered,
    width: 48,
    height: 48,
    marginVertical: -9,
    marginRight: -12,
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
  TELESALE_TEAM_MY_INFORMATION_NAME_INPUT_PROPS_STYLE: nameInputProps,
  TELESALE_TEAM_MY_INFORMATION_NAME_EDIT_DONE_BUTTON_BLOCK_STYLE: nameInputButton,
  TELESALE_TEAM_MY_INFORMATION_NAME_EDIT_DONE_BUTTON_TEXT_STYLE: {
    ...type.title,
    color: onLight(colors.experience),
  },
  TELESALE_TEAM_MY_INFORMATION_NAME_EDIT_CANCEL_BUTTON_BLOCK_STYLE: nameInputButton,
  TELESALE_TEAM_MY_INFORMATION_NAME_EDIT_CANCEL_BUTTON_TEXT_STYLE: {
    ...type.title,
    color: onLight(colors.hint),
  },
  TELESALE_TEAM_MY_INFORMATION_BUTTONS_BLOCK_STYLE: {
    flexDirection: "row",
    flexWrap: "wrap",
    gap: 12,
    marginHorizontal: space.card,
    marginBottom: space.card,
  },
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

  TELESALE_TEAM_CREATE: editableAvatar,
  TELESALE_TEAM_CREATE_BLOCK_STYLE: {
    alignItems: "center",
    paddingHorizontal: space.screen,
    paddingVertical: 32,
  },
  TELESALE_TEAM_CREATE_NAME_INPUT_BLOCK_STYLE: {
    ...nameField,
    width: 250,
    marginTop: 24,
    marginBottom: 32,
    borderRadius: radius.button,
  },
  TELESALE_TEAM_CREATE_NAME_INPUT_STYLE: {
    ...nameInput,
    fontSize: 20,
    minHeight: 51,
    paddingHorizontal: 12,
    textAlign: "center",
  },
  TELESALE_TEAM_CREATE_NAME_INPUT_PROPS_STYLE: nameInputProps,
  TELESALE_TEAM_CREATE_SUBMIT: submitButton,

  TELESALE_TEAM_JOIN_BLOCK_STYLE: {},
  TELESALE_TEAM_JOIN_BLOCK_CONTAINER_STYLE: teamPage.CONTENT_CONTAINER_BLOCK_STYLE,
  TELESALE_TEAM_JOIN_CONTENT_BLOCK_STYLE: { minHeight: 160 },
  TELESALE_TEAM_JOIN_TEAM: {
    BLOCK_STYLE: { alignItems: "center", paddingTop: 16 },
    AVATAR_IMAGE_STYLE: avatar,
    NAME_TEXT_STYLE: { ...teamTexts.NAME_TEXT_STYLE, marginTop: 12, textAlign: "center" },
    LEADER_TEXT_STYLE: { ...centeredText, marginTop: 4 },
    MEMBER_TEXT_STYLE: centeredText,
    EXP_TEXT_STYLE: { ...teamTexts.EXP_TEXT_STYLE, marginBottom: 12, textAlign: "center" },
    EXP_VALUE_STYLE: teamTexts.EXP_VALUE_STYLE,
    BENEFIT_TEXT_STYLE: {
      ...centeredTerms,
      paddingBottom: 6,
      borderTopLeftRadius: radius.button,
      borderTopRightRadius: radius.button,
    },
    MAX_EXP_TEXT_STYLE: {
      ...centeredTerms,
      marginBottom: 20,
      paddingTop: 6,
      borderBottomLeftRadius: radius.button,
      borderBottomRightRadius: radius.button,
    },
  },
  TELESALE_TEAM_JOIN_TEAM_JOIN: submitButton,

  TELESALE_TEAM_HINT_CONTENT_BLOCK_STYLE: { flex: 1 },
  TELESALE_TEAM_HINT_WEB_VIEW_BLOCK_STYLE: { flex: 1 },
});
