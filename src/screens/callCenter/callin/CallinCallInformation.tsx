import { useSnapshot } from "kit/hooks/useSnapshot";
import { Text, View } from "react-native";
import { DateTimeHelper } from "../../../helpers/DateTimeHelper";
import { useTexts } from "../../../languages/useTexts";
import { isCalling } from "../../../services/calls/lineCallStates";
import { useTheme } from "../../../themes/useTheme";
import { CallButton } from "../CallButton";
import { CallPanel } from "../CallPanel";
import { getCallStatusText, getSpokenState } from "./callinDisplay";
import type { IncomingCall } from "./IncomingCall";
import { PendingCallBar } from "./PendingCallBar";
import type { useCallinControls } from "./useCallinControls";

interface Props {
  call: IncomingCall;
  pendingCall: IncomingCall | null;
  controls: ReturnType<typeof useCallinControls>;
}

export function CallinCallInformation({ call, pendingCall, controls }: Props) {
  const texts = useTexts();
  const theme = useTheme();
  const line = useSnapshot(call.line, (current) => current);
  const contact = useSnapshot(call.contact, (state) => state.contact);
  const isPending = useSnapshot((pendingCall ?? call).line, isCalling) && pendingCall !== null;

  const buttons = {
    ringing: (
      <>
        <CallButton
          kind="START"
          title={texts.CALL_CENTER_CALLIN_INFORMATION_BUTTON_ANSWER_TEXT}
          onPress={() => controls.onAnswerButtonPressed(call)}
        />
        <CallButton
          kind="STOP"
          title={texts.CALL_CENTER_CALLIN_INFORMATION_BUTTON_REJECT_TEXT}
          onPress={() => controls.onRejectButtonPressed(call)}
        />
      </>
    ),
    talking: (
      <>
        <View style={theme.CALL_CENTER_CALL_INFORMATION_CONTROL_GAP_STYLE} />
        <CallButton
          kind="STOP"
          title={texts.CALL_CENTER_CALLIN_INFORMATION_BUTTON_STOP_TEXT}
          onPress={() => controls.onStopButtonPressed(call)}
        />
      </>
    ),
  };

  return (
    <CallPanel
      spokenState={getSpokenState(texts, line)}
      time={DateTimeHelper.toClockString(line.ringTime)}
      name={contact?.fullname || texts.CALL_CENTER_CALLIN_INFORMATION_ANONYMOUS_TEXT}
      direction={`${texts.CALL_CENTER_CALLIN_INFORMATION_PHONE_FORM_TEXT} `}
      phone={call.params.fromPhoneNumber}
      status={
        <Text
          maxFontSizeMultiplier={1.3}
          style={[
            theme.CALL_CENTER_CALL_INFORMATION_CALL_STATUS_TEXT_STYLE,
            isCalling(line)
              ? theme.CALL_CENTER_CALL_INFORMATION_CALL_STATUS_SUCCESS_TEXT_STYLE
              : theme.CALL_CENTER_CALL_INFORMATION_CALL_STATUS_UNSUCCESS_TEXT_STYLE,
          ]}
        >
          {getCallStatusText(texts, line)}
        </Text>
      }
      controls={
        isPending ? (
          <PendingCallBar
            call={pendingCall}
            onStopButtonPressed={() => controls.onPendingCallStopButtonPressed(pendingCall)}
          />
        ) : (
          <View style={theme.CALL_CENTER_CALL_INFORMATION_CONTROL_BLOCK_STYLE}>
            {line.state === "ringing" || line.state === "talking" ? buttons[line.state] : null}
          </View>
        )
      }
    />
  );
}
