import { Text, View } from "react-native";
import type { PastCall } from "../../../api/records/call";
import type { NameWith } from "../../../themes/ThemeStyles";
import { useTheme } from "../../../themes/useTheme";

interface Props {
  look: NameWith<"JOB_REPORTED_TEXT_STYLE">;
  call: PastCall;
  /** Stands for a job that is not known. */
  unknownTitle?: string;
  convertedTitle: string;
  reportedTitle: string;
}

/** The job of a call, and what became of the call. */
export function CallJobLine({ look, call, unknownTitle, convertedTitle, reportedTitle }: Props) {
  const theme = useTheme();
  const jobStyle = theme[`${look}_JOB_TITLE_TEXT_STYLE`];
  return (
    <View style={theme[`${look}_JOB_BLOCK_STYLE`]}>
      <Text style={jobStyle}>{call.job_id || unknownTitle}</Text>
      {call.call_converted ? (
        <>
          <Text style={jobStyle}>-</Text>
          <Text style={theme[`${look}_JOB_CONVERTED_TEXT_STYLE`]}>{convertedTitle}</Text>
        </>
      ) : null}
      {call.reported?.length ? (
        <>
          <Text style={jobStyle}>-</Text>
          <Text style={theme[`${look}_JOB_REPORTED_TEXT_STYLE`]}>{reportedTitle}</Text>
        </>
      ) : null}
    </View>
  );
}
