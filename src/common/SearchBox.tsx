import { Touchable } from "kit/layers/Touchable";
import { useState } from "react";
import { Image, Keyboard, TextInput, View } from "react-native";
import { useTexts } from "../languages/useTexts";
import { useTheme } from "../themes/useTheme";

interface Props {
  placeholder: string;
  onSearch: (text: string) => void;
  onSearchTextChanged?: (text: string) => void;
}

/** Searches only when asked to, not while the agent types. */
export function SearchBox({ placeholder, onSearch, onSearchTextChanged }: Props) {
  const texts = useTexts();
  const theme = useTheme();
  const [searchText, setSearchText] = useState("");
  const onSearchButtonPressed = () => {
    Keyboard.dismiss();
    onSearch(searchText);
  };
  return (
    <View style={theme.COMMON_SEARCH_BOX_BLOCK_STYLE}>
      <TextInput
        {...theme.COMMON_SEARCH_BOX_INPUT_PROPS_STYLE}
        style={theme.COMMON_SEARCH_BOX_INPUT_STYLE}
        placeholder={placeholder}
        accessibilityLabel={placeholder}
        returnKeyType="search"
        autoCapitalize="none"
        value={searchText}
        onChangeText={(text) => {
          setSearchText(text);
          onSearchTextChanged?.(text);
        }}
        onSubmitEditing={onSearchButtonPressed}
      />
      <Touchable
        accessibilityLabel={texts.SPOKEN_SEARCH_TEXT}
        style={theme.COMMON_SEARCH_BOX_BUTTON_BLOCK_STYLE}
        onPress={onSearchButtonPressed}
      >
        <Image source={theme.IMAGE_SEARCH} style={theme.COMMON_SEARCH_BOX_BUTTON_IMAGE_STYLE} />
      </Touchable>
    </View>
  );
}
