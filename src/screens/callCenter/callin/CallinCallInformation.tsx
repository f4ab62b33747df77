/*
 * Renders the panel of the current call from live snapshots of its line and contact, so that the
 * status, times, name and buttons follow the call without any state kept here. Presses go to the
 * handlers in `controls`, which act on the call, and the result comes back through the snapshots.
 * While a second call waits, its bar takes the place of the buttons.
 */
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
  /**
   * Can still hold a call that has already ended, so a non-null value alone does not mean that
   * somebody is waiting.
   */
  pendingCall: IncomingCall | null;
  /**
   * Passed in by the screen, because the screen stops the ringtone on `isAnswering`. A separate
   * `useCallinControls()` here would have its own running state, and the tone would go on after
   * Answer.
   */
  controls: ReturnType<typeof useCallinControls>;
}

export function CallinCallInformation({ call, pendingCall, controls }: Props) {
  const texts = useTexts();
  const theme = useTheme();
  const line = useSnapshot(call.line, (current) => current);
  // Null or undefined until the search succeeds. The panel then shows the anonymous text, as it
  // does for a contact with an empty `fullname`.
  const contact = useSnapshot(call.contact, (state) => state.contact);
  // Hooks must run on every render, so without a second call this one reads the line of the
  // current call. The null check then discards that result; otherwise a ringing current call would
  // count as a waiting one.
  const hasPendingCall = useSnapshot((pendingCall ?? call).line, isCalling) && pendingCall !== null;

  // Answer and Reject first require a known contact if the caller has a number, and Reject also
  // asks for confirmation. Stop does neither. In any other state no buttons are shown, but their
  // block stays.
  const buttonsByState = {
    ringing: (
      <>
        <CallButton
          title={texts.CALL_CENTER_CALLIN_INFORMATION_BUTTON_ANSWER_TEXT}
          style={theme.CALL_CENTER_CALLIN_CALL_INFORMATION_START_CALL_BUTTON_BLOCK_STYLE}
          textStyle={theme.CALL_CENTER_CALLIN_CALL_INFORMATION_START_CALL_BUTTON_TEXT_STYLE}
          onPress={() => controls.onAnswerButtonPressed(call)}
        />
        <CallButton
          title={texts.CALL_CENTER_CALLIN_INFORMATION_BUTTON_REJECT_TEXT}
          style={[
            theme.CALL_CENTER_CALLIN_CALL_INFORMATION_STOP_CALL_BUTTON_BLOCK_STYLE,
            theme.CALL_CENTER_CALLIN_CALL_INFORMATION_STOP_CALL_BUTTON_MARGIN_LEFT_STYLE,
          ]}
          textStyle={theme.CALL_CENTER_CALLIN_CALL_INFORMATION_STOP_CALL_BUTTON_TEXT_STYLE}
          onPress={() => controls.onRejectButtonPressed(call)}
        />
      </>
    ),
    talking: (
      <>
        <View style={theme.CALL_CENTER_CALLIN_CALL_INFORMATION_CONTROL_GAP_STYLE} />
        <CallButton
          title={texts.CALL_CENTER_CALLIN_INFORMATION_BUTTON_STOP_TEXT}
          style={theme.CALL_CENTER_CALLIN_CALL_INFORMATION_STOP_CALL_BUTTON_BLOCK_STYLE}
          textStyle={theme.CALL_CENTER_CALLIN_CALL_INFORMATION_STOP_CALL_BUTTON_TEXT_STYLE}
          onPress={() => controls.onStopButtonPressed(call)}
        />
      </>
    ),
  };

  // The spoken state leaves out the running time, which only the visible status has: a "talking"
  // line gives the answered text for screen readers, and the same text plus `talkTime` in brackets
  // on the screen.
  return (
    <CallPanel
      look="CALL_CENTER_CALLIN"
      spokenState={getSpokenState(texts, line)}
      time={
        <Text
          maxFontSizeMultiplier={1.3}
          style={theme.CALL_CENTER_CALLIN_CALL_INFORMATION_WAITING_TEXT_STYLE}
        >
          {DateTimeHelper.toClockString(line.ringTime)}
        </Text>
      }
      name={contact?.fullname || texts.CALL_CENTER_CALLIN_INFORMATION_ANONYMOUS_TEXT}
      controls={
        hasPendingCall ? (
          <PendingCallBar
            call={pendingCall}
            onStopButtonPressed={() => controls.onPendingCallStopButtonPressed(pendingCall)}
          />
        ) : (
          <View style={theme.CALL_CENTER_CALLIN_CALL_INFORMATION_CONTROL_BLOCK_STYLE}>
            {line.state === "ringing" || line.state === "talking" ? buttonsByState[line.state] : null}
          </View>
        )
      }
    >
      <Text
        numberOfLines={2}
        maxFontSizeMultiplier={1.3}
        style={theme.CALL_CENTER_CALLIN_CALL_INFORMATION_CONTACT_PHONE_TEXT_STYLE}
      >
        {`${texts.CALL_CENTER_CALLIN_INFORMATION_PHONE_FORM_TEXT} `}
        <Text style={theme.CALL_CENTER_CALLIN_CALL_INFORMATION_CONTACT_PHONE_FOCUS_TEXT_STYLE}>
          {call.params.fromPhoneNumber}
        </Text>
      </Text>
      <Text
        maxFontSizeMultiplier={1.3}
        style={[
          theme.CALL_CENTER_CALLIN_CALL_INFORMATION_CALL_STATUS_TEXT_STYLE,
          isCalling(line)
            ? theme.CALL_CENTER_CALLIN_CALL_INFORMATION_CALL_STATUS_SUCCESS_TEXT_STYLE
            : theme.CALL_CENTER_CALLIN_CALL_INFORMATION_CALL_STATUS_UNSUCCESS_TEXT_STYLE,
        ]}
      >
        {getCallStatusText(texts, line)}
      </Text>
    </CallPanel>
  );
}
