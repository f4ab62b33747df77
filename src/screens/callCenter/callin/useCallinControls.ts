import { useAction } from "../../../common/hooks/useAction";
import { useAlerts } from "../../../common/hooks/useAlerts";
import { PermissionHelper } from "../../../helpers/PermissionHelper";
import { useTexts } from "../../../languages/useTexts";
import { isCalling } from "../../../services/calls/lineCallStates";
import type { IncomingCall } from "./IncomingCall";

/** The handlers of the buttons that answer, reject and stop an incoming call. */
export function useCallinControls() {
  const texts = useTexts();
  const { showError, confirm } = useAlerts();
  const options = { loading: { look: "CALL_CENTER", text: texts.LOADING_TEXT } } as const;

  const answer = useAction(async ({ line }: IncomingCall) => {
    // `untilCallEnds` resolves with null if the caller hangs up while the microphone prompt is open. Without it, the
    // next call could not be answered until the prompt is closed.
    const isAllowed = await line.untilCallEnds(PermissionHelper.checkMicrophonePermission());
    if (isAllowed === false) {
      showError(texts.PERMISSION_REQUEST_MICROPHONE_ERROR_TEXT);
    } else if (isAllowed && !(await line.answer()) && isCalling(line.getSnapshot())) {
      showError(texts.CALL_CENTER_CALLIN_ERROR_CALL_ANSWER_TEXT);
    }
  }, options);

  const reject = useAction(async ({ line }: IncomingCall, failure: string) => {
    // If the caller has hung up while the confirmation was open, there is nothing to reject, and the agent sees an
    // error message.
    const isRejected = isCalling(line.getSnapshot()) && (await line.stop());
    if (!isRejected) showError(failure);
  }, options);

  const stop = useAction(async ({ line }: IncomingCall) => {
    if (!(await line.stop())) showError(texts.CALL_CENTER_CALLIN_ERROR_CALL_STOP_TEXT);
  }, options);

  const currentCallTexts = {
    unknown: texts.CALL_CENTER_CALLIN_ERROR_ACTION_WHEN_NO_CONTACT_TEXT,
    question: texts.CALL_CENTER_CALLIN_CONFIRM_REJECT_CALL_TEXT,
    failure: texts.CALL_CENTER_CALLIN_ERROR_CALL_REJECT_TEXT,
  };
  const pendingCallTexts = {
    unknown: texts.CALL_CENTER_CALLIN_ERROR_ACTION_WHEN_NO_PENDING_CONTACT_TEXT,
    question: texts.CALL_CENTER_CALLIN_CONFIRM_REJECT_PENDING_CALL_TEXT,
    failure: texts.CALL_CENTER_CALLIN_ERROR_CALL_PENDING_REJECT_TEXT,
  };

  /**
   * Whether the contact is known or the caller has no number. If not, shows an error and retries the search, so that
   * the next press may succeed.
   */
  const checkContact = ({ contact }: IncomingCall, { unknown }: typeof currentCallTexts) => {
    if (contact.getSnapshot().contact || !contact.phone) return true;
    void contact.find();
    showError(unknown);
    return false;
  };
  const confirmReject = (call: IncomingCall, callTexts: typeof currentCallTexts) => {
    if (checkContact(call, callTexts)) {
      confirm(callTexts.question, () => void reject.run(call, callTexts.failure));
    }
  };

  return {
    isAnswering: answer.running,
    onAnswerButtonPressed: (call: IncomingCall) => {
      if (checkContact(call, currentCallTexts)) void answer.run(call);
    },
    onRejectButtonPressed: (call: IncomingCall) => confirmReject(call, currentCallTexts),
    onPendingCallStopButtonPressed: (call: IncomingCall) => confirmReject(call, pendingCallTexts),
    onStopButtonPressed: stop.run,
  };
}
