/*
 * Builds the style table for the start screen before login, the login form and the registration
 * form. Both forms spread the shared `form` block first and then add their own keys, so a change
 * in `form` reaches both screens, while a key written after the spread wins over it. The spreads
 * are shallow: a nested style given again replaces the whole nested object. The constants stand
 * above the tables because these read them while the module loads. `beforeLogin` spreads the
 * exported table into one flat object, where a key equal to one from an earlier table would
 * replace it.
 */
import { styleTable } from "kit/look/styleTable";
import { colors, field, fieldInput, inputProps, radius, space, type } from "kit/look/tokens";
import { loadingMessage } from "./looks";

/** Limits the size of the pictures on tablets and in browser windows. */
const column = { width: "100%", maxWidth: 430, alignSelf: "center", paddingBottom: 24 } as const;

/**
 * The shape shared by the two stacked buttons of the start screen, for login by account and for
 * registration. It sets no colours: the first adds an accent background, the second a light
 * background with a 1.5 border. React Native counts the border inside the box, so both buttons
 * keep the same minimum of 56. `minHeight` instead of a fixed height lets a button grow when a
 * long translation wraps. `as const` keeps values such as "center" as literal types, which the
 * style types expect.
 */
const largeButton = {
  width: "100%",
  minHeight: 56,
  borderRadius: radius.large,
  alignItems: "center",
  justifyContent: "center",
  paddingHorizontal: 16,
  paddingVertical: 8,
} as const;

/**
 * Used unchanged by the login and the registration through `form`, and with an extra `marginTop`
 * of 8 on the start screen. There `BLOCK_STYLE` has to be spread again, because a bare `{
 * marginTop: 8 }` would replace the nested object and lose the height, the padding and the
 * centring. `alignSelf` keeps the button as wide as its text plus 16 on both sides, and
 * `minHeight` leaves enough room for a finger around the small text.
 */
const languageButton = {
  BLOCK_STYLE: { alignSelf: "center", minHeight: 44, justifyContent: "center", paddingHorizontal: 16 },
  TEXT_STYLE: { ...type.secondary, color: colors.text2, textDecorationLine: "underline" },
} as const;

/** The styles of the button with the eye, which shows the password. */
const showButton = {
  BLOCK_STYLE: {
    position: "absolute",
    bottom: 10,
    right: 0,
    marginRight: 12,
    width: 30,
    height: 30,
    alignItems: "center",
    justifyContent: "center",
  },
  IMAGE_STYLE: { width: 20, height: 12 },
} as const;

/** The styles that the login and the registration share. */
const form = styleTable({
  CONTAIN_BLOCK_STYLE: { flex: 1 },
  INPUT_BLOCK_STYLE: { ...field, marginTop: 12 },
  INPUT_STYLE: fieldInput,
  INPUT_PROPS_STYLE: inputProps,
  SHOW_PASSWORD_BUTTON: showButton,
  ACTIONS_BLOCK_STYLE: {
    flexDirection: "row",
    flexWrap: "wrap",
    justifyContent: "flex-end",
    alignItems: "baseline",
    marginTop: 8,
  },
  SUBMIT_BUTTON_BLOCK_STYLE: { minHeight: 52, paddingHorizontal: 14, paddingVertical: 12 },
  SUBMIT_BUTTON_TEXT_STYLE: { ...type.title, color: colors.accent },
  BACK_BUTTON_BLOCK_STYLE: { minHeight: 50, paddingLeft: 14, paddingVertical: 12 },
  BACK_BUTTON_TEXT_STYLE: { ...type.body, color: colors.text2 },
  CHANGE_LANGUAGE_BUTTON: languageButton,
  LOADING: loadingMessage,
});

