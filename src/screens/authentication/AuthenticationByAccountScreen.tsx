/*
 * Logs an agent in with a username and a password. The two inputs feed local state, and submitting
 * checks that neither is empty before the login request is sent. A successful answer is passed to
 * the session service, which starts the session; a failure ends in an alert, with a separate text
 * for a refused login.
 */
import { KeyboardScrollView } from "kit/platform/input/KeyboardScrollView";
import { useRef, useState } from "react";
import { Image, Keyboard, type TextInput, View } from "react-native";
import { login } from "../../api/authentication";
import { RefusedError } from "../../api/request";
import { useAction } from "../../common/hooks/useAction";
import { useAlerts } from "../../common/hooks/useAlerts";
import { useTexts } from "../../languages/useTexts";
import { readDeviceFields } from "../../services/deviceFields";
import { useSessionService } from "../../services/session/useSessionService";
import { useTheme } from "../../themes/useTheme";
import { CredentialInput } from "./CredentialInput";
import { FormActions } from "./FormActions";
import { useIntroductionSize } from "./useIntroductionSize";

/**
 * Tells the shared inputs and form buttons which screen they belong to.
 */
const screen = "AUTHENTICATION_BY_ACCOUNT";

export function AuthenticationByAccountScreen() {
  const theme = useTheme();
  const texts = useTexts();
  const { showError } = useAlerts();
  const sessionService = useSessionService();
  const [username, setUsername] = useState("");
  const [password, setPassword] = useState("");
  // Lets the username field move the focus here when the agent goes on to the next field.
  const passwordInput = useRef<TextInput>(null);
  const pictureSize = useIntroductionSize(0.8, 256);

  const { run: loginWithNormalAccount } = useAction(
    async () => {
      // The device fields are read before the request is sent, so a failure to read them also ends
      // in `onError` and no login takes place.
      const { token, user } = await login({ username, password, ...(await readDeviceFields()) });
      // Awaited inside the action, so an error while the session starts is reported like a failed
      // request.
      await sessionService.startSession({ token, user }, { isLogin: true });
    },
    {
      loading: { look: "AUTHENTICATION_BY_ACCOUNT", text: texts.LOADING_TEXT },
      // A `RefusedError` gets the text about the account. Other errors, such as a lost connection,
      // say nothing about the credentials and get the general text.
      onError: (error) =>
        showError(
          error instanceof RefusedError
            ? texts.AUTHENTICATION_BY_ACCOUNT_ACCOUNT_ERROR_TEXT
            : texts.AUTHENTICATION_BY_ACCOUNT_GENERAL_ERROR_TEXT,
        ),
    },
  );

  // Runs from the submit button and from the keyboard of the password field. The checks stop at
  // the first empty field, so one message appears at a time, with the username first.
  const onSubmitButtonPressed = () => {
    Keyboard.dismiss();
    if (!username) showError(texts.AUTHENTICATION_BY_ACCOUNT_EMPTY_USERNAME_ERROR_TEXT);
    else if (!password) showError(texts.AUTHENTICATION_BY_ACCOUNT_EMPTY_PASSWORD_ERROR_TEXT);
    else loginWithNormalAccount();
  };

  // With `keyboardShouldPersistTaps="handled"`, a tap on a button works at once while the keyboard
  // is open. By default the first tap would just close the keyboard.
  return (
    <View style={theme.SCREEN_BLOCK_STYLE}>
      <KeyboardScrollView
        style={theme.AUTHENTICATION_BY_ACCOUNT_CONTAIN_BLOCK_STYLE}
        contentContainerStyle={theme.AUTHENTICATION_BY_ACCOUNT_CONTAIN_CONTAINER_BLOCK_STYLE}
        keyboardShouldPersistTaps="handled"
        showsVerticalScrollIndicator={false}
      >
        <View style={[theme.AUTHENTICATION_BY_ACCOUNT_IMAGE_BOUND_BLOCK_STYLE, pictureSize]}>
          <Image
            source={theme.IMAGE_INTRODUCTION_1}
            resizeMode="stretch"
            style={theme.AUTHENTICATION_BY_ACCOUNT_IMAGE_BLOCK_STYLE}
          />
        </View>
        <View style={theme.AUTHENTICATION_BY_ACCOUNT_CONTENT_BLOCK_STYLE}>
          <CredentialInput
            isFirst
            screen={screen}
            placeholder={texts.AUTHENTICATION_BY_ACCOUNT_USERNAME_PLACEHOLDER_TEXT}
            autoComplete="username"
            value={username}
            onChangeText={setUsername}
            onNext={() => passwordInput.current?.focus()}
          />
          <CredentialInput
            ref={passwordInput}
            showButton="AUTHENTICATION_BY_ACCOUNT_SHOW"
            screen={screen}
            placeholder={texts.AUTHENTICATION_BY_ACCOUNT_PASSWORD_PLACEHOLDER_TEXT}
            autoComplete="current-password"
            value={password}
            onChangeText={setPassword}
            onSubmitEditing={onSubmitButtonPressed}
          />
          <FormActions
            screen={screen}
            submitTitle={texts.AUTHENTICATION_BY_ACCOUNT_SUBMIT_BUTTON_TITLE_TEXT}
            backTitle={texts.AUTHENTICATION_BY_ACCOUNT_BACK_BUTTON_TITLE_TEXT}
            languageTitle={texts.AUTHENTICATION_BY_ACCOUNT_CHANGE_LANGUAGE_TITLE_TEXT}
            onSubmitButtonPressed={onSubmitButtonPressed}
          />
        </View>
      </KeyboardScrollView>
    </View>
  );
}
