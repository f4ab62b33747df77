import { useKeyboardShown } from "kit/platform/input/useKeyboardShown";
import { Text, View } from "react-native";
import type { PastCall } from "../../../../api/records/call";
import { useTexts } from "../../../../languages/useTexts";
import { useTheme } from "../../../../themes/useTheme";
import { CallJobLine } from "../CallJobLine";
import { callTime, contactName, contactPhone } from "../callTexts";

/** Limits the text size, so that room remains for the form. */
const textScaleLimit = { maxFontSizeMultiplier: 1.3 } as const;

/** The job, the contact and the time of the call. Stays visible while the form below it scrolls. */
export function CallInformation({ call }: { call: PastCall }) {
  const texts = useTexts();
  const theme = useTheme();
  // Hidden while the agent types: on small phones, the keyboard and the whole panel would leave no room for the form.
  if (useKeyboardShown()) return null;
  return (
    <>
      <CallJobLine
        {...textScaleLimit}
        look="TELESALE_CALL_RESULT_INFORMATION"
        call={call}
        convertedTitle={texts.TELESALE_CALL_RESULT_INFORMATION_CONVERTED_TITLE_TEXT}
        reportedTitle={texts.TELESALE_CALL_RESULT_INFORMATION_REPORTED_TITLE_TEXT}
      />
      <View style={theme.TELESALE_CALL_RESULT_INFORMATION_CONTACT_BLOCK_STYLE}>
        <Text
          numberOfLines={3}
          {...textScaleLimit}
          style={theme.TELESALE_CALL_RESULT_INFORMATION_CONTACT_NAME_TEXT_STYLE}
        >
          {contactName(call) || texts.TELESALE_CALL_RESULT_INFORMATION_NAME_ANONYMOUS_TEXT}
        </Text>
        <Text {...textScaleLimit} style={theme.TELESALE_CALL_RESULT_INFORMATION_CONTACT_TEXT_STYLE}>
          <Text style={theme.TELESALE_CALL_RESULT_INFORMATION_CONTACT_PHONE_TEXT_STYLE}>
            {`(${contactPhone(call)})`}
          </Text>
          <Text style={theme.TELESALE_CALL_RESULT_INFORMATION_CALL_DATE_TEXT_STYLE}>
            {` - ${callTime(call, texts)}`}
          </Text>
        </Text>
      </View>
    </>
  );
}
