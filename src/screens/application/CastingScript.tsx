import { Text, View } from "react-native";
import { useTexts } from "../../languages/useTexts";
import { useTheme } from "../../themes/useTheme";

const steps = [
  ["STEP_1_TITLE", "STEP_1_CONTENT_1", "STEP_1_CONTENT_2", "STEP_1_CONTENT_3", "STEP_1_CONTENT_4"],
  ["STEP_2_TITLE", "STEP_2_CONTENT_1", "STEP_2_CONTENT_2", "STEP_2_CONTENT_3", "STEP_2_CONTENT_4"],
  ["STEP_3_TITLE", "STEP_3_CONTENT_1", "STEP_3_CONTENT_2", "STEP_3_CONTENT_3"],
] as const;

/** The call that the agent reads aloud into the camera. */
export function CastingScript({
  texts: group,
}: {
  texts: "APPLICATION_FORM" | "APPLICATION_VIDEO_RECORDING";
}) {
  const texts = useTexts();
  const theme = useTheme();
  return steps.map(([title, ...lines]) => (
    <View key={title} style={theme.APPLICATION_FORM_SCRIPT_DETAILS_STEP_BLOCK_STYLE}>
      <Text style={theme.APPLICATION_FORM_SCRIPT_DETAILS_STEP_TITLE_TEXT_STYLE}>
        {texts[`${group}_SCRIPT_DETAILS_${title}_TEXT`]}
      </Text>
      {lines.map((line) => (
        <Text key={line} style={theme.APPLICATION_FORM_SCRIPT_DETAILS_STEP_CONTENT_TEXT_STYLE}>
          {texts[`${group}_SCRIPT_DETAILS_${line}_TEXT`]}
        </Text>
      ))}
    </View>
  ));
}
