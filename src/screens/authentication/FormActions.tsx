/*
 * Lays out the submit, back and language buttons that both authentication forms share. Submitting
 * is left to the parent through onSubmitButtonPressed, while going back and choosing a language
 * are handled here. The screen name selects the styles and is also passed to useLanguageSheet.
 */
import { Touchable } from "kit/layers/Touchable";
import { Text, View } from "react-native";
import { useLanguageSheet } from "../../common/hooks/useLanguageSheet";
import { useAppNavigation } from "../../navigation/useAppNavigation";
import { useTheme } from "../../themes/useTheme";

interface Props {
  screen: "AUTHENTICATION_BY_ACCOUNT" | "AUTHENTICATION_REGISTER";
  submitTitle: string;
  backTitle: string;
  languageTitle: string;
  /**
   * This component keeps no busy state, so the handler itself must deal with a second press during
   * a request.
   */
  onSubmitButtonPressed: () => void;
}

/** The buttons below the input fields of the login and registration forms. */
export function FormActions({ screen, submitTitle, backTitle, languageTitle, onSubmitButtonPressed }: Props) {
  const theme = useTheme();
  const navigation = useAppNavigation();
  // The hook runs during rendering; the function it returns runs when the language button is
  // pressed.
  const onSelectLanguageButtonPressed = useLanguageSheet(screen);

  return (
    <>
      <View style={theme[`${screen}_ACTIONS_BLOCK_STYLE`]}>
        <Touchable style={theme[`${screen}_SUBMIT_BUTTON_BLOCK_STYLE`]} onPress={onSubmitButtonPressed}>
          <Text style={theme[`${screen}_SUBMIT_BUTTON_TEXT_STYLE`]}>{submitTitle}</Text>
        </Touchable>
        <Touchable style={theme[`${screen}_BACK_BUTTON_BLOCK_STYLE`]} onPress={() => navigation.goBack()}>
          <Text style={theme[`${screen}_BACK_BUTTON_TEXT_STYLE`]}>{backTitle}</Text>
        </Touchable>
      </View>
      <Touchable
        style={theme[`${screen}_CHANGE_LANGUAGE_BUTTON_BLOCK_STYLE`]}
        onPress={onSelectLanguageButtonPressed}
      >
        <Text style={theme[`${screen}_CHANGE_LANGUAGE_BUTTON_TEXT_STYLE`]}>{languageTitle}</Text>
      </Touchable>
    </>
  );
}
