import { useState } from "react";
import type { PastCall } from "../../../../api/records/call";
import { useCoreInstances } from "../../../../CoreInstances";
import { useCallChecks } from "../../../../common/calls/useCallChecks";
import { useCallNotification } from "../../../../common/calls/useCallNotification";
import { useCallScreen } from "../../../../common/calls/useCallScreen";
import { useAction } from "../../../../common/hooks/useAction";
import { useAlerts } from "../../../../common/hooks/useAlerts";
import { PermissionHelper } from "../../../../helpers/PermissionHelper";
import { useTexts } from "../../../../languages/useTexts";
import { LineCall } from "../../../../services/calls/LineCall";

/**
 * The string to dial: both phone numbers of the past call, with a job ID and a call ID between them. The IDs are 0,
 * because the server creates no record for the new call.
 */
const redialString = ({ from, to }: PastCall) => [from, 0, 0, to].join("_");

/** Calls the contact of a past call again. The server does not create a record for the new call. */
export function useRedial(call: PastCall) {
  const texts = useTexts();
  const { showError } = useAlerts();
  const getCoreInstances = useCoreInstances();
  const notice = useCallNotification();
  const { checkLine, confirmCall } = useCallChecks({
    notConnected: texts.TELESALE_CALL_RESULT_ERROR_NOT_CONNECTED_TEXT,
    maxTry: texts.TELESALE_CALL_RESULT_ERROR_MAX_TRY_TEXT,
  });
  const [line] = useState(() => {
    const getSipCore = () => getCoreInstances().SipCore;
    return new LineCall({ getSipCore, notice, startsStopDelayOnce: true });
  });
  useCallScreen(line);

  const { run: startCall } = useAction(async () => {
    if (await PermissionHelper.checkMicrophonePermission())
      await line.placeCall(async () => redialString(call));
    else showError(texts.PERMISSION_REQUEST_MICROPHONE_ERROR_TEXT);
  });

  const onCallButtonPressed = () => {
    if (checkLine()) confirmCall(texts.TELESALE_CALL_RESULT_CONFIRMATION_BEFORE_START_CALL_TEXT, startCall);
  };
  return { line, onCallButtonPressed };
}
