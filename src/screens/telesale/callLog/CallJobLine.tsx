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
  maxFontSizeMultiplier?: number;
}

/** The job of a call, and what became of the call. */
export function CallJobLine({ look, call, maxFontSizeMultiplier = 2, ...titles }: Props) {
  const theme = useTheme();
  const size = { maxFontSizeMultiplier };
  const jobStyle = theme[`${look}_JOB_TITLE_TEXT_STYLE`];
  return (
    <View style={theme[`${look}_JOB_BLOCK_STYLE`]}>
      <Text {...size} style={jobStyle}>
        {call.job_id || titles.unknownTitle}
      </Text>
      {call.call_converted ? (
        <>
          <Text {...size} style={jobStyle}>
            -
          </Text>
          <Text {...size} style={theme[`${look}_JOB_CONVERTED_TEXT_STYLE`]}>
            {titles.convertedTitle}
          </Text>
        </>
      ) : null}
      {call.reported?.length ? (
        <>
          <Text {...size} style={jobStyle}>
            -
          </Text>
          <Text {...size} style={theme[`${look}_JOB_REPORTED_TEXT_STYLE`]}>
            {titles.reportedTitle}
          </Text>
        </>
      ) : null}
    </View>
  );
}
