/*
 * Shows the number and ring time of a waiting call, with a close button that only reports the
 * press. The parent decides when the bar is visible and removes it once the call is no longer
 * active.
 */
import { useSnapshot } from "kit/hooks/useSnapshot";
import { Touchable } from "kit/layers/Touchable";
import { Image, Text, View } from "react-native";
import { DateTimeHelper } from "../../../helpers/DateTimeHelper";
import { useTexts } from "../../../languages/useTexts";
import { useTheme } from "../../../themes/useTheme";
import type { IncomingCall } from "./IncomingCall";

/** Shows a second call, which waits until the ticket of the first one is filed. The agent can reject it. */
export function PendingCallBar({
  call,
  onStopButtonPressed,
}: {
  call: IncomingCall;
  /**
   * Leads to a contact check and a confirmation, so a press does not reject the call at once and
   * the bar can stay after it.
   */
  onStopButtonPressed: () => void;
}) {
  const texts = useTexts();
  const theme = useTheme();
  // Each call has its own line, so this time is independent of the one shown for the current call.
  const ringTime = useSnapshot(call.line, (line) => line.ringTime);
  // `||` also catches an empty number: "" gives the anonymous text, while "123" is shown as it is.
  const caller = call.params.fromPhoneNumber || texts.CALL_CENTER_CALLIN_INFORMATION_ANONYMOUS_TEXT;
  return (
    <View style={theme.CALL_CENTER_CALLIN_PENDING_CALL_BLOCK_STYLE}>
      <View style={theme.CALL_CENTER_CALLIN_PENDING_CALL_TEXT_BLOCK_STYLE}>
        <Text
          numberOfLines={2}
          maxFontSizeMultiplier={1.3}
          style={theme.CALL_CENTER_CALLIN_PENDING_CALL_TEXT_STYLE}
        >
          {`${texts.CALL_CENTER_CALLIN_PENDING_CALL_FROM_TEXT} ${caller}`}
          <Text style={theme.CALL_CENTER_CALLIN_PENDING_CALL_TEXT_BOLD_STYLE}>
            {` (${DateTimeHelper.toClockString(ringTime)})`}
          </Text>
        </Text>
      </View>
      <Touchable
        accessibilityLabel={texts.CALL_CENTER_CALLIN_INFORMATION_BUTTON_REJECT_TEXT}
        hitSlop={4}
        style={theme.CALL_CENTER_CALLIN_PENDING_CALL_BUTTON_CLOSE_BLOCK_STYLE}
        onPress={onStopButtonPressed}
      >
        <Image
          source={theme.IMAGE_CLOSE_WHITE}
          style={theme.CALL_CENTER_CALLIN_PENDING_CALL_BUTTON_CLOSE_IMAGE_STYLE}
        />
      </Touchable>
    </View>
  );
}
