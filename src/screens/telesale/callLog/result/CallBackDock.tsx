/*
 * Shows a call button whose title follows the state of the line, and a stop button while the line
 * is in use and allows cancelling. A change of the line redraws both and may announce a new spoken
 * text. A press on the call button goes to the parent, while the stop button acts on the line
 * directly.
 */
import { useSnapshot } from "kit/hooks/useSnapshot";
import { Touchable } from "kit/layers/Touchable";
import { announce } from "kit/platform/input/announce";
import { FittedText } from "kit/platform/input/FittedText";
import { useEffect } from "react";
import { Text, View } from "react-native";
import { useTexts } from "../../../../languages/useTexts";
import type { LineCall } from "../../../../services/calls/LineCall";
import { hasTalked, isCalling, isOnLine } from "../../../../services/calls/lineCallStates";
import { useTheme } from "../../../../themes/useTheme";
import { getCallButtonTitleText, getSpokenState } from "./callBackDisplay";

/** Where the contact is called back. Its big button says how the call goes. */
export function CallBackDock({
  line,
  onCallButtonPressed,
}: {
  line: LineCall;
  onCallButtonPressed: () => void;
}) {
  const texts = useTexts();
  const theme = useTheme();
  // Takes the whole state, because the title, the spoken text and the conditions of both buttons
  // are each derived from it.
  const call = useSnapshot(line, (current) => current);
  // One conversation for each visit to the screen.
  const callDisabled = isCalling(call) || hasTalked(call);
  const spokenState = getSpokenState(texts, call);
  // Depends on the text and not on the call, so a change of state that leaves the wording the same
  // is not announced again. A state without a spoken text is passed over in silence.
  useEffect(() => {
    if (spokenState) announce(spokenState);
  }, [spokenState]);

  return (
    <View style={theme.TELESALE_CALL_RESULT_INFORMATION_CONTROL_BLOCK_STYLE}>
      <Touchable
        disabled={callDisabled}
        style={[
          theme.TELESALE_CALL_RESULT_INFORMATION_START_CALL_BUTTON_BLOCK_STYLE,
          callDisabled && theme.TELESALE_CALL_RESULT_INFORMATION_START_CALL_BUTTON_DISABLE_STYLE,
        ]}
        onPress={onCallButtonPressed}
      >
        <FittedText
          style={theme.TELESALE_CALL_RESULT_INFORMATION_START_CALL_BUTTON_TEXT_STYLE}
          maxFontSizeMultiplier={1.3}
        >
          {getCallButtonTitleText(texts, call)}
        </FittedText>
      </Touchable>
      {isOnLine(call) && call.allowCancel ? (
        <Touchable
          style={theme.TELESALE_CALL_RESULT_INFORMATION_STOP_CALL_BUTTON_BLOCK_STYLE}
          onPress={() => line.stop()}
        >
          <Text
            style={theme.TELESALE_CALL_RESULT_INFORMATION_STOP_CALL_BUTTON_TEXT_STYLE}
            maxFontSizeMultiplier={1.3}
          >
            {texts.TELESALE_CALL_RESULT_STOP_BUTTON_TITLE_TEXT}
          </Text>
        </Touchable>
      ) : null}
    </View>
  );
}
