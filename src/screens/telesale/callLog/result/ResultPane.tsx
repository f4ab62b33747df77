/*
 * Puts the call's information, the redial buttons and the recording controls above a scrolling
 * result form. The line and the recordings are passed on as objects that the parts observe
 * themselves; the pane itself follows only whether a call is going on. The open steps of the
 * script live in its state, so they survive a visit to the notes.
 */
import { useSnapshot } from "kit/hooks/useSnapshot";
import { useState } from "react";
import { View } from "react-native";
import type { PastCall } from "../../../../api/records/call";
import type { Job } from "../../../../api/records/job";
import type { LineCall } from "../../../../services/calls/LineCall";
import { isCalling } from "../../../../services/calls/lineCallStates";
import { useTheme } from "../../../../themes/useTheme";
import type { CallResult } from "../../callResultForm/CallResult";
import { CallResultForm } from "../../callResultForm/CallResultForm";
import { FormScrollView } from "../../callResultForm/FormScrollView";
import { pastCallVariant } from "../../callResultForm/FormVariant";
import { withStepToggled } from "../../callResultForm/scriptSteps";
import { RecordingControls } from "../RecordingControls";
import type { Recordings } from "../Recordings";
import { CallInformation } from "./CallInformation";
import { RedialDock } from "./RedialDock";

interface Props {
  /** The pane stays mounted while it is hidden, so that it keeps its inputs. */
  show: boolean;
  call: PastCall;
  /** The loaded job. The pane copies it, and stores in the copy which steps of the script are open. */
  job: Job;
  result: CallResult;
  line: LineCall;
  recordings: Recordings;
  onCallButtonPressed: () => void;
  /**
   * The screen checks the line first, so during a call a press shows an error and the recording
   * stays silent.
   */
  onPlayButtonPressed: () => void;
}

/** The recording and the result of a call. */
export function ResultPane({ show, call, result, line, recordings, ...props }: Props) {
  const theme = useTheme();
  // The prop counts only on the first render: a different `job` passed later has no effect while
  // the pane stays mounted.
  const [job, setJob] = useState(props.job);
  // During a call, the form below gets `null` for its call, which disables Submit. Afterwards it
  // gets the id and the time of the past call again, with 0 for a missing time.
  const isOnCall = useSnapshot(line, isCalling);
  return (
    <View
      style={
        show
          ? theme.TELESALE_CALL_RESULT_CONTENT_BLOCK_STYLE
          : theme.TELESALE_CALL_RESULT_CONTENT_HIDDEN_STYLE
      }
    >
      <View style={theme.TELESALE_CALL_RESULT_INFORMATION_BLOCK_STYLE}>
        <CallInformation call={call} />
        <RedialDock line={line} onCallButtonPressed={props.onCallButtonPressed} />
        <RecordingControls
          look="TELESALE_CALL_RESULT_INFORMATION_AUDIO"
          call={call}
          recordings={recordings}
          onPlayButtonPressed={props.onPlayButtonPressed}
        />
      </View>
      <FormScrollView
        style={theme.TELESALE_CALL_RESULT_FORM_BLOCK_STYLE}
        contentStyle={theme.TELESALE_CALL_RESULT_FORM_CONTAINER_BLOCK_STYLE}
      >
        <CallResultForm
          variant={pastCallVariant}
          firstPartStyle={theme.TELESALE_CALL_RESULT_FORM_PART_FIRST_STYLE}
          job={job}
          result={result}
          call={isOnCall ? null : { id: call.id, at: call.call_at ?? 0 }}
          onScriptStepPressed={(position) => setJob(withStepToggled(job, position))}
          onSubmitStarted={() => recordings.pause()}
        />
      </FormScrollView>
    </View>
  );
}
