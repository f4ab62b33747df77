import {
  colors,
  cutLine,
  field,
  fieldInput,
  fonts,
  inputProps,
  radius,
  space,
  styleTable,
  type,
} from "kit/look/tokens";

const row = {
  flexDirection: "row",
  alignItems: "center",
  gap: 12,
  minHeight: 72,
  paddingVertical: 8,
  paddingHorizontal: space.screen,
  backgroundColor: colors.surface,
  borderBottomWidth: 1,
  borderBottomColor: colors.line,
} as const;
const online = { ...type.smallBold, color: colors.present } as const;
const offline = { ...type.small, color: colors.text2 } as const;
const button = {
  minHeight: 52,
  alignItems: "center",
  justifyContent: "center",
  paddingVertical: 8,
  paddingHorizontal: 12,
  borderRadius: radius.button,
} as const;
const secondButton = {
  ...button,
  borderWidth: 1.5,
  borderColor: colors.text2,
  backgroundColor: colors.surface,
} as const;
const buttonText = { ...type.title, textAlign: "center" } as const;

/** Users and groups: who they are, and how one picks and names them. */
export const peopleStyles = {
  ...styleTable({
    MEMBER_AVATAR_BLOCK_STYLE: { width: 48, height: 48, borderRadius: 24 },
    MEMBER_AVATAR_TEXT_STYLE: { ...fonts.extraBold, fontSize: 19, lineHeight: 24 },
    MEMBER_INFORMATION_BLOCK_STYLE: { flex: 1, minWidth: 0 },
    MEMBER_NAME_TEXT_STYLE: { ...type.bodyBold, ...cutLine(17), color: colors.text },

    SELECT_MEMBERS_HEADER_DONE_BUTTON_STYLE: {
      position: "absolute",
      top: 7,
      right: 0,
      width: 50,
      height: 50,
      alignItems: "center",
      justifyContent: "center",
    },
    SELECT_MEMBERS_HEADER_DONE_IMAGE_STYLE: { width: 26, height: 26 },
    SELECT_MEMBERS_LIST_STYLE: { flex: 1 },
    SELECT_MEMBERS_SECTION_TEXT_STYLE: {
      ...type.secondaryBold,
      paddingTop: 12,
      paddingBottom: 4,
      paddingHorizontal: space.screen,
      color: colors.text2,
    },
    SELECT_MEMBER_BLOCK_STYLE: row,
    SELECT_MEMBER_ONLINE_TEXT_STYLE: online,
    SELECT_MEMBER_OFFLINE_TEXT_STYLE: offline,
    SELECT_MEMBER_CHECK_MARK_BLOCK_STYLE: {
      width: 24,
      height: 24,
      borderRadius: 12,
      alignItems: "center",
      justifyContent: "center",
      backgroundColor: colors.text,
    },
    SELECT_MEMBER_CHECK_MARK_IMAGE_STYLE: { width: 14, height: 14, tintColor: colors.surface },

    GROUP_INPUT_NAME_SCREEN_BLOCK_STYLE: { backgroundColor: colors.ground },
    GROUP_INPUT_NAME_BLOCK_STYLE: { flex: 1, justifyContent: "center", gap: 12, padding: space.login },
    GROUP_INPUT_NAME_TITLE_TEXT_STYLE: { ...type.title, textAlign: "center", color: colors.text },
    GROUP_INPUT_NAME_GROUP_NAME_BLOCK_STYLE: { ...field, marginBottom: 8 },
    GROUP_INPUT_NAME_GROUP_NAME_INPUT_STYLE: fieldInput,
    GROUP_INPUT_NAME_DONE_BUTTON_STYLE: {
      ...button,
      minHeight: 56,
      borderRadius: radius.large,
      backgroundColor: colors.accent,
    },
    GROUP_INPUT_NAME_DONE_BUTTON_TEXT_STYLE: { ...buttonText, color: colors.surface },
    GROUP_INPUT_NAME_CANCEL_BUTTON_STYLE: { ...secondButton, minHeight: 56, borderRadius: radius.large },
    GROUP_INPUT_NAME_CANCEL_BUTTON_TEXT_STYLE: { ...buttonText, color: colors.text2 },
  }),
  GROUP_INPUT_NAME_GROUP_NAME_INPUT_PROPS_STYLE: inputProps,
};
