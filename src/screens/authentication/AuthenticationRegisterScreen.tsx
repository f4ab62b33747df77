/*
 * Registers a new agent from four inputs and starts a session with the result. The inputs share
 * one state object and one table of refs, both keyed by field name, and `getInputProps` connects a
 * field to them. Submitting validates the data on the device first; only data without an error
 * reaches the request, whose failures are translated into a text for an alert.
 */
import { useScreenTitle } from "kit/hooks/useScreenTitle";
import { KeyboardScrollView } from "kit/platform/input/KeyboardScrollView";
import { useRef, useState } from "react";
import { Keyboard, Text, type TextInput, View } from "react-native";
import { useAction } from "../../common/hooks/useAction";
import { useAlerts } from "../../common/hooks/useAlerts";
import { DomainConstants } from "../../constants/DomainConstants";
import { useTexts } from "../../languages/useTexts";
import { readDeviceFields } from "../../services/deviceFields";
import { userArea } from "../../services/session/userArea";
import { useSessionService } from "../../services/session/useSessionService";
import { useTheme } from "../../themes/useTheme";
import { CredentialInput } from "./CredentialInput";
import { FormActions } from "./FormActions";
import { findRegistrationError, getRegistrationErrorKey, registerOrLogin } from "./registration";

/**
 * Without `as const`, the type would widen to `string` in the object that `getInputProps` returns,
 * and the inputs would no longer get the exact screen name.
 */
const screen = "AUTHENTICATION_REGISTER" as const;

type Field = "email" | "mobile" | "password" | "confirmPassword";

export function AuthenticationRegisterScreen() {
  const theme = useTheme();
  // Attached to the heading below as its ref.
  const title = useScreenTitle();
  const texts = useTexts();
  const { showError } = useAlerts();
  const sessionService = useSessionService();
  const [data, setData] = useState({ email: "", mobile: "", password: "", confirmPassword: "" });
  // Kept in a ref because storing an input must not cause a render. React sets an entry to null
  // when its input unmounts.
  const inputs = useRef<Partial<Record<Field, TextInput | null>>>({});
  // Builds the props that the four inputs have in common. `next` names the field that gets the
  // focus afterwards; the last field has none, so its `onNext` is undefined and it submits the
  // form instead.
  const getInputProps = (name: Field, next?: Field) => ({
    screen,
    ref: (input: TextInput | null) => {
      inputs.current[name] = input;
    },
    onNext: next && (() => inputs.current[next]?.focus()),
    value: data[name],
    // Builds on the latest state, not on the rendered one. If autofill changes several fields
    // before the next render, no change overwrites another.
    onChangeText: (text: string) => setData((before) => ({ ...before, [name]: text })),
  });

  const { run: registerAccount } = useAction(
    async () => {
      // `confirmPassword` is left out, since it matters for the check before the request and is
      // not sent.
      const { email, mobile, password } = data;
      // The mobile number doubles as the username.
      const { token, user } = await registerOrLogin({
        partner_id: null,
        type: DomainConstants.USER_TYPE_TELESALE,
        username: mobile,
        email,
        mobile,
        password,
        ...(await readDeviceFields()),
      });
      // The first area is worked out here from the new user and passed along explicitly, unlike in
      // the login by account.
      await sessionService.startSession({ token, user }, { isLogin: true, area: userArea(user, true) });
    },
    {
      loading: { look: "AUTHENTICATION_REGISTER", text: texts.LOADING_TEXT },
      // The error is mapped to the key of a text, so the message appears in the agent's language.
      onError: (error) => showError(texts[getRegistrationErrorKey(error)]),
    },
  );

  // Closes the keyboard first, then shows the validation message if there is one. The request
  // starts only when there is none.
  const onSubmitButtonPressed = () => {
    Keyboard.dismiss();
    const error = findRegistrationError(data, texts);
    if (error) showError(error);
    else registerAccount();
  };

  // The `next` arguments must follow the order on the screen: email, mobile, password,
  // confirmation. When a field is added or moved, its neighbour's argument has to change too.
  return (
    <View style={theme.SCREEN_BLOCK_STYLE}>
      <KeyboardScrollView
        style={theme.AUTHENTICATION_REGISTER_CONTAIN_BLOCK_STYLE}
        contentContainerStyle={theme.AUTHENTICATION_REGISTER_CONTAIN_CONTAINER_BLOCK_STYLE}
        keyboardShouldPersistTaps="handled"
        showsVerticalScrollIndicator={false}
      >
        <View style={theme.AUTHENTICATION_REGISTER_CONTENT_BLOCK_STYLE}>
          <Text ref={title} accessibilityRole="header" style={theme.AUTHENTICATION_REGISTER_HOOK_TEXT_STYLE}>
            {texts.AUTHENTICATION_REGISTER_HOOK_TEXT}
          </Text>
          <CredentialInput
            {...getInputProps("email", "mobile")}
            placeholder={texts.AUTHENTICATION_REGISTER_EMAIL_PLACEHOLDER_TEXT}
            autoComplete="email"
          />
          <CredentialInput
            {...getInputProps("mobile", "password")}
            placeholder={texts.AUTHENTICATION_REGISTER_MOBILE_PLACEHOLDER_TEXT}
            autoComplete="tel"
          />
          <CredentialInput
            showButton="AUTHENTICATION_REGISTER_SHOW"
            {...getInputProps("password", "confirmPassword")}
            placeholder={texts.AUTHENTICATION_REGISTER_PASSWORD_PLACEHOLDER_TEXT}
            autoComplete="new-password"
          />
          <CredentialInput
            showButton="AUTHENTICATION_REGISTER_SHOW_CONFIRM"
            {...getInputProps("confirmPassword")}
            onSubmitEditing={onSubmitButtonPressed}
            placeholder={texts.AUTHENTICATION_REGISTER_CONFIRM_PASSWORD_PLACEHOLDER_TEXT}
            autoComplete="new-password"
          />
          <FormActions
            screen={screen}
            submitTitle={texts.AUTHENTICATION_REGISTER_SUBMIT_BUTTON_TITLE_TEXT}
            backTitle={texts.AUTHENTICATION_REGISTER_BACK_BUTTON_TITLE_TEXT}
            languageTitle={texts.AUTHENTICATION_REGISTER_CHANGE_LANGUAGE_TITLE_TEXT}
            onSubmitButtonPressed={onSubmitButtonPressed}
          />
        </View>
      </KeyboardScrollView>
    </View>
  );
}
