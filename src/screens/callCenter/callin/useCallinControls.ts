import { useAction } from "../../../common/hooks/useAction";
import { useAlerts } from "../../../common/hooks/useAlerts";
import { PermissionHelper } from "../../../helpers/PermissionHelper";
import { useTexts } from "../../../languages/useTexts";
import { isCalling } from "../../../services/calls/lineCallStates";
import type { IncomingCall } from "./IncomingCall";

/** What the agent can do with a call that has come in. */
export function useCallinControls() {
  const texts = useTexts();
  const { showError, confirm } = useAlerts();
  const options = { loading: { look: "CALL_CENTER", text: texts.LOADING_TEXT } } as const;

  const answer = useAction(async ({ line }: IncomingCall) => {
    if (!(await PermissionHelper.checkMicrophonePermission())) {
      showError(texts.PERMISSION_REQUEST_MICROPHONE_ERROR_TEXT);
    } else if (!(await line.answer()) && isCalling(line.getSnapshot())) {
      showError(texts.CALL_CENTER_CALLIN_ERROR_CALL_ANSWER_TEXT);
    }
  }, options);

  const reject = useAction(async ({ line }: IncomingCall) => {
    // The caller may have hung up while the agent read the question.
    const isRejected = isCalling(line.getSnapshot()) && (await line.stop());
    if (!isRejected) showError(texts.CALL_CENTER_CALLIN_ERROR_CALL_REJECT_TEXT);
  }, options);

  const stop = useAction(async ({ line }: IncomingCall) => {
    if (!(await line.stop())) showError(texts.CALL_CENTER_CALLIN_ERROR_CALL_STOP_TEXT);
  }, options);

  /** A number that nobody is found for is looked for again: the next press may succeed. */
  const isIdentified = ({ contact }: IncomingCall) => {
    if (contact.getSnapshot().contact || !contact.phone) return true;
    void contact.find();
    showError(texts.CALL_CENTER_CALLIN_ERROR_ACTION_WHEN_NO_CONTACT_TEXT);
    return false;
  };

  return {
    answering: answer.running,
    onAnswerButtonPressed: (call: IncomingCall) => {
      if (isIdentified(call)) void answer.run(call);
    },
    onRejectButtonPressed: (call: IncomingCall) => {
      if (isIdentified(call)) {
        confirm(texts.CALL_CENTER_CALLIN_CONFIRM_REJECT_CALL_TEXT, () => void reject.run(call));
      }
    },
    onStopButtonPressed: stop.run,
  };
}
