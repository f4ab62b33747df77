/*
 * Lets the agent type a new password twice and sends it for the account of the given session. Both
 * entries share one state object, and the inputs are rendered from a list of its keys. A submit
 * passes through local checks first, and the request starts only when both entries are filled and
 * equal. OverlayForm supplies the frame, the buttons and the question before closing.
 */
import { useState } from "react";
import { Keyboard, TextInput, View } from "react-native";
import { changePassword } from "../api/authentication";
import type { AuthenticatedData } from "../api/records/user";
import { useAction } from "../common/hooks/useAction";
import { useAlerts } from "../common/hooks/useAlerts";
import { useTexts } from "../languages/useTexts";
import { useTheme } from "../themes/useTheme";
import { OverlayForm } from "./OverlayForm";

interface Props {
  session: AuthenticatedData;
  close: () => void;
}

/** A form to set a password, for agents whose account has none. */
export function UpdatePassword({ session, close }: Props) {
  const theme = useTheme();
  const texts = useTexts();
  const { showError, showInformation } = useAlerts();
  const [inputs, setInputs] = useState({ password: "", confirmPassword: "" });
  const { password, confirmPassword } = inputs;
  // Pairs each key of inputs with its title, in the order on the screen. The const assertion keeps
  // the keys as literal types, which inputs[field] needs.
  const fields = [
    ["password", texts.UPDATE_PASSWORD_PASSWORD_TITLE_TEXT],
    ["confirmPassword", texts.UPDATE_PASSWORD_CONFIRM_PASSWORD_TITLE_TEXT],
  ] as const;

  const { run: updatePassword } = useAction(
    async () => {
      // Only the password is sent. The confirmation has done its work in the comparison on submit.
      await changePassword(session.token, session.user.uid, password);
      showInformation(texts.UPDATE_PASSWORD_UPDATE_SUCCESS_TEXT);
      // Reached only after a successful request. After a failure, the form stays open with both
      // entries, so the agent can try again.
      close();
    },
    {
      loading: { look: "UPDATE_PASSWORD", text: texts.LOADING_TEXT },
      onError: () => showError(texts.UPDATE_PASSWORD_UPDATE_ERROR_TEXT),
    },
  );

  // Shows at most one error per press. An empty confirmation is caught before the comparison, so
  // it gets its own message instead of the one about different entries. The comparison is exact:
  // "Abc" and "abc" do not match.
  const onSubmitButtonPressed = () => {
    Keyboard.dismiss();
    if (!password) showError(texts.UPDATE_PASSWORD_PASSWORD_EMPTY_ERROR_TEXT);
    else if (!confirmPassword) showError(texts.UPDATE_PASSWORD_CONFIRM_PASSWORD_EMPTY_ERROR_TEXT);
    else if (confirmPassword !== password)
      showError(texts.UPDATE_PASSWORD_CONFIRM_PASSWORD_NOT_MATCHED_ERROR_TEXT);
    else updatePassword();
  };

  // One filled entry is enough for the stricter question before closing. The title is both the
  // placeholder and the accessibility label, because a placeholder is no longer visible once the
  // agent has typed something. The return key does not submit the form; that takes the submit
  // button.
  return (
    <OverlayForm
      look="UPDATE_PASSWORD"
      text={{
        title: texts.UPDATE_PASSWORD_TITLE_TEXT,
        submit: texts.UPDATE_PASSWORD_SUBMIT_BUTTON_TEXT,
        cancel: texts.UPDATE_PASSWORD_CANCEL_BUTTON_TEXT,
        closeWarning: texts.UPDATE_PASSWORD_CLOSE_WARNING_TEXT,
        discardWarning: texts.UPDATE_PASSWORD_DISCARD_CHANGED_WARNING_TEXT,
      }}
      isFilled={Boolean(password || confirmPassword)}
      onSubmitButtonPressed={onSubmitButtonPressed}
      close={close}
    >
      <View style={theme.UPDATE_PASSWORD_INPUTS_BLOCK_STYLE}>
        {fields.map(([field, title]) => (
          <View key={field} style={theme.UPDATE_PASSWORD_INPUT_BLOCK_STYLE}>
            <TextInput
              {...theme.UPDATE_PASSWORD_INPUT_PROPS_STYLE}
              style={theme.UPDATE_PASSWORD_INPUT_STYLE}
              placeholder={title}
              accessibilityLabel={title}
              secureTextEntry
              autoCapitalize="none"
              autoComplete="new-password"
              autoCorrect={false}
              returnKeyType="done"
              value={inputs[field]}
              onChangeText={(text) => setInputs((before) => ({ ...before, [field]: text }))}
            />
          </View>
        ))}
      </View>
    </OverlayForm>
  );
}
