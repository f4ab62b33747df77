/*
 * Shows the selected number with its telco, or a placeholder, in a field that looks like an input
 * but works as a button. The selection and the sheet to change it belong to the parent, which
 * passes them in from `useFromNumber`.
 */
import { Touchable } from "kit/layers/Touchable";
import { Text, View } from "react-native";
import type { CallCenterNumber } from "../../../api/records/callCenter";
import { useTexts } from "../../../languages/useTexts";
import { useTheme } from "../../../themes/useTheme";
import { PickerTriangle } from "../PickerTriangle";

interface Props {
  /**
   * null while the numbers load, and also when there are several and none was chosen yet.
   */
  selectedFromNumber: CallCenterNumber | null;
  onSelectFromNumberPressed: () => void;
}

/** The field for the company's number that the agent calls from and the customer sees. */
export function CalloutFromNumber({ selectedFromNumber, onSelectFromNumberPressed }: Props) {
  const texts = useTexts();
  const theme = useTheme();
  // A `Text` has no placeholder of its own, so the colour is taken from the input's properties and
  // applied by hand when no number is selected.
  const { placeholderTextColor } = theme.CALL_CENTER_CALLOUT_FROM_NUMBER_INPUT_PROP_STYLE;
  return (
    <Touchable style={theme.CALL_CENTER_CALLOUT_FROM_NUMBER_BLOCK_STYLE} onPress={onSelectFromNumberPressed}>
      <View style={theme.CALL_CENTER_CALLOUT_FROM_NUMBER_INPUT_BLOCK_STYLE}>
        <Text
          numberOfLines={2}
          // Limits large text, which would leave too little space for the ticket below.
          maxFontSizeMultiplier={1.3}
          style={[
            theme.CALL_CENTER_CALLOUT_FROM_NUMBER_INPUT_INPUT_STYLE,
            !selectedFromNumber && { color: placeholderTextColor },
          ]}
        >
          {selectedFromNumber
            ? `${texts.CALL_CENTER_CALLOUT_FROM_NUMBER_FROM_TEXT} ${selectedFromNumber.number} (${selectedFromNumber.telco})`
            : texts.CALL_CENTER_CALLOUT_FROM_NUMBER_EMPTY_TEXT}
        </Text>
        <PickerTriangle look="CALL_CENTER_CALLOUT_FROM_NUMBER_INPUT" />
      </View>
    </Touchable>
  );
}
