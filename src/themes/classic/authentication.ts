import { styleTable } from "kit/look/styleTable";
import { colors, field, fieldInput, inputProps, radius, space, type } from "kit/look/tokens";
import { waiting } from "./looks";

const underlined = { ...type.secondary, color: colors.text2, textDecorationLine: "underline" } as const;
const language = {
  alignSelf: "center",
  minHeight: 44,
  justifyContent: "center",
  paddingHorizontal: 16,
} as const;

const largeButton = {
  width: "100%",
  minHeight: 56,
  borderRadius: radius.large,
  alignItems: "center",
  justifyContent: "center",
  paddingHorizontal: 16,
  paddingVertical: 8,
} as const;

/** Keeps the pictures from filling a tablet or a browser window. */
const column = { width: "100%", maxWidth: 430, alignSelf: "center", paddingBottom: 24 } as const;

/** The two forms are drawn alike. */
const form = {
  inputBlock: { ...field, marginTop: 12 },
  input: fieldInput,
  showPasswordButton: {
    position: "absolute",
    bottom: 10,
    right: 0,
    marginRight: 12,
    width: 30,
    height: 30,
    alignItems: "center",
    justifyContent: "center",
  },
  showPasswordImage: { width: 20, height: 12 },
  actions: {
    flexDirection: "row",
    flexWrap: "wrap",
    justifyContent: "flex-end",
    alignItems: "baseline",
    marginTop: 8,
  },
  submitButton: { minHeight: 52, paddingHorizontal: 14, paddingVertical: 12 },
  submitText: { ...type.title, color: colors.accent },
  backButton: { minHeight: 50, paddingLeft: 14, paddingVertical: 12 },
  backText: { ...type.body, color: colors.text2 },
} as const;

/** The start of an agent who is not logged in, the login and the registration. */
export const authenticationStyles = styleTable({
  AUTHENTICATION_BY_ACCOUNT_LOADING: waiting,
  AUTHENTICATION_REGISTER_LOADING: waiting,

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
  AUTHENTICATION_MAIN_CHANGE_LANGUAGE_BUTTON_BLOCK_STYLE: { ...language, marginTop: 8 },
  AUTHENTICATION_MAIN_CHANGE_LANGUAGE_BUTTON_TEXT_STYLE: underlined,

  AUTHENTICATION_BY_ACCOUNT_CONTAIN_BLOCK_STYLE: { flex: 1 },
  AUTHENTICATION_BY_ACCOUNT_CONTAIN_CONTAINER_BLOCK_STYLE: column,
  AUTHENTICATION_BY_ACCOUNT_IMAGE_BOUND_BLOCK_STYLE: { overflow: "hidden" },
  AUTHENTICATION_BY_ACCOUNT_IMAGE_BLOCK_STYLE: { width: "100%", height: "100%" },
  AUTHENTICATION_BY_ACCOUNT_CONTENT_BLOCK_STYLE: { paddingTop: 20, paddingHorizontal: space.login },
  AUTHENTICATION_BY_ACCOUNT_INPUT_BLOCK_STYLE: form.inputBlock,
  AUTHENTICATION_BY_ACCOUNT_INPUT_FIRST_STYLE: { marginTop: 0 },
  AUTHENTICATION_BY_ACCOUNT_INPUT_STYLE: form.input,
  AUTHENTICATION_BY_ACCOUNT_SHOW_PASSWORD_BUTTON_BLOCK_STYLE: form.showPasswordButton,
  AUTHENTICATION_BY_ACCOUNT_SHOW_PASSWORD_BUTTON_IMAGE_STYLE: form.showPasswordImage,
  AUTHENTICATION_BY_ACCOUNT_ACTIONS_BLOCK_STYLE: form.actions,
  AUTHENTICATION_BY_ACCOUNT_SUBMIT_BUTTON_BLOCK_STYLE: form.submitButton,
  AUTHENTICATION_BY_ACCOUNT_SUBMIT_BUTTON_TEXT_STYLE: form.submitText,
  AUTHENTICATION_BY_ACCOUNT_BACK_BUTTON_BLOCK_STYLE: form.backButton,
  AUTHENTICATION_BY_ACCOUNT_BACK_BUTTON_TEXT_STYLE: form.backText,
  AUTHENTICATION_BY_ACCOUNT_CHANGE_LANGUAGE_BUTTON_BLOCK_STYLE: language,
  AUTHENTICATION_BY_ACCOUNT_CHANGE_LANGUAGE_BUTTON_TEXT_STYLE: underlined,

  AUTHENTICATION_REGISTER_CONTAIN_BLOCK_STYLE: { flex: 1 },
  AUTHENTICATION_REGISTER_CONTAIN_CONTAINER_BLOCK_STYLE: {
    ...column,
    flexGrow: 1,
    justifyContent: "center",
    paddingTop: 24,
  },
  AUTHENTICATION_REGISTER_CONTENT_BLOCK_STYLE: { paddingHorizontal: space.login },
  AUTHENTICATION_REGISTER_HOOK_TEXT_STYLE: {
    ...type.title,
    color: colors.text,
    textAlign: "center",
    marginBottom: 8,
  },
  AUTHENTICATION_REGISTER_INPUT_BLOCK_STYLE: form.inputBlock,
  AUTHENTICATION_REGISTER_INPUT_STYLE: form.input,
  AUTHENTICATION_REGISTER_SHOW_PASSWORD_BUTTON_BLOCK_STYLE: form.showPasswordButton,
  AUTHENTICATION_REGISTER_SHOW_PASSWORD_BUTTON_IMAGE_STYLE: form.showPasswordImage,
  AUTHENTICATION_REGISTER_ACTIONS_BLOCK_STYLE: form.actions,
  AUTHENTICATION_REGISTER_SUBMIT_BUTTON_BLOCK_STYLE: form.submitButton,
  AUTHENTICATION_REGISTER_SUBMIT_BUTTON_TEXT_STYLE: form.submitText,
  AUTHENTICATION_REGISTER_BACK_BUTTON_BLOCK_STYLE: form.backButton,
  AUTHENTICATION_REGISTER_BACK_BUTTON_TEXT_STYLE: form.backText,
  AUTHENTICATION_REGISTER_CHANGE_LANGUAGE_BUTTON_BLOCK_STYLE: language,
  AUTHENTICATION_REGISTER_CHANGE_LANGUAGE_BUTTON_TEXT_STYLE: underlined,
});

export const authenticationInputs = {
  AUTHENTICATION_BY_ACCOUNT_INPUT_PROPS_STYLE: inputProps,
  AUTHENTICATION_REGISTER_INPUT_PROPS_STYLE: inputProps,
} as const;
