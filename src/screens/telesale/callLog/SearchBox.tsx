/*
 * Draws a controlled search field with a button beside it. The text lives in the parent: an edit
 * goes out through `onSearchTextChanged` and stays in the field only if it comes back as
 * `searchText`. The search key of the keyboard and the button share one handler. It is given no
 * text, so the parent has to search with the text that it holds.
 */
import { Touchable } from "kit/layers/Touchable";
import { Image, TextInput, View } from "react-native";
import { useTexts } from "../../../languages/useTexts";
import { useTheme } from "../../../themes/useTheme";

interface Props {
  searchText: string;
  onSearchTextChanged: (text: string) => void;
  /** Also from the keyboard. */
  onSearchButtonPressed: () => void;
}

export function SearchBox({ searchText, onSearchTextChanged, onSearchButtonPressed }: Props) {
  const texts = useTexts();
  const theme = useTheme();
  return (
    <View style={theme.TELESALE_CALL_LOGS_SEARCH_INPUT_BLOCK_STYLE}>
      <TextInput
        {...theme.TELESALE_CALL_LOGS_SEARCH_INPUT_PROPS_STYLE}
        style={theme.TELESALE_CALL_LOGS_SEARCH_INPUT_STYLE}
        placeholder={texts.TELESALE_CALL_LOGS_CALLS_SEARCH_PLACEHOLDER_TEXT}
        accessibilityLabel={texts.TELESALE_CALL_LOGS_CALLS_SEARCH_PLACEHOLDER_TEXT}
        returnKeyType="search"
        autoCapitalize="none"
        value={searchText}
        onChangeText={onSearchTextChanged}
        onSubmitEditing={onSearchButtonPressed}
      />
      <Touchable
        accessibilityLabel={texts.SPOKEN_SEARCH_TEXT}
        style={theme.TELESALE_CALL_LOGS_SEARCH_BUTTON_BLOCK_STYLE}
        onPress={onSearchButtonPressed}
      >
        <Image source={theme.IMAGE_SEARCH} style={theme.TELESALE_CALL_LOGS_SEARCH_BUTTON_IMAGE_STYLE} />
      </Touchable>
    </View>
  );
}
