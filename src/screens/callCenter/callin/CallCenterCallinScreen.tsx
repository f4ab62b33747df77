import { useFocusEffect, useIsFocused } from "@react-navigation/native";
import { useSnapshot } from "kit/hooks/useSnapshot";
import { useRegisterCallScreen } from "kit/layers/stackingOrder";
import { ignoreDoublePress } from "kit/platform/input/pressFilter";
import { useLayoutEffect, useState } from "react";
import { View } from "react-native";
import { BackHeader } from "../../../common/BackHeader";
import { useCallTone } from "../../../common/calls/useCallTone";
import { useBackButton } from "../../../common/hooks/useBackButton";
import { CallConstants } from "../../../constants/CallConstants";
import { RouteNames } from "../../../constants/RouteNames";
import { useTexts } from "../../../languages/useTexts";
import { useRouteParams } from "../../../navigation/RouteParams";
import { useTheme } from "../../../themes/useTheme";
import { type CallCenterTab, CallCenterTabs } from "../tabs/CallCenterTabs";
import { CallinCallInformation } from "./CallinCallInformation";
import { getAudioSource } from "./callinDisplay";
import type { IncomingCall } from "./IncomingCall";
import { useCallinControls } from "./useCallinControls";
import { useIncomingCalls } from "./useIncomingCalls";

/** The screen of an incoming call, on top of everything else. After the call, the agent files a ticket. */
export function CallCenterCallinScreen() {
  const texts = useTexts();
  const theme = useTheme();
  const params = useRouteParams(RouteNames.NAVIGATION_SCREEN_CALL_CENTER_CALLIN);
  const calls = useIncomingCalls(params);
  const { call, pendingCall } = calls;
  const controls = useCallinControls();
  const tone = useSnapshot(call.line, getAudioSource);
  // The ringtone stops as soon as the agent presses Answer, before the call connects: on iPhones, a tone that ends
  // during a call would silence the call.
  useCallTone(controls.isAnswering ? null : tone);

  const onBackButtonPressed = useBackButton({
    line: call.line,
    callText: ({ state }) => {
      if (state === "ringing") return texts.CALL_CENTER_CALLIN_ERROR_EXIT_WHEN_RINGING_TEXT;
      return state === "talking" ? texts.CALL_CENTER_CALLIN_ERROR_EXIT_WHEN_ANSWERING_TEXT : null;
    },
    isUnsubmitted: ({ answered }) => answered && calls.ticketState === "open",
    unsubmittedText: texts.CALL_CENTER_CALLIN_ERROR_EXIT_WHEN_NOT_SUBMIT_TEXT,
    // Runs on Back after the call, unless the agent still has to file a ticket. If a second call is waiting, shows it
    // and keeps the screen open.
    showNextCall: () => calls.finishTicket(calls.ticketState),
  });

  return (
    <View style={theme.SCREEN_BLOCK_STYLE}>
      <CallOnTop key={calls.immediateCallId} />
      {[call, pendingCall].map((incomingCall) =>
        incomingCall ? <CallFocusEffect key={incomingCall.params.callId} call={incomingCall} /> : null,
      )}
      <BackHeader
        look="CALL_CENTER_CALLIN"
        title={texts.CALL_CENTER_CALLIN_TITLE_TEXT}
        onBackButtonPressed={onBackButtonPressed}
      />
      <View style={theme.SCREEN_BODY_BLOCK_STYLE}>
        <View style={theme.CALL_CENTER_CALLIN_BODY_BLOCK_STYLE}>
          <View style={theme.CALL_CENTER_CALLIN_CONTENT_BLOCK_STYLE}>
            <CallinCallInformation call={call} pendingCall={pendingCall} controls={controls} />
            <CallTabs
              key={call.params.callId}
              call={call}
              onCallSubmitted={() => calls.finishTicket("filed")}
              onCallRefused={calls.onCallRefused}
            />
          </View>
        </View>
      </View>
    </View>
  );
}

/**
 * Hides the dialogs, sheets and chats that were open before the call. Its `key` remounts it for each new call that is
 * shown at once, but not for one that had to wait for the ticket of the previous call.
 */
function CallOnTop() {
  useRegisterCallScreen(useIsFocused());
  // Ignores presses for a moment, because a press that was meant for another element must not answer the call.
  useLayoutEffect(ignoreDoublePress, []);
  return null;
}

/** Lets the call ring when the screen gets the focus. Refuses it or hangs up when the screen loses the focus. */
function CallFocusEffect({ call }: { call: IncomingCall }) {
  useFocusEffect(call.enter);
  return null;
}

interface TabsProps {
  call: IncomingCall;
  onCallSubmitted: () => void;
  onCallRefused: () => void;
}

/** The tabs below a call. A new `key` resets them for the next call. */
function CallTabs({ call, ...events }: TabsProps) {
  const [showing, setShowing] = useState<CallCenterTab>("ticketForm");
  const callConnected = useSnapshot(call.line, (line) => line.answered);
  const { callId } = call.params;
  return (
    <CallCenterTabs
      showing={showing}
      onShowingChanged={setShowing}
      ticketKey={callId}
      call={{ type: CallConstants.CALL_TYPE_INBOUND, providerCallId: callId, contact: call.contact }}
      callConnected={callConnected}
      {...events}
    />
  );
}
