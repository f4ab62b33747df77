/*
 * Keeps the typed text in its own state and hands it to `onSearch` when the keyboard's search key
 * or the button is pressed. Each edit is also reported through the optional `onSearchTextChanged`.
 */
import { Touchable } from "kit/layers/Touchable";
import { useState } from "react";
import { Image, Keyboard, type StyleProp, TextInput, View, type ViewStyle } from "react-native";
import { useTexts } from "../languages/useTexts";
import type { NameWith } from "../themes/ThemeStyles";
import { useTheme } from "../themes/useTheme";

interface Props {
  /**
   * The prefix of the theme keys: each style is looked up as `look` followed by a suffix such as
   * `_SEARCH_INPUT_STYLE`.
   */
  look: NameWith<"SEARCH_BUTTON_IMAGE_STYLE">;
  /** The style of the frame around the input and the button. */
  style: StyleProp<ViewStyle>;
  /**
   * Also serves as the accessibility label of the input.
   */
  placeholder: string;
  /**
   * Receives the text as typed: it is not trimmed, and it can be empty.
   */
  onSearch: (text: string) => void;
  onSearchTextChanged?: (text: string) => void;
}

/** A search field with a button. Searches when the agent submits the text, not while typing. */
export function SearchBox({ look, style, placeholder, onSearch, onSearchTextChanged }: Props) {
  const texts = useTexts();
  const theme = useTheme();
  // The parent cannot set or clear the text; it starts empty with each mount.
  const [searchText, setSearchText] = useState("");
  const onSearchButtonPressed = () => {
    Keyboard.dismiss();
    onSearch(searchText);
  };
  return (
    <View style={style}>
      <TextInput
        {...theme[`${look}_SEARCH_INPUT_PROPS_STYLE`]}
        style={theme[`${look}_SEARCH_INPUT_STYLE`]}
        placeholder={placeholder}
        accessibilityLabel={placeholder}
        returnKeyType="search"
        autoCapitalize="none"
        value={searchText}
        onChangeText={(text) => {
          // The input is controlled, so it would fall back to the old text without this update.
          setSearchText(text);
          onSearchTextChanged?.(text);
        }}
        onSubmitEditing={onSearchButtonPressed}
      />
      <Touchable
        accessibilityLabel={texts.SPOKEN_SEARCH_TEXT}
        style={theme[`${look}_SEARCH_BUTTON_BLOCK_STYLE`]}
        onPress={onSearchButtonPressed}
      >
        <Image source={theme.IMAGE_SEARCH} style={theme[`${look}_SEARCH_BUTTON_IMAGE_STYLE`]} />
      </Touchable>
    </View>
  );
}
