import { Touchable } from "kit/layers/Touchable";
import { Text, View } from "react-native";
import { useLanguageSheet } from "../../common/hooks/useLanguageSheet";
import { useTexts } from "../../languages/useTexts";
import { useAppNavigation } from "../../navigation/useAppNavigation";
import { useTheme } from "../../themes/useTheme";

interface Props {
  screen: "AUTHENTICATION_BY_ACCOUNT" | "AUTHENTICATION_REGISTER";
  onSubmitButtonPressed: () => void;
}

/** What stands below the fields of the login and of the registration. */
export function FormActions({ screen, onSubmitButtonPressed }: Props) {
  const theme = useTheme();
  const texts = useTexts();
  const navigation = useAppNavigation();
  const onSelectLanguageButtonPressed = useLanguageSheet(screen);

  return (
    <>
      <View style={theme[`${screen}_ACTIONS_BLOCK_STYLE`]}>
        <Touchable style={theme[`${screen}_SUBMIT_BUTTON_BLOCK_STYLE`]} onPress={onSubmitButtonPressed}>
          <Text style={theme[`${screen}_SUBMIT_BUTTON_TEXT_STYLE`]}>
            {texts[`${screen}_SUBMIT_BUTTON_TITLE_TEXT`]}
          </Text>
        </Touchable>
        <Touchable style={theme[`${screen}_BACK_BUTTON_BLOCK_STYLE`]} onPress={() => navigation.goBack()}>
          <Text style={theme[`${screen}_BACK_BUTTON_TEXT_STYLE`]}>
            {texts[`${screen}_BACK_BUTTON_TITLE_TEXT`]}
          </Text>
        </Touchable>
      </View>
      <Touchable
        style={theme[`${screen}_CHANGE_LANGUAGE_BUTTON_BLOCK_STYLE`]}
        onPress={onSelectLanguageButtonPressed}
      >
        <Text style={theme[`${screen}_CHANGE_LANGUAGE_BUTTON_TEXT_STYLE`]}>
          {texts[`${screen}_CHANGE_LANGUAGE_TITLE_TEXT`]}
        </Text>
      </Touchable>
    </>
  );
}
