/*
 * Loads the job of a past call and shows the result form, the notes and the buttons to call the
 * contact back. The screen owns what its panes share: the line from `useRedial`, one `Recordings`
 * store and the loaded record. Leaving, changing the pane and playing the recording first go
 * through `showErrorIfOnCall`, so an ongoing call blocks them. `RecordingSound` is mounted beside
 * the panes, so its player does not depend on which of them is showing.
 */
import { useRecord } from "kit/hooks/useRecord";
import { useSnapshot } from "kit/hooks/useSnapshot";
import { useState } from "react";
import { View } from "react-native";
import { getJob } from "../../../../api/jobs";
import { BackHeader } from "../../../../common/BackHeader";
import { callTone } from "../../../../common/calls/callWording";
import { useCallTone } from "../../../../common/calls/useCallTone";
import { FilterSwitch } from "../../../../common/FilterSwitch";
import { useAlerts } from "../../../../common/hooks/useAlerts";
import { NoRecordBlock } from "../../../../common/NoRecordBlock";
import { RouteNames } from "../../../../constants/RouteNames";
import { useTexts } from "../../../../languages/useTexts";
import { useRouteParams } from "../../../../navigation/RouteParams";
import { useLeaveGuard } from "../../../../navigation/useLeaveGuard";
import { isCalling } from "../../../../services/calls/lineCallStates";
import { useToken } from "../../../../store/hooks";
import { useTheme } from "../../../../themes/useTheme";
import { CallResult } from "../../callResultForm/CallResult";
import { withFirstStepOpen } from "../../callResultForm/scriptSteps";
import { RecordingSound } from "../RecordingSound";
import { Recordings } from "../Recordings";
import { callBackWording } from "./callBackWording";
import { NotesPane } from "./NotesPane";
import { ResultPane } from "./ResultPane";
import { storedInputs } from "./storedInputs";
import { useRedial } from "./useRedial";

/** A past call: its recording, its result and notes, and a button to call the contact back. */
export function CallResultScreen() {
  const texts = useTexts();
  const theme = useTheme();
  const { showError } = useAlerts();
  const { call } = useRouteParams(RouteNames.NAVIGATION_SCREEN_TELESALE_CALL_RESULT);
  const token = useToken();
  // Kept in state so that the screen has one store for as long as it is mounted. A new one on each
  // render would forget the loaded recording and its position.
  const [recordings] = useState(() => new Recordings());
  const { line, onCallButtonPressed } = useRedial(call);
  useCallTone(useSnapshot(line, (state) => callTone(callBackWording, state)));

  const [showing, setShowing] = useState<"result" | "notes">("result");

  const { record, loading, error, reload } = useRecord(async () => {
    // Some calls do not belong to a job.
    if (!call.job_id) return null;
    const { job } = await getJob(token, call.job_id);
    // Decides how the first submit is sent: a call with at least one result has it replaced, and a
    // call with none, or without the list, has it created.
    const isStored = Boolean(call.results?.length);
    return { job: withFirstStepOpen(job), result: new CallResult(storedInputs(job, call), isStored) };
  });

  /** Returns whether the agent is on a call. If so, shows the reason why the pressed button does nothing. */
  const showErrorIfOnCall = (reason: string) => {
    // Reads the line at the moment of the press and not from the last render, so a call that has
    // just started counts too.
    const isOnCall = isCalling(line.getSnapshot());
    if (isOnCall) showError(reason);
    return isOnCall;
  };
  // `leave` runs only while no call is going on. Otherwise the agent stays here and sees the
  // reason.
  const onBackButtonPressed = useLeaveGuard((leave) => {
    if (!showErrorIfOnCall(texts.TELESALE_CALL_RESULT_ERROR_EXIT_WHEN_ON_CALL_TEXT)) leave();
  });
  const onShowingChanged = (pane: typeof showing) => {
    if (showErrorIfOnCall(texts.TELESALE_CALL_RESULT_ERROR_CHANGE_TAB_WHEN_ON_CALL_TEXT)) return;
    // `stop` also sets the position back to 0, so the recording starts from its beginning when the
    // agent returns and plays it. The early return above leaves both the recording and the pane
    // untouched.
    recordings.stop();
    setShowing(pane);
  };
  const onPlayButtonPressed = () => {
    if (!showErrorIfOnCall(texts.TELESALE_CALL_RESULT_ERROR_PLAY_AUDIO_WHEN_ON_CALL_TEXT)) {
      recordings.play(call);
    }
  };

  return (
    <View style={theme.SCREEN_BLOCK_STYLE}>
      <BackHeader
        look="TELESALE_CALL_RESULT"
        title={texts.TELESALE_CALL_RESULT_TITLE_TEXT}
        content={
          record ? (
            <FilterSwitch
              look="TELESALE_CALL_RESULT_FILTER"
              options={[
                { value: "result", title: texts.TELESALE_CALL_RESULT_FILTER_BUTTON_RESULT_TITLE_TEXT },
                { value: "notes", title: texts.TELESALE_CALL_RESULT_FILTER_BUTTON_NOTES_TITLE_TEXT },
              ]}
              filter={showing}
              onFilterChanged={onShowingChanged}
            />
          ) : null
        }
        onBackButtonPressed={onBackButtonPressed}
      />
      <View style={theme.SCREEN_BODY_BLOCK_STYLE}>
        {record ? (
          <ResultPane
            {...record}
            show={showing === "result"}
            call={call}
            line={line}
            recordings={recordings}
            onCallButtonPressed={() => {
              // Silences the recording before the call can start. This happens on the press, ahead
              // of the confirmation, so the recording is back at its beginning even if the agent
              // then cancels.
              recordings.stop();
              onCallButtonPressed();
            }}
            onPlayButtonPressed={onPlayButtonPressed}
          />
        ) : (
          <NoRecordBlock
            loading={loading}
            error={error}
            emptyText={texts.TELESALE_CALL_RESULT_JOB_EMPTY_TEXT}
            onRefresh={reload}
          />
        )}
        {record && showing === "notes" ? <NotesPane call={call} /> : null}
        <RecordingSound recordings={recordings} />
      </View>
    </View>
  );
}
