/*
 * Loads the names of one address level from the server and lets the agent search them and pick
 * one. `addressQuery` turns the level and the address so far into the request, and the loaded
 * names stay in `record`. Typing only changes `keywords`, by which `filterNames` narrows the rows
 * on each render. A pick goes through `withPickedName` to `onSelected`, and closing is left to the
 * caller.
 */
import { useRecord } from "kit/hooks/useRecord";
import { OutsidePressArea } from "kit/layers/OutsidePressArea";
import { RadioRow } from "kit/layers/RadioRow";
import { Touchable } from "kit/layers/Touchable";
import { useSafeAreaPadding } from "kit/layers/useSafeAreaPadding";
import { KeyboardAvoidingBlock } from "kit/platform/input/KeyboardAvoidingBlock";
import { useKeyboardShown } from "kit/platform/input/useKeyboardShown";
import { useState } from "react";
import { FlatList, Pressable, Text, TextInput, View } from "react-native";
import { getAddresses } from "../api/address";
import type { AddressLevel, AddressValue } from "../api/records/address";
import { addressQuery, filterNames, withPickedName, withUnknown } from "../helpers/addressSelection";
import { useTexts } from "../languages/useTexts";
import { useToken } from "../store/hooks";
import { useTheme } from "../themes/useTheme";
import { useRadioStyles } from "./hooks/useRadioStyles";
import { MiddleBlock } from "./MiddleBlock";

interface Props {
  /**
   * The level decides both which names are requested and which field of the address a pick fills.
   */
  selectField: AddressLevel;
  /**
   * The address selected so far. Limits the list to places within the selected higher levels, for example to the
   * districts of the selected province.
   */
  preData: Partial<AddressValue>;
  /**
   * Compared with the row names by strict equality, so a name that differs only in accents or case
   * marks no row as selected.
   */
  selectedValue?: string;
  /**
   * Receives the whole address, not just the picked name. The levels below the picked one are
   * reset: a new district comes with an empty ward and street.
   */
  onSelected: (address: AddressValue) => void;
  onCancelled: () => void;
}

/**
 * A searchable list to select one level of an address, such as the district. Show it with `AppFullscreenModal`, and
 * close it in `onSelected` and `onCancelled`.
 */
export function AddressSelection({ selectField, preData, selectedValue, onSelected, onCancelled }: Props) {
  const texts = useTexts();
  const theme = useTheme();
  const radioStyles = useRadioStyles("COMMON_ADDRESS_SELECTION_COMBOBOX_OPTION");
  const safeAreaPadding = useSafeAreaPadding(20);
  const hasKeyboard = useKeyboardShown();
  const token = useToken();
  const [keywords, setKeywords] = useState("");
  // The request does not depend on `keywords`: the search works on the names already loaded, so it
  // must not be expected to find places that the server left out.
  const { record, loading, reload } = useRecord(async () => {
    const { data } = await getAddresses(token, addressQuery(selectField, preData));
    // A reply without an array counts as a failed load. Otherwise the list code would receive a
    // value that it cannot filter.
    if (!Array.isArray(data)) throw new Error("The response contains no list of addresses");
    // The entry for unknown information is added here, before the search, so it is filtered like
    // the other names.
    return withUnknown(data);
  });

  // Passed only to the message block, so pulling down retries while there is no list. The search
  // text is cleared so that the new list starts unfiltered.
  const onRefresh = () => {
    setKeywords("");
    reload();
  };

  // `record` is tested before `loading`, so a loaded list has priority over the message. Without a
  // record, `loading` chooses between the loading text and the empty text, and a failed load shows
  // the latter. Row keys combine the position and the name, because a name alone would clash if
  // the server sent it twice.
  return (
    <View style={[theme.COMMON_ADDRESS_SELECTION_BLOCK_STYLE, safeAreaPadding]}>
      <OutsidePressArea onPressed={onCancelled} />
      {record ? (
        <KeyboardAvoidingBlock
          style={[
            theme.COMMON_ADDRESS_SELECTION_CONTENT_BLOCK_STYLE,
            hasKeyboard && theme.COMMON_ADDRESS_SELECTION_CONTENT_HAS_KEYBOARD_STYLE,
          ]}
        >
          <View style={theme.COMMON_ADDRESS_SELECTION_SEARCH_BLOCK_STYLE}>
            <TextInput
              {...theme.COMMON_ADDRESS_SELECTION_SEARCH_INPUT_PROPS_STYLE}
              style={theme.COMMON_ADDRESS_SELECTION_SEARCH_INPUT_STYLE}
              placeholder={texts.COMMON_ADDRESS_SELECTION_SEARCH_PLACEHOLDER_TEXT}
              accessibilityLabel={texts.COMMON_ADDRESS_SELECTION_SEARCH_PLACEHOLDER_TEXT}
              autoCorrect={false}
              returnKeyType="done"
              value={keywords}
              onChangeText={setKeywords}
            />
          </View>
          <FlatList
            style={theme.COMMON_ADDRESS_SELECTION_COMBOBOX_BLOCK_STYLE}
            contentContainerStyle={theme.COMMON_ADDRESS_SELECTION_COMBOBOX_CONTAINER_BLOCK_STYLE}
            showsVerticalScrollIndicator={false}
            keyboardShouldPersistTaps="handled"
            data={filterNames(record, keywords)}
            keyExtractor={(name, position) => `${position} ${name}`}
            renderItem={({ item, index }) => (
              <RadioRow
                testID={`picker_item_${index}`}
                title={item}
                selected={item === selectedValue}
                onPress={() => onSelected(withPickedName(selectField, preData, item))}
                styles={radioStyles}
              />
            )}
          />
          <Touchable style={theme.COMMON_ADDRESS_SELECTION_CANCEL_BUTTON_BLOCK_STYLE} onPress={onCancelled}>
            <Text style={theme.COMMON_ADDRESS_SELECTION_CANCEL_BUTTON_TEXT_STYLE}>
              {texts.COMMON_ADDRESS_SELECTION_CANCEL_BUTTON_TITLE_TEXT}
            </Text>
          </Touchable>
        </KeyboardAvoidingBlock>
      ) : (
        // A press anywhere closes the selection, because the message has no button and iPhones have no Back button.
        <Pressable
          accessible={false}
          style={theme.COMMON_ADDRESS_SELECTION_MESSAGE_BLOCK_STYLE}
          onPress={onCancelled}
        >
          <MiddleBlock
            text={loading ? texts.LOADING_TEXT : texts.COMMON_ADDRESS_SELECTION_EMPTY_TITLE_TEXT}
            textStyle={theme.COMMON_ADDRESS_SELECTION_MESSAGE_TEXT_STYLE}
            onRefresh={onRefresh}
          />
        </Pressable>
      )}
    </View>
  );
}
