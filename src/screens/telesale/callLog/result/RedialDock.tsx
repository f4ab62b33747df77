/*
 * Connects the line to the shared call buttons. Each change of the line's state is read here, and
 * `callBackWording` turns it into the title and the spoken text. A press on the call button goes
 * up to the screen, which stops the recording before it redials, while the stop button acts on the
 * line directly.
 */
import { useSnapshot } from "kit/hooks/useSnapshot";
import { View } from "react-native";
import { CallButtons } from "../../../../common/calls/CallButtons";
import { callTitle, spokenCallState } from "../../../../common/calls/callWording";
import { useTexts } from "../../../../languages/useTexts";
import type { LineCall } from "../../../../services/calls/LineCall";
import { useTheme } from "../../../../themes/useTheme";
import { callBackWording } from "./callBackWording";

/** The buttons to call the contact back and to stop that call. */
export function RedialDock({
  line,
  onCallButtonPressed,
}: {
  line: LineCall;
  onCallButtonPressed: () => void;
}) {
  const texts = useTexts();
  const theme = useTheme();
  const call = useSnapshot(line, (current) => current);
  return (
    <View style={theme.TELESALE_CALL_RESULT_INFORMATION_CONTROL_BLOCK_STYLE}>
      <CallButtons
        look="TELESALE_CALL_RESULT_INFORMATION"
        line={call}
        title={callTitle(texts, callBackWording, call)}
        spokenState={spokenCallState(texts, callBackWording, call)}
        stopTitle={texts.TELESALE_CALL_RESULT_STOP_BUTTON_TITLE_TEXT}
        onCallButtonPressed={onCallButtonPressed}
        onStopCallButtonPressed={() => line.stop()}
      />
    </View>
  );
}
