/*
 * Puts a job id and up to two markers, each preceded by a dash, on one line. The caller supplies
 * the texts and a style prefix, so the same line can appear in differently styled places.
 */
import { Text, View } from "react-native";
import type { PastCall } from "../../../api/records/call";
import type { NameWith } from "../../../themes/ThemeStyles";
import { useTheme } from "../../../themes/useTheme";

interface Props {
  /**
   * The start of the style names: `TELESALE_CALL_LIST_ITEM` selects
   * `TELESALE_CALL_LIST_ITEM_JOB_TITLE_TEXT_STYLE` and its siblings.
   */
  look: NameWith<"JOB_REPORTED_TEXT_STYLE">;
  call: PastCall;
  /** Shown instead of the job id if the call has no job. */
  unknownTitle?: string;
  convertedTitle: string;
  reportedTitle: string;
  maxFontSizeMultiplier?: number;
}

/** The job id of a call, and whether the call was converted or reported. */
export function CallJobLine({ look, call, maxFontSizeMultiplier = 2, ...titles }: Props) {
  const theme = useTheme();
  const size = { maxFontSizeMultiplier };
  const jobStyle = theme[`${look}_JOB_TITLE_TEXT_STYLE`];
  // The markers depend on ternaries, because `0 && ...` would yield a bare 0, which React Native
  // cannot render outside a `Text`.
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
