/*
 * Joins one customer's contact, one reusable call object and a ticket form into a screen. A press
 * on Call passes the checks for a selected number, a missing ticket and the microphone before the
 * call is placed. From then on, the snapshots of `call.line` drive the buttons, the tone and the
 * data handed to the tabs. The ticket's state is kept here and, together with the line's
 * `answered`, decides whether the agent may call again or leave.
 */
import { useSnapshot } from "kit/hooks/useSnapshot";
import { useKeyboardShown } from "kit/platform/input/useKeyboardShown";
import { useState } from "react";
import { View } from "react-native";
import { useCoreInstances } from "../../../CoreInstances";
import { BackHeader } from "../../../common/BackHeader";
import { callTone } from "../../../common/calls/callWording";
import { useCallNotification } from "../../../common/calls/useCallNotification";
import { useCallScreen } from "../../../common/calls/useCallScreen";
import { useCallTone } from "../../../common/calls/useCallTone";
import { useAction } from "../../../common/hooks/useAction";
import { useAlerts } from "../../../common/hooks/useAlerts";
import { useBackButton } from "../../../common/hooks/useBackButton";
import { CallConstants } from "../../../constants/CallConstants";
import { RouteNames } from "../../../constants/RouteNames";
import { PermissionHelper } from "../../../helpers/PermissionHelper";
import { useTexts } from "../../../languages/useTexts";
import { useRouteParams } from "../../../navigation/RouteParams";
import { isLineReady } from "../../../services/calls/isLineReady";
import { useToken } from "../../../store/hooks";
import { useTheme } from "../../../themes/useTheme";
import { CallerContact } from "../CallerContact";
import { type CallCenterTab, CallCenterTabs } from "../tabs/CallCenterTabs";
import type { TicketState } from "../ticket/TicketForm";
import { CalloutCall } from "./CalloutCall";
import { CalloutCallInformation } from "./CalloutCallInformation";
import { CalloutFromNumber } from "./CalloutFromNumber";
import { calloutWording, isInCall } from "./calloutDisplay";
import { useFromNumber } from "./useFromNumber";

