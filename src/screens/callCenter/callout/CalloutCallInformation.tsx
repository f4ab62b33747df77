import { useSnapshot } from "kit/hooks/useSnapshot";
import { View } from "react-native";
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
  onStartCallButtonPressed: () => void;
  onStopCallButtonPressed: () => void;
}

/** Its big button says how the call goes. */
export function CalloutCallInformation({ line, contact, ...props }: Props) {
  const texts = useTexts();
  const theme = useTheme();
  const call = useSnapshot(line, (current) => current);
  const known = useSnapshot(contact, (state) => state.contact);
  return (
    <CallPanel
      spokenState={spokenCallState(texts, calloutWording, call)}
      name={known?.fullname || texts.CALL_CENTER_CALLOUT_INFORMATION_ANONYMOUS_TEXT}
      phone={`(${contact.phone})`}
      controls={
        <View style={theme.CALL_CENTER_CALL_INFORMATION_CONTROL_BLOCK_STYLE}>
          <CallButton
            kind="START"
            title={callTitle(texts, calloutWording, call)}
            disabled={isInCall(call)}
            onPress={props.onStartCallButtonPressed}
          />
          {isCalling(call) ? (
            <CallButton
              kind="STOP"
              title={texts.CALL_CENTER_CALLOUT_INFORMATION_STOP_CALL_BUTTON_TITLE_TEXT}
              onPress={props.onStopCallButtonPressed}
            />
          ) : null}
        </View>
      }
    />
  );
}
