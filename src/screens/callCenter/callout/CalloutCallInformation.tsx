/*
 * Turns the state of the line and the contact into a panel with the customer's name, number and
 * call buttons. It subscribes to both objects itself, so it follows a call and a late search
 * result without new props. Presses go back to the screen through the two callbacks, and nothing
 * here changes the call.
 */
import { useSnapshot } from "kit/hooks/useSnapshot";
import { Text, View } from "react-native";
import { callTitle, spokenCallState } from "../../../common/calls/callWording";
import { useTexts } from "../../../languages/useTexts";
import type { LineCall } from "../../../services/calls/LineCall";
import { isCalling } from "../../../services/calls/lineCallStates";
import { useTheme } from "../../../themes/useTheme";
import { CallButton } from "../CallButton";
import type { CallerContact } from "../CallerContact";
import { CallPanel } from "../CallPanel";
import { calloutWording, isInCall } from "./calloutDisplay";

interface Props {
  line: LineCall;
  contact: CallerContact;
  /**
   * Called without checks. Whether a number is selected or a ticket is missing is for the screen
   * to decide.
   */
  onStartCallButtonPressed: () => void;
  onStopCallButtonPressed: () => void;
}

/** The contact and the call buttons. During a call, the Call button is disabled and shows the state of the call. */
export function CalloutCallInformation({ line, contact, ...props }: Props) {
  const texts = useTexts();
  const theme = useTheme();
  // The whole snapshot is needed, since several of its fields feed the title and the state of the
  // buttons. Call is disabled while `isInCall` holds, which includes the two seconds after the
  // end. Stop follows `isCalling` instead, so the two buttons need not change together.
  const call = useSnapshot(line, (current) => current);
  // Is missing until a search succeeds. The panel then shows the text for an anonymous customer,
  // as it does for a contact with an empty name.
  const foundContact = useSnapshot(contact, (state) => state.contact);
  return (
    <CallPanel
      look="CALL_CENTER_CALLOUT"
      spokenState={spokenCallState(texts, calloutWording, call)}
      name={foundContact?.fullname || texts.CALL_CENTER_CALLOUT_INFORMATION_ANONYMOUS_TEXT}
      controls={
        <View style={theme.CALL_CENTER_CALLOUT_CALL_INFORMATION_CONTROL_BLOCK_STYLE}>
          <CallButton
            title={callTitle(texts, calloutWording, call)}
            disabled={isInCall(call)}
            style={[
              theme.CALL_CENTER_CALLOUT_CALL_INFORMATION_START_CALL_BUTTON_BLOCK_STYLE,
              isInCall(call) && theme.CALL_CENTER_CALLOUT_CALL_INFORMATION_START_CALL_BUTTON_DISABLE_STYLE,
            ]}
            textStyle={theme.CALL_CENTER_CALLOUT_CALL_INFORMATION_START_CALL_BUTTON_TEXT_STYLE}
            onPress={props.onStartCallButtonPressed}
          />
          {isCalling(call) ? (
            <CallButton
              title={texts.CALL_CENTER_CALLOUT_INFORMATION_STOP_CALL_BUTTON_TITLE_TEXT}
              style={theme.CALL_CENTER_CALLOUT_CALL_INFORMATION_STOP_CALL_BUTTON_BLOCK_STYLE}
              textStyle={theme.CALL_CENTER_CALLOUT_CALL_INFORMATION_STOP_CALL_BUTTON_TEXT_STYLE}
              onPress={props.onStopCallButtonPressed}
            />
          ) : null}
        </View>
      }
    >
      <Text
        maxFontSizeMultiplier={1.3}
        style={theme.CALL_CENTER_CALLOUT_CALL_INFORMATION_CONTACT_PHONE_TEXT_STYLE}
      >
        {`(${contact.phone})`}
      </Text>
    </CallPanel>
  );
}
