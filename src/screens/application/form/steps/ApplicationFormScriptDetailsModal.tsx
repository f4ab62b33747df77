/*
 * Lays out the casting script as a scrollable card with a close button below it. The component
 * does not track whether it is open: a press outside the card and a press on the button both call
 * `onShouldClose`, and the caller has to remove it.
 */
import { OutsidePressArea } from "kit/layers/OutsidePressArea";
import { Touchable } from "kit/layers/Touchable";
import { useSafeAreaPadding } from "kit/layers/useSafeAreaPadding";
import { ScrollView, Text, View } from "react-native";
import { useTexts } from "../../../../languages/useTexts";
import { useTheme } from "../../../../themes/useTheme";
import { CastingScript } from "../../CastingScript";

/** Shows the script for the video of the application in a fullscreen modal. */
export function ApplicationFormScriptDetailsModal({ onShouldClose }: { onShouldClose: () => void }) {
  const texts = useTexts();
  const theme = useTheme();
  // Placed after the theme style in the array below, so where both set the same padding key, the
  // safe area value wins.
  const safeAreaPadding = useSafeAreaPadding(30);

  // `OutsidePressArea` comes before the card, so the card lies above it. The close button is
  // outside the `ScrollView` and therefore stays in place while a long script scrolls. The
  // description is one sentence made of three texts, the middle one bold and in capitals; the
  // explicit `{" "}` parts are needed because JSX drops the line breaks between them, which would
  // join the words.
  return (
    <View style={[theme.APPLICATION_FORM_SCRIPT_DETAILS_BLOCK_STYLE, safeAreaPadding]}>
      <OutsidePressArea onPressed={onShouldClose} />
      <View style={theme.APPLICATION_FORM_SCRIPT_DETAILS_CONTENT_BLOCK_STYLE}>
        <ScrollView
          style={theme.APPLICATION_FORM_SCRIPT_DETAILS_CONTENT_SCROLL_BLOCK_STYLE}
          showsVerticalScrollIndicator={false}
        >
          <Text accessibilityRole="header" style={theme.APPLICATION_FORM_SCRIPT_DETAILS_TITLE_TEXT_STYLE}>
            {texts.APPLICATION_FORM_SCRIPT_DETAILS_TITLE_TEXT}
          </Text>
          <Text style={theme.APPLICATION_FORM_SCRIPT_DETAILS_DESCRIPTION_TEXT_STYLE}>
            {texts.APPLICATION_FORM_SCRIPT_DETAILS_DESCRIPTION_PART_1_TEXT}{" "}
            <Text style={theme.APPLICATION_FORM_SCRIPT_DETAILS_DESCRIPTION_BOLD_STYLE}>
              {texts.APPLICATION_FORM_SCRIPT_DETAILS_DESCRIPTION_PART_2_TEXT.toUpperCase()}
            </Text>{" "}
            {texts.APPLICATION_FORM_SCRIPT_DETAILS_DESCRIPTION_PART_3_TEXT}
          </Text>
          <CastingScript screen="APPLICATION_FORM" />
          <Text style={theme.APPLICATION_FORM_SCRIPT_DETAILS_HOOK_TEXT_STYLE}>
            {texts.APPLICATION_FORM_SCRIPT_DETAILS_HOOK_TEXT}
          </Text>
        </ScrollView>
        <View style={theme.APPLICATION_FORM_SCRIPT_DETAILS_ACTIONS_BLOCK_STYLE}>
          <Touchable
            style={theme.APPLICATION_FORM_SCRIPT_DETAILS_CLOSE_BUTTON_BLOCK_STYLE}
            onPress={onShouldClose}
          >
            <Text style={theme.APPLICATION_FORM_SCRIPT_DETAILS_CLOSE_BUTTON_TEXT_STYLE}>
              {texts.APPLICATION_FORM_SCRIPT_CLOSE_BUTTON_TITLE_TEXT}
            </Text>
          </Touchable>
        </View>
      </View>
    </View>
  );
}
