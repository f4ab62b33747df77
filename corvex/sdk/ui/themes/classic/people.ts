import { styleTable } from "kit/look/styleTable";
import { colors, field, fieldInput, fonts, inputProps, radius, space, type } from "kit/look/tokens";
import { doneHeader, listRow } from "./shapes";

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
/** Two stand side by side as long as their words fit. */
const besideAnother = { flexGrow: 1, minWidth: "46%" } as const;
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
    MEMBER_NAME_TEXT_STYLE: { ...type.bodyBold, color: colors.text },

    USER_BLOCK_STYLE: { alignItems: "center", padding: space.screen, paddingTop: 20 },
    USER_AVATAR_BLOCK_STYLE: { width: 88, height: 88, borderRadius: 44 },
    USER_AVATAR_TEXT_STYLE: { fontSize: 35, lineHeight: 44 },
    USER_FULLNAME_TEXT_STYLE: { ...type.figure, marginTop: 12, textAlign: "center", color: colors.text },
    USER_ONLINE_TEXT_STYLE: { ...type.secondaryBold, color: colors.present },
    USER_OFFLINE_TEXT_STYLE: { ...type.secondary, color: colors.text2 },
    USER_BUTTONS_BLOCK_STYLE: { flexDirection: "row", gap: 28, marginTop: 24 },
    USER_BUTTON_STYLE: {
      width: 64,
      height: 64,
      borderRadius: 32,
      borderWidth: 1,
      borderColor: colors.line,
      alignItems: "center",
      justifyContent: "center",
      backgroundColor: colors.surface,
    },
    USER_BUTTON_IMAGE_STYLE: { width: 28, height: 28 },

    GROUP_INFORMATION_BLOCK_STYLE: {
      alignItems: "center",
      paddingVertical: 20,
      paddingHorizontal: space.screen,
      borderBottomWidth: 1,
      borderBottomColor: colors.line,
    },
    GROUP_INFORMATION_TEXT_STYLE: { ...type.secondary, color: colors.text2 },
    GROUP_NAME_BLOCK_STYLE: { minHeight: 48, justifyContent: "center", marginTop: 4 },
    GROUP_NAME_TEXT_STYLE: {
      ...type.figure,
      textAlign: "center",
      textDecorationLine: "underline",
      color: colors.text,
    },
    GROUP_NAME_EDIT_BLOCK_STYLE: {
      flexDirection: "row",
      alignItems: "center",
      alignSelf: "stretch",
      marginVertical: 8,
    },
    GROUP_NAME_INPUT_BLOCK_STYLE: { ...field, flex: 1, marginRight: 4 },
    GROUP_NAME_INPUT_STYLE: fieldInput,
    GROUP_NAME_CANCEL_TEXT_STYLE: { ...type.figure, color: colors.text2 },
    GROUP_BUTTON_STYLE: { width: 48, height: 48, alignItems: "center", justifyContent: "center" },
    GROUP_BUTTON_IMAGE_STYLE: { width: 24, height: 24 },
    GROUP_ACTIONS_BLOCK_STYLE: {
      flexDirection: "row",
      flexWrap: "wrap",
      alignSelf: "stretch",
      gap: 12,
      marginTop: 16,
    },
    GROUP_MAIN_ACTION_STYLE: { ...button, ...besideAnother, backgroundColor: colors.text },
    GROUP_MAIN_ACTION_TEXT_STYLE: { ...buttonText, color: colors.surface },
    GROUP_LEAVE_ACTION_STYLE: { ...secondButton, ...besideAnother },
    GROUP_LEAVE_ACTION_TEXT_STYLE: { ...buttonText, color: colors.text2 },
    GROUP_MEMBERS_LIST_MEMBER_BLOCK_STYLE: { ...listRow, paddingVertical: 0, paddingRight: 4, gap: 0 },
    GROUP_MEMBERS_LIST_MEMBER_INFORMATION_BLOCK_STYLE: {
      flex: 1,
      flexDirection: "row",
      alignItems: "center",
      gap: 12,
      minHeight: 71,
      paddingVertical: 8,
    },
    GROUP_MEMBERS_LIST_MEMBER_ADMIN_TEXT_STYLE: { color: colors.text },
    GROUP_MEMBERS_LIST_MEMBER_ONLINE_TEXT_STYLE: online,
    GROUP_MEMBERS_LIST_MEMBER_OFFLINE_TEXT_STYLE: offline,

    SELECT_MEMBERS_HEADER: doneHeader,
    SELECT_MEMBERS_LIST_STYLE: { flex: 1 },
    SELECT_MEMBERS_SECTION_TEXT_STYLE: {
      ...type.secondaryBold,
      paddingTop: 12,
      paddingBottom: 4,
      paddingHorizontal: space.screen,
      color: colors.text2,
    },
    SELECT_MEMBER_BLOCK_STYLE: listRow,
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
  GROUP_NAME_INPUT_PROPS_STYLE: inputProps,
  GROUP_INPUT_NAME_GROUP_NAME_INPUT_PROPS_STYLE: inputProps,
};
