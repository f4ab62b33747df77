import { Text, View } from "react-native";
import type { PastCall } from "../../../api/records/call";
import { useTheme } from "../../../themes/useTheme";

interface Props {
  call: PastCall;
  /** Stands for a job that is not known. */
  unknownTitle?: string;
  convertedTitle: string;
  reportedTitle: string;
}

/** The job of a call, and what became of the call. */
export function CallJobLine({ call, unknownTitle, convertedTitle, reportedTitle }: Props) {
  const theme = useTheme();
  const jobStyle = theme.TELESALE_CALL_LIST_ITEM_JOB_TITLE_TEXT_STYLE;
  return (
    <View style={theme.TELESALE_CALL_LIST_ITEM_JOB_BLOCK_STYLE}>
      <Text style={jobStyle}>{call.job_id || unknownTitle}</Text>
      {call.call_converted ? (
        <>
          <Text style={jobStyle}>-</Text>
          <View style={theme.TELESALE_CALL_LIST_ITEM_JOB_CONVERTED_BLOCK_STYLE}>
            <Text style={theme.TELESALE_CALL_LIST_ITEM_JOB_CONVERTED_TEXT_STYLE}>{convertedTitle}</Text>
          </View>
        </>
      ) : null}
      {call.reported?.length ? (
        <>
          <Text style={jobStyle}>-</Text>
          <Text style={theme.TELESALE_CALL_LIST_ITEM_JOB_REPORTED_TEXT_STYLE}>{reportedTitle}</Text>
        </>
      ) : null}
    </View>
  );
}
