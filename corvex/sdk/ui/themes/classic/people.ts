/*
 * Assembles the styles of the people pages from shared parts, some as nested groups and some as
 * flat entries. Order matters where parts are spread, because a later key replaces an earlier one:
 * the member row takes the common list row and then removes its vertical padding and gap. Its
 * inner block is 71 high at minimum, which with the 1-wide bottom border gives the 72 of other
 * rows. The group for selecting one member merges the picker and the user row, whose keys do not
 * overlap, so neither part hides anything from the other.
 */
import { styleTable } from "kit/look/styleTable";
import { colors, field, fieldInput, fonts, inputProps, radius, space, type } from "kit/look/tokens";
import { doneHeader, icon, listRow } from "./shapes";

/** A user in a list: avatar, name and online status. */
const userRow = {
  AVATAR_BLOCK_STYLE: { width: 48, height: 48, borderRadius: 24 },
  AVATAR_TEXT_STYLE: { ...fonts.extraBold, fontSize: 19, lineHeight: 24 },
  TEXTS_BLOCK_STYLE: { flex: 1, minWidth: 0 },
  NAME_TEXT_STYLE: { ...type.bodyBold, color: colors.text },
  ONLINE_TEXT_STYLE: { ...type.smallBold, color: colors.online },
  OFFLINE_TEXT_STYLE: { ...type.small, color: colors.text2 },
} as const;

/** The large avatar on the page of a user or a group. */
const bigAvatar = {
  AVATAR_BLOCK_STYLE: { width: 88, height: 88, borderRadius: 44 },
  AVATAR_TEXT_STYLE: { fontSize: 35, lineHeight: 44 },
} as const;

/**
 * A nested pair of block and image, used for the action beside the name input and for both buttons
 * on a member's row. The 24-wide icon has 12 free on each side. A change here reaches all three
 * places.
 */
const iconButton = {
  BLOCK_STYLE: { width: 48, height: 48, alignItems: "center", justifyContent: "center" },
  IMAGE_STYLE: icon,
} as const;

/**
 * Uses a minimum height, not a fixed one, so that a text which wraps makes the button taller
 * instead of being cut off. It has no background, so the entry that spreads it supplies one. For
 * the group's actions, two halves of at least 46% fit in a row 328 wide: about 151 each plus the
 * gap of 12 makes 314, and the growth factor shares out the remaining 14.
 */
const button = {
  minHeight: 52,
  alignItems: "center",
  justifyContent: "center",
  paddingVertical: 8,
  paddingHorizontal: 12,
  borderRadius: radius.button,
} as const;
/**
 * Holds just border and fill, so it needs a button shape beneath it. It has to come after a filled
 * style, as its light background must replace the dark one. The text on it must change too: the
 * matching text entries switch to the darker colour, since the light text of the filled buttons
 * would vanish here.
 */
const outlinedButton = {
  borderWidth: 1.5,
  borderColor: colors.text2,
  backgroundColor: colors.surface,
} as const;
/**
 * Leaves the colour out, because filled and outlined buttons need different ones. The alignment
 * matters once a text wraps: centring the text's box alone would still leave its lines starting at
 * the left.
 */
const buttonText = { ...type.title, textAlign: "center" } as const;
/**
 * Keeps the centring and padding of the normal button, and replaces height and radius by setting
 * them after the spread. Done and Cancel both start from it, so they have the same size.
 */
const bigButton = { ...button, minHeight: 56, borderRadius: radius.large } as const;

/**
 * The list takes the height that the other content leaves free. This object is used directly for
 * the whole picker and is also spread into the group for a single member, so a change to the
 * section titles shows up in both.
 */
const memberPicker = {
  SEARCH_BLOCK_STYLE: {},
  LIST_STYLE: { flex: 1 },
  LIST_CONTENT_CONTAINER_STYLE: {},
  SECTION_TITLE_TEXT_STYLE: {
    ...type.secondaryBold,
    paddingTop: 12,
    paddingBottom: 4,
    paddingHorizontal: space.screen,
    color: colors.text2,
  },
} as const;

