import { useConfirmation } from "kit/layers/useConfirmation";
import { useState } from "react";
import type { Contact } from "../../../api/records/contact";
import type { Job, JobNumber } from "../../../api/records/job";
import type { RefusedError } from "../../../api/request";
import { useAppEmit, useCoreInstances } from "../../../CoreInstances";
import { useCallChecks } from "../../../common/calls/useCallChecks";
import { useCallNotification } from "../../../common/calls/useCallNotification";
import { useCallScreen } from "../../../common/calls/useCallScreen";
import { useActionSheet } from "../../../common/hooks/useActionSheet";
import { useAlerts } from "../../../common/hooks/useAlerts";
import { DomainConstants } from "../../../constants/DomainConstants";
import { EventNames } from "../../../constants/EventNames";
import { useTexts } from "../../../languages/useTexts";
import { getPosition } from "../../../services/deviceFields";
import { JobCall } from "./JobCall";

const CONTACT_NOT_AVAILABLE = 404;
const SERVER_MAINTAIN = 503;

/**
 * Creates the screen's call and the handlers of its buttons. Before a call, the agent confirms it or chooses the number
 * to call from. If the server rejects the call, an error is shown.
 */
export function useCallControls(token: string, loadNextContact: () => void) {
  const texts = useTexts();
  const { showError, showInformation } = useAlerts();
  const showConfirmation = useConfirmation();
  const openSheet = useActionSheet();
  const getCoreInstances = useCoreInstances();
  const emit = useAppEmit();
  const notice = useCallNotification();
  const [selectedNumber, setSelectedNumber] = useState<JobNumber | null>(null);
  const { checkLine, confirmCall, resetAttempts } = useCallChecks({
    notConnected: texts.TELESALE_JOB_CALL_ERROR_NOT_CONNECTED_TEXT,
    maxTry: texts.TELESALE_JOB_CALL_ERROR_MAX_TRY_TEXT,
  });

  const [call] = useState(() => {
    const onRegistered = ({ type }: Job) => {
      if (type === DomainConstants.JOB_KIND_FOLLOWING) {
        emit(EventNames.EVENT_NAME_TELESALE_FOLLOWING_DATA_POOL_SHOULD_REFRESH);
      }
    };
    // This event reloads the statistics on the home screen, in which unanswered calls count, too.
    const onUnanswered = () => emit(EventNames.EVENT_NAME_TELESALE_JOB_CALL_SUBMITED);
    const getSipCore = () => getCoreInstances().SipCore;
    return new JobCall({ token, getSipCore, notice, onRegistered, onUnanswered });
  });
  useCallScreen(call.line);

  const onNextButtonPressed = () => {
    if (!call.reset()) return;
    resetAttempts();
    loadNextContact();
  };

  const explainRefusal = ({ method, reply }: RefusedError, job: Job) => {
    // In this response, unlike in others, `error_code` takes precedence over `code`.
    const code = reply.error_code ?? reply.code;
    // A call starts with two requests: a "post" creates it, and a "put" sets its `tags`. Here, the second was rejected.
    if (method === "put") showError(texts.TELESALE_JOB_CALL_ERROR_GENERAL_TEXT);
    else if (code === CONTACT_NOT_AVAILABLE) {
      const nextButton = {
        text: texts.TELESALE_JOB_CALL_ERROR_NEXT_BUTTON_TEXT,
        onPress: onNextButtonPressed,
      };
      showConfirmation(
        texts.ALERT_TITLE_INFORMATION_TEXT,
        texts.TELESALE_JOB_CALL_ERROR_CONTACT_NOT_AVAILABLE_TEXT,
        [
          { text: texts.ALERT_OK_BUTTON_TITLE_TEXT },
          ...(job.type === DomainConstants.JOB_KIND_STANDARD ? [nextButton] : []),
        ],
      );
    } else if (code === SERVER_MAINTAIN) {
      showInformation(texts.TELESALE_JOB_CALL_ERROR_SERVER_MAINTAIN_TEXT);
    } else showInformation(reply.message || texts.TELESALE_JOB_CALL_ERROR_GENERAL_TEXT);
  };

  const onCallButtonPressed = (job: Job, contact: Contact) => {
    if (!checkLine()) return;
    // The position is determined while the agent reads the dialog.
    const position = getPosition();
    const startCall = async (number: JobNumber | null) => {
      const refusal = await call.startCall({ job, contact, number }, position);
      if (refusal) explainRefusal(refusal, job);
    };

    if (job.settings?.allow_choose_number === DomainConstants.JOB_SETTINGS_ALLOW_CHOOSE_NUMER_ON) {
      const choices = (job.numbers ?? []).map((number) => ({
        title: `[${number.telco}] ${number.number}`,
        onPress: () => {
          setSelectedNumber(number);
          startCall(number);
        },
      }));
      openSheet(
        texts.TELESALE_JOB_CALL_CONFIRMATION_BEFORE_START_CALL_WITH_SELECT_NUMBER_TEXT,
        choices,
        texts.TELESALE_JOB_CALL_CONFIRMATION_BEFORE_START_CALL_WITH_SELECT_NUMBER_CANCEL_TEXT,
      );
    } else {
      confirmCall(texts.TELESALE_JOB_CALL_CONFIRMATION_BEFORE_START_CALL_TEXT, () =>
        startCall(selectedNumber),
      );
    }
  };

  return { call, selectedNumber, onCallButtonPressed, onNextButtonPressed };
}
