/*
 * Provides the parts for filtering a list: a container, a row of chips and a keyword field with a
 * button. The parts hold no state of their own. The parent passes in the current value, receives
 * the new one through a callback and has to render again with it before the change shows. A chip
 * reports its choice as soon as it is pressed, whereas the keyword field reports typing and
 * searching separately.
 */
import { Touchable } from "kit/layers/Touchable";
import type { ReactNode } from "react";
import { Keyboard, ScrollView, Text, TextInput, View } from "react-native";
import { useTexts } from "../../../languages/useTexts";
import { useTheme } from "../../../themes/useTheme";

/** The container for the filters above a list. */
export function FilterPanel({ children }: { children: ReactNode }) {
  const theme = useTheme();
  return <View style={theme.TELESALE_JOB_FOLLOWING_DATA_CONTENT_FILTER_BLOCK_STYLE}>{children}</View>;
}

interface ChipsProps {
  title: string;
  /** The first option means "no filter". */
  options: readonly { value: string; title: string }[];
  /**
   * The chip with this value is active. If no option has it, none is.
   */
  selected: string;
  /**
   * Also runs for the chip that is already active, with the same value again.
   */
  onSelected: (value: string) => void;
}

/**
 * Draws the options as a radio group in a row that scrolls sideways. Option values must be unique,
 * because they are the React keys as well as what selected is compared with.
 */
export function FilterChips({ title, options, selected, onSelected }: ChipsProps) {
  const theme = useTheme();
  return (
    <View style={theme.TELESALE_JOB_FOLLOWING_DATA_CONTENT_FILTER_BOUND_BLOCK_STYLE}>
      <Text style={theme.TELESALE_JOB_FOLLOWING_DATA_CONTENT_FILTER_TITLE_BLOCK_STYLE}>{title}</Text>
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        role="radiogroup"
        aria-label={title}
        style={theme.TELESALE_JOB_FOLLOWING_DATA_CONTENT_FILTER_ITEMS_BLOCK_STYLE}
        contentContainerStyle={theme.TELESALE_JOB_FOLLOWING_DATA_CONTENT_FILTER_ITEMS_CONTAINER_BLOCK_STYLE}
      >
        {options.map((option, index) => {
          // Independent of the position: when the first option is selected, its chip gets both the
          // first and the active style.
          const active = option.value === selected;
          return (
            <Touchable
              key={option.value}
              accessibilityRole="radio"
              aria-checked={active}
              style={[
                theme.TELESALE_JOB_FOLLOWING_DATA_CONTENT_FILTER_ITEMS_ITEM_BLOCK_STYLE,
                index === 0 && theme.TELESALE_JOB_FOLLOWING_DATA_CONTENT_FILTER_ITEMS_ITEM_FIRST_STYLE,
                active && theme.TELESALE_JOB_FOLLOWING_DATA_CONTENT_FILTER_ITEMS_ITEM_ACTIVE_STYLE,
              ]}
              onPress={() => onSelected(option.value)}
            >
              <Text
                style={[
                  theme.TELESALE_JOB_FOLLOWING_DATA_CONTENT_FILTER_ITEMS_ITEM_TITLE_TEXT_STYLE,
                  active && theme.TELESALE_JOB_FOLLOWING_DATA_CONTENT_FILTER_ITEMS_ITEM_TITLE_ACTIVE_STYLE,
                ]}
              >
                {option.title}
              </Text>
            </Touchable>
          );
        })}
      </ScrollView>
    </View>
  );
}

interface SearchProps {
  keyword: string;
  /**
   * Runs on edits of the text; starting the search is left to the other callback.
   */
  onSearchKeywordChanged: (keyword: string) => void;
  onSearchButtonPressed: () => void;
}

/**
 * The field is controlled, so a parent that ignores onSearchKeywordChanged would make typing
 * impossible.
 */
export function KeywordSearch({ keyword, onSearchKeywordChanged, onSearchButtonPressed }: SearchProps) {
  const texts = useTexts();
  const theme = useTheme();
  // Shared by the button and the return key, so both ways close the keyboard and start the same
  // search.
  const search = () => {
    Keyboard.dismiss();
    onSearchButtonPressed();
  };
  // Serves as the visible title and as the accessibility label of the field, which the title alone
  // would not name for a screen reader.
  const title = texts.TELESALE_JOB_FOLLOWING_DATA_FOLLOWING_KEYWORK_SEARCH_TITLE_TEXT;
  return (
    <View style={theme.TELESALE_JOB_FOLLOWING_DATA_CONTENT_FILTER_BOUND_BLOCK_STYLE}>
      <Text style={theme.TELESALE_JOB_FOLLOWING_DATA_CONTENT_FILTER_TITLE_BLOCK_STYLE}>{title}</Text>
      <View style={theme.TELESALE_JOB_FOLLOWING_DATA_CONTENT_FILTER_INPUT_BLOCK_STYLE}>
        <TextInput
          {...theme.TELESALE_JOB_FOLLOWING_DATA_CONTENT_FILTER_INPUT_PROPS_STYLE}
          style={theme.TELESALE_JOB_FOLLOWING_DATA_CONTENT_FILTER_INPUT_STYLE}
          accessibilityLabel={title}
          placeholder={texts.TELESALE_JOB_FOLLOWING_DATA_FOLLOWING_KEYWORK_SEARCH_PLACEHOLDER_TEXT}
          returnKeyType="search"
          value={keyword}
          onChangeText={onSearchKeywordChanged}
          onSubmitEditing={search}
        />
        <Touchable
          style={theme.TELESALE_JOB_FOLLOWING_DATA_CONTENT_FILTER_INPUT_BUTTON_BLOCK_STYLE}
          onPress={search}
        >
          <Text
            maxFontSizeMultiplier={1.3}
            style={theme.TELESALE_JOB_FOLLOWING_DATA_CONTENT_FILTER_INPUT_BUTTON_TEXT_STYLE}
          >
            {texts.TELESALE_JOB_FOLLOWING_DATA_FOLLOWING_KEYWORK_SEARCH_BUTTON_TEXT}
          </Text>
        </Touchable>
      </View>
    </View>
  );
}