/** The pages of users and groups, the selection of members, and the input for the name of a group. */
export const peopleStyles = styleTable({
  USER: {
    ...bigAvatar,
    BLOCK_STYLE: { alignItems: "center", padding: space.screen, paddingTop: 20 },
    NAME_TEXT_STYLE: { ...type.figure, marginTop: 12, textAlign: "center", color: colors.text },
    ONLINE_TEXT_STYLE: { ...type.secondaryBold, color: colors.online },
    OFFLINE_TEXT_STYLE: { ...type.secondary, color: colors.text2 },
    ACTION_BLOCK_STYLE: { flexDirection: "row", gap: 28, marginTop: 24 },
    ACTION_BUTTON_STYLE: {
      width: 64,
      height: 64,
      borderRadius: 32,
      borderWidth: 1,
      borderColor: colors.line,
      alignItems: "center",
      justifyContent: "center",
      backgroundColor: colors.surface,
    },
    ACTION_BUTTON_IMAGE_STYLE: { width: 28, height: 28 },
  },

  GROUP: bigAvatar,
  GROUP_BLOCK_STYLE: { flex: 1 },
  GROUP_INFO_BLOCK_STYLE: {
    alignItems: "center",
    paddingVertical: 20,
    paddingHorizontal: space.screen,
    borderBottomWidth: 1,
    borderBottomColor: colors.line,
  },
  GROUP_LEFT_BLOCK_STYLE: {},
  GROUP_RIGHT_BLOCK_STYLE: { alignSelf: "stretch", alignItems: "center" },
  GROUP_TYPE_TEXT_STYLE: { ...type.secondary, color: colors.text2 },
  GROUP_MEMBERS_TEXT_STYLE: { ...type.secondary, color: colors.text2 },

  GROUP_NAME_BLOCK_STYLE: { minHeight: 48, justifyContent: "center", marginTop: 4 },
  GROUP_NAME_TEXT_STYLE: {
    ...type.figure,
    textAlign: "center",
    textDecorationLine: "underline",
    color: colors.text,
  },
  GROUP_NAME_INPUT_BLOCK: {
    flexDirection: "row",
    alignItems: "center",
    alignSelf: "stretch",
    marginVertical: 8,
  },
  GROUP_NAME_INPUT_FRAME_STYLE: { ...field, flex: 1, marginRight: 4 },
  GROUP_NAME_INPUT_STYLE: fieldInput,
  GROUP_NAME_INPUT_PROPS_STYLE: inputProps,
  GROUP_NAME_INPUT_ACTION_BUTTON: iconButton,
  GROUP_NAME_INPUT_ACTION_BUTTON_TEXT_STYLE: { ...type.figure, color: colors.text2 },

  GROUP_ACTION_BLOCK_STYLE: {
    flexDirection: "row",
    flexWrap: "wrap",
    alignSelf: "stretch",
    gap: 12,
    marginTop: 16,
  },
  GROUP_ACTION_BUTTON_STYLE: { ...button, flexGrow: 1, backgroundColor: colors.text },
  // Two buttons are side by side if their texts fit, otherwise one below the other.
  GROUP_ACTION_BUTTON_HALF_STYLE: { minWidth: "46%" },
  GROUP_ACTION_BUTTON_FIRST_HALF_STYLE: {},
  GROUP_ACTION_BUTTON_SECOND_HALF_STYLE: outlinedButton,
  GROUP_ACTION_BUTTON_TEXT_STYLE: { ...buttonText, color: colors.surface },
  GROUP_ACTION_BUTTON_TEXT_SECOND_HALF_STYLE: { color: colors.text2 },

  GROUP_MEMBERS_BLOCK_STYLE: {},
  GROUP_MEMBERS_LIST_BLOCK_STYLE: {},
  GROUP_MEMBERS_LIST_MEMBER: {
    ...userRow,
    BLOCK_STYLE: { ...listRow, paddingVertical: 0, paddingRight: 4, gap: 0 },
    INFO_BLOCK_STYLE: {
      flex: 1,
      flexDirection: "row",
      alignItems: "center",
      gap: 12,
      minHeight: 71,
      paddingVertical: 8,
    },
    ADMIN_TEXT_STYLE: { color: colors.text },
  },
  GROUP_MEMBERS_LIST_MEMBER_CHANGE_ADMIN_BUTTON: iconButton,
  GROUP_MEMBERS_LIST_MEMBER_KICK_MEMBER_BUTTON: iconButton,

  SELECT_MEMBERS_HEADER: doneHeader,
  SELECT_MEMBERS: memberPicker,
  SELECT_MEMBER: {
    ...memberPicker,
    ...userRow,
    BLOCK_STYLE: listRow,
    SELECTED_BLOCK_STYLE: {
      width: 24,
      height: 24,
      borderRadius: 12,
      alignItems: "center",
      justifyContent: "center",
      backgroundColor: colors.text,
    },
    SELECTED_IMAGE_STYLE: { width: 14, height: 14, tintColor: colors.surface },
  },

  GROUP_INPUT_NAME_SCREEN_BLOCK_STYLE: { backgroundColor: colors.background },
  GROUP_INPUT_NAME_BLOCK_STYLE: { flex: 1, justifyContent: "center", padding: space.login },
  GROUP_INPUT_NAME_CONTENT_BLOCK_STYLE: { gap: 12 },
  GROUP_INPUT_NAME_GROUP_NAME_TITLE_STYLE: { ...type.title, textAlign: "center", color: colors.text },
  GROUP_INPUT_NAME_GROUP_NAME_BLOCK_STYLE: { ...field, marginBottom: 8 },
  GROUP_INPUT_NAME_GROUP_NAME_INPUT_STYLE: fieldInput,
  GROUP_INPUT_NAME_GROUP_NAME_INPUT_PROPS_STYLE: inputProps,
  GROUP_INPUT_NAME_BUTTON_BLOCK_STYLE: { gap: 12 },
  GROUP_INPUT_NAME_DONE_BUTTON_STYLE: { ...bigButton, backgroundColor: colors.accent },
  GROUP_INPUT_NAME_DONE_BUTTON_TEXT_STYLE: { ...buttonText, color: colors.surface },
  GROUP_INPUT_NAME_CANCEL_BUTTON_STYLE: { ...bigButton, ...outlinedButton },
  GROUP_INPUT_NAME_CANCEL_BUTTON_TEXT_STYLE: { ...buttonText, color: colors.text2 },
});
