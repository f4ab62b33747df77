/*
 * Lets the user enter a phone number on a key pad and opens the callout screen with it. The number
 * is kept as a string in the state of the screen, and the keys change it by appending a character,
 * deleting the last one or clearing it. Continue reads that state and either navigates or shows an
 * alert, so an unusable entry never leaves this screen.
 */
import { Alert } from "kit/layers/alert";
import { Touchable } from "kit/layers/Touchable";
import { FittedText } from "kit/platform/input/FittedText";
import { useState } from "react";
import { Image, ScrollView, Text, View } from "react-native";
import { BackHeader } from "../../../common/BackHeader";
import { RouteNames } from "../../../constants/RouteNames";
import { useTexts } from "../../../languages/useTexts";
import { useAppNavigation } from "../../../navigation/useAppNavigation";
import { useTheme } from "../../../themes/useTheme";

/** The empty string is the key that deletes the last character. */
const keyRows = [
  ["1", "2", "3"],
  ["4", "5", "6"],
  ["7", "8", "9"],
  ["+", "0", ""],
];

export function CallKeyPadScreen() {
  const texts = useTexts();
  const theme = useTheme();
  const navigation = useAppNavigation();
  // A string rather than a numeric value, because a leading zero or plus sign is part of the
  // number. It is empty or starts with a digit or "+", and a "+" can occur only at the start.
  const [numbers, setNumbers] = useState("");

  // The new number is computed from the previous state and not from `numbers` of the last render,
  // so that quick presses before the next render are all counted.
  const onNumberPressed = (key: string) =>
    setNumbers((previous) => {
      // Deleting from an empty number gives an empty string again, so this needs no check.
      if (!key) return previous.slice(0, -1);
      // A plus sign is accepted as the first character and ignored after that: "+" on "" gives
      // "+", but "+" on "12" leaves "12". Digits are appended without a limit on the length.
      return key === "+" && previous ? previous : previous + key;
    });

  const onContinueButtonPressed = () => {
    // A plus sign without digits counts as empty. There is no other check of the number, so "+3"
    // or "0" is passed on as it is.
    if (numbers && numbers !== "+") {
      navigation.navigate(RouteNames.NAVIGATION_SCREEN_CALL_CENTER_CALLOUT, { toPhoneNumber: numbers });
      return;
    }
    // Reached just for "" and "+". The entry is kept, and the user can go on typing after closing
    // the alert.
    Alert.alert(texts.ALERT_TITLE_CONFIRM_TEXT, texts.TELESALE_CALL_KEY_PAD_ERROR_NUMBERS_EMPTY_TEXT, [
      { text: texts.ALERT_OK_BUTTON_TITLE_TEXT },
    ]);
  };

  // The delete key has an empty string as its key, which selects the backspace image, the spoken
  // label and the long press that clears the number. The other keys have no long press action. The
  // first key of a row identifies the row, so these must stay distinct.
  return (
    <View style={theme.SCREEN_BLOCK_STYLE}>
      <BackHeader look="TELESALE_CALL_KEY_PAD" title={texts.TELESALE_CALL_KEY_PAD_TITLE_TEXT} />
      <ScrollView
        style={theme.SCREEN_BODY_BLOCK_STYLE}
        contentContainerStyle={theme.TELESALE_CALL_KEY_PAD_SCREEN_BODY_BLOCK_STYLE}
      >
        <FittedText
          {...theme.TELESALE_CALL_KEY_PAD_SCREEN_BODY_INPUT_PROPS_STYLE}
          style={theme.TELESALE_CALL_KEY_PAD_SCREEN_BODY_INPUT_BLOCK_STYLE}
        >
          {numbers}
        </FittedText>
        <View style={theme.TELESALE_CALL_KEY_PAD_NUMBERS_BLOCK_STYLE}>
          {keyRows.map((keys) => (
            <View key={keys[0]} style={theme.TELESALE_CALL_KEY_PAD_NUMBERS_ROW_BLOCK_STYLE}>
              {keys.map((key, column) => (
                <Touchable
                  key={key}
                  accessibilityLabel={key || texts.SPOKEN_CLEAR_TEXT}
                  style={[
                    theme.TELESALE_CALL_KEY_PAD_NUMBERS_ROW_ITEM_BLOCK_STYLE,
                    column === 1 && theme.TELESALE_CALL_KEY_PAD_NUMBERS_ROW_ITEM_MIDDLE_STYLE,
                  ]}
                  onPress={() => onNumberPressed(key)}
                  onLongPress={key ? undefined : () => setNumbers("")}
                >
                  {key ? (
                    <Text
                      maxFontSizeMultiplier={1.3}
                      style={theme.TELESALE_CALL_KEY_PAD_NUMBERS_ROW_ITEM_TEXT_STYLE}
                    >
                      {key}
                    </Text>
                  ) : (
                    <Image
                      source={theme.IMAGE_BACKSPACE}
                      style={theme.TELESALE_CALL_KEY_PAD_NUMBERS_ROW_ITEM_IMAGE_STYLE}
                    />
                  )}
                </Touchable>
              ))}
            </View>
          ))}
        </View>
        <View style={theme.TELESALE_CALL_KEY_PAD_NUMBERS_ACTIONS_BLOCK_STYLE}>
          <Touchable
            style={theme.TELESALE_CALL_KEY_PAD_NUMBERS_ACTIONS_CONTINUE_BUTTON_BLOCK_STYLE}
            onPress={onContinueButtonPressed}
          >
            <Text style={theme.TELESALE_CALL_KEY_PAD_NUMBERS_ACTIONS_CONTINUE_BUTTON_TEXT_STYLE}>
              {texts.TELESALE_CALL_KEY_PAD_BUTTON_CONTINUE_TEXT}
            </Text>
          </Touchable>
        </View>
      </ScrollView>
    </View>
  );
}