/** The screen to call a customer, once or several times. After each answered call, the agent files a ticket. */
export function CallCenterCalloutScreen() {
  const texts = useTexts();
  const theme = useTheme();
  const getCoreInstances = useCoreInstances();
  const { showError } = useAlerts();
  const notice = useCallNotification();
  const token = useToken();
  const { toPhoneNumber } = useRouteParams(RouteNames.NAVIGATION_SCREEN_CALL_CENTER_CALLOUT);
  const { selectedFromNumber, onSelectFromNumberPressed } = useFromNumber(token);
  // While the keyboard is open, the field for the number is left out, which gives its space to the
  // ticket.
  const isKeyboardShown = useKeyboardShown();
  const [showing, setShowing] = useState<CallCenterTab>("ticketForm");
  const [ticketState, setTicketState] = useState<TicketState>("open");
  // A new value gives the tabs an empty ticket form. It changes when a call starts after a filed
  // ticket.
  const [ticketKey, setTicketKey] = useState(1);

  // The initializer of `useState` creates the contact once, so renders neither replace it nor
  // search again. The search runs in the background and does not delay the screen.
  const [contact] = useState(() => {
    const newContact = new CallerContact(token, toPhoneNumber);
    void newContact.find();
    return newContact;
  });
  // The same call object serves all calls made from this screen, because the hooks below stay
  // subscribed to its one line.
  const [call] = useState(() => {
    // Runs when a call ends as `notPlaced`, the one end that has no status to report to the
    // server.
    const onNotPlaced = () => {
      showError(texts.CALL_CENTER_CALLOUT_ERROR_CALL_START_TEXT);
      const { SipCore, SessionService } = getCoreInstances();
      // Reconnects the line, so that the next call can succeed.
      if (!isLineReady(SipCore)) void SessionService.connectLine();
    };
    // The getter looks the core up when it is needed, so a core that was exchanged in the meantime
    // is found.
    return new CalloutCall({ token, getSipCore: () => getCoreInstances().SipCore, notice, onNotPlaced });
  });
  useCallScreen(call.line);
  useCallTone(useSnapshot(call.line, (line) => callTone(calloutWording, line)));
  const callConnected = useSnapshot(call.line, (line) => line.answered);
  // There is no ID before the line has one. The ticket form then gets an empty string.
  const providerCallId = useSnapshot(call.line, (line) => line.callId);

  const { run: startCall } = useAction(async (fromNumber: string) => {
    // Comes first, so that a refusal changes nothing: the tab, the ticket's state and the last
    // call stay as they were.
    if (!(await PermissionHelper.checkMicrophonePermission())) {
      showError(texts.PERMISSION_REQUEST_MICROPHONE_ERROR_TEXT);
      return;
    }
    // Retries the search for the contact if it failed when the screen opened.
    void contact.find();
    // From here to the reset of the line inside `call.start` nothing is awaited. The ticket
    // becomes open together with the line forgetting the last answer. With a pause in between, a
    // call whose ticket was filed would count as missing one again.
    setShowing("ticketForm");
    setTicketState("open");
    // A new call empties the ticket form only if the last ticket was filed. Otherwise the form keeps the text, for
    // example if the customer did not answer the last call.
    if (ticketState === "filed") setTicketKey(ticketKey + 1);
    await call.start(fromNumber, toPhoneNumber);
  });
  const { run: onStopCallButtonPressed } = useAction(
    async () => {
      // A falsy result means the call could not be stopped. The agent is told and can press Stop
      // again.
      if (!(await call.line.stop())) showError(texts.CALL_CENTER_CALLOUT_ERROR_CALL_STOP_TEXT);
    },
    { loading: { look: "CALL_CENTER", text: texts.LOADING_TEXT } },
  );

  // Reads the line at the moment of the press, not at the last render. A refused ticket does not
  // count as missing, since the agent could otherwise neither call again nor leave.
  const isTicketMissing = () => call.line.getSnapshot().answered && ticketState === "open";
  const onStartCallButtonPressed = () => {
    if (!selectedFromNumber) {
      showError(texts.CALL_CENTER_CALLOUT_ERROR_NEW_CALL_WHEN_NOT_SELECT_FROM_NUMBER_TEXT);
    } else if (isTicketMissing()) {
      showError(texts.CALL_CENTER_CALLOUT_ERROR_NEW_CALL_WHEN_NOT_SUBMITED_TEXT);
    } else void startCall(selectedFromNumber.number);
  };

  const onBackButtonPressed = useBackButton({
    line: call.line,
    // Also holds the agent back while the end of a call is still shown, because `isInCall`
    // includes that time. null means that the call is no reason to stay.
    callText: (line) => (isInCall(line) ? texts.CALL_CENTER_CALLOUT_ERROR_EXIT_WHEN_IN_CALL_TEXT : null),
    isUnsubmitted: isTicketMissing,
    unsubmittedText: texts.CALL_CENTER_CALLOUT_ERROR_EXIT_WHEN_NOT_SUBMITED_TEXT,
  });

  return (
    <View style={theme.SCREEN_BLOCK_STYLE}>
      <BackHeader
        look="CALL_CENTER_CALLOUT"
        title={texts.CALL_CENTER_CALLOUT_TITLE_TEXT}
        onBackButtonPressed={onBackButtonPressed}
      />
      <View style={[theme.SCREEN_BODY_BLOCK_STYLE, theme.CALL_CENTER_CALLOUT_BODY_BLOCK_STYLE]}>
        <View style={theme.CALL_CENTER_CALLOUT_CONTENT_BLOCK_STYLE}>
          {isKeyboardShown ? null : (
            <CalloutFromNumber
              selectedFromNumber={selectedFromNumber}
              onSelectFromNumberPressed={onSelectFromNumberPressed}
            />
          )}
          <CalloutCallInformation
            line={call.line}
            contact={contact}
            onStartCallButtonPressed={onStartCallButtonPressed}
            onStopCallButtonPressed={onStopCallButtonPressed}
          />
          <CallCenterTabs
            showing={showing}
            onShowingChanged={setShowing}
            ticketKey={ticketKey}
            call={{ type: CallConstants.CALL_TYPE_OUTBOUND, providerCallId: providerCallId ?? "", contact }}
            callConnected={callConnected}
            onCallSubmitted={() => setTicketState("filed")}
            onCallRefused={() => setTicketState("refused")}
          />
        </View>
      </View>
    </View>
  );
}
