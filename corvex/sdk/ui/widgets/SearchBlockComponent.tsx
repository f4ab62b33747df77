/*
 * Renders a search field that holds its own text and reports changes to the parent. The parent
 * cannot set the text; it learns of typing through one callback and of the clear button through
 * the other. While the field is empty, a search picture that ignores touches takes the place of
 * the clear button.
 */
import { Touchable } from "kit/layers/Touchable";
import { useState } from "react";
import { Image, type StyleProp, Text, TextInput, View, type ViewStyle } from "react-native";
import { useCorvexSdk } from "../useCorvexSdk";

interface Props {
  placeholder: string;
  containerStyle?: StyleProp<ViewStyle>;
  /** Called with the complete text after every change. */
  onSearchTextChanged: (text: string) => void;
  /**
   * Called by the clear button. Deleting the last character by hand calls `onSearchTextChanged`
   * with an empty string instead.
   */
  onSearchTextCleared: () => void;
}

export function SearchBlockComponent({
  placeholder,
  containerStyle,
  onSearchTextChanged,
  onSearchTextCleared,
}: Props) {
  const { CustomStyle, Language } = useCorvexSdk();
  const [searchText, setSearchText] = useState("");

  const onChangeText = (text: string) => {
    setSearchText(text);
    onSearchTextChanged(text);
  };
  // Changing `value` from code does not trigger the input's `onChangeText`, so a parent that
  // filters by the last reported text has to reset its filter in `onSearchTextCleared`.
  const onClearButtonPressed = () => {
    setSearchText("");
    onSearchTextCleared();
  };

  return (
    <View style={[CustomStyle.getStyle("SEARCH_BLOCK_STYLE"), containerStyle]}>
      <TextInput
        style={CustomStyle.getStyle("SEARCH_INPUT_STYLE")}
        value={searchText}
        placeholder={placeholder}
        accessibilityLabel={placeholder}
        returnKeyType="done"
        onChangeText={onChangeText}
        {...CustomStyle.getStyle("SEARCH_INPUT_PROPS_STYLE")}
      />
      {searchText ? (
        <Touchable
          style={CustomStyle.getStyle("SEARCH_CLEAR_BUTTON_BLOCK_STYLE")}
          accessibilityLabel={Language.getText("SPOKEN_CLEAR_SEARCH_TEXT")}
          onPress={onClearButtonPressed}
        >
          <Text style={CustomStyle.getStyle("SEARCH_CLEAR_BUTTON_TEXT_STYLE")}>×</Text>
        </Touchable>
      ) : (
        <View pointerEvents="none" style={CustomStyle.getStyle("SEARCH_IMAGE_BLOCK_STYLE")}>
          <Image
            source={CustomStyle.getImage("IMAGE_SEARCH")}
            style={CustomStyle.getStyle("SEARCH_IMAGE_STYLE")}
          />
        </View>
      )}
    </View>
  );
}