/** The styles of the start screen for agents who are not logged in, the login and the registration. */
export const authenticationStyles = styleTable({
  AUTHENTICATION_MAIN_CONTAIN_BLOCK_STYLE: { flex: 1 },
  AUTHENTICATION_MAIN_CONTAIN_CONTAINER_BLOCK_STYLE: column,
  AUTHENTICATION_MAIN_IMAGES_BOUND_BLOCK_STYLE: { overflow: "hidden" },
  AUTHENTICATION_MAIN_IMAGES_BLOCK_STYLE: { flex: 1 },
  AUTHENTICATION_MAIN_IMAGES_ITEM_BLOCK_STYLE: { width: "100%", height: "100%" },
  AUTHENTICATION_MAIN_DOTS_BLOCK_STYLE: {
    flexDirection: "row",
    justifyContent: "center",
    gap: 8,
    marginTop: 12,
  },
  AUTHENTICATION_MAIN_DOTS_ITEM_BLOCK_STYLE: {
    width: 20,
    height: 20,
    borderRadius: 10,
    borderWidth: 1,
    borderColor: "transparent",
    alignItems: "center",
    justifyContent: "center",
  },
  AUTHENTICATION_MAIN_DOTS_ITEM_ACTIVE_STYLE: { borderColor: "#db1f1f" },
  AUTHENTICATION_MAIN_DOTS_ITEM_CENTER_STYLE: {
    width: 9,
    height: 9,
    borderRadius: 5,
    backgroundColor: colors.accent,
  },
  AUTHENTICATION_MAIN_LOGIN_BLOCK_STYLE: { paddingTop: 12, paddingHorizontal: space.login },
  AUTHENTICATION_MAIN_CHOOSE_TEXT_STYLE: {
    ...type.secondary,
    color: colors.text2,
    textAlign: "center",
    marginBottom: 12,
  },
  AUTHENTICATION_MAIN_LOGIN_BY_ACCOUNT_BUTTON_BLOCK_STYLE: { ...largeButton, backgroundColor: colors.accent },
  AUTHENTICATION_MAIN_LOGIN_BY_ACCOUNT_BUTTON_TEXT_STYLE: {
    ...type.title,
    color: colors.surface,
    textAlign: "center",
  },
  AUTHENTICATION_MAIN_OR_TEXT_STYLE: {
    ...type.secondary,
    color: colors.text2,
    textAlign: "center",
    marginVertical: 8,
  },
  AUTHENTICATION_MAIN_RESGISTER_BUTTON_BLOCK_STYLE: {
    ...largeButton,
    backgroundColor: colors.surface,
    borderWidth: 1.5,
    borderColor: colors.text2,
  },
  AUTHENTICATION_MAIN_RESGISTER_BUTTON_TEXT_STYLE: {
    ...type.title,
    color: colors.text2,
    textAlign: "center",
  },
  AUTHENTICATION_MAIN_CHANGE_LANGUAGE_BUTTON: {
    ...languageButton,
    BLOCK_STYLE: { ...languageButton.BLOCK_STYLE, marginTop: 8 },
  },
  AUTHENTICATION_MAIN_LOADING: loadingMessage,

  AUTHENTICATION_BY_ACCOUNT: {
    ...form,
    CONTAIN_CONTAINER_BLOCK_STYLE: column,
    IMAGE_BOUND_BLOCK_STYLE: { overflow: "hidden" },
    IMAGE_BLOCK_STYLE: { width: "100%", height: "100%" },
    CONTENT_BLOCK_STYLE: { paddingTop: 20, paddingHorizontal: space.login },
    INPUT_FIRST_STYLE: { marginTop: 0 },
  },

  AUTHENTICATION_REGISTER: {
    ...form,
    CONTAIN_CONTAINER_BLOCK_STYLE: {
      ...column,
      flexGrow: 1,
      justifyContent: "center",
      paddingTop: 24,
    },
    CONTENT_BLOCK_STYLE: { paddingHorizontal: space.login },
    HOOK_TEXT_STYLE: { ...type.title, color: colors.text, textAlign: "center", marginBottom: 8 },
  },
  AUTHENTICATION_REGISTER_SHOW_CONFIRM_PASSWORD_BUTTON: showButton,
});
