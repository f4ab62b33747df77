/*
 * Renders the script of a sample call as one block for each step, in the agent's language.
 * `getScripts` builds the scripts of both screens from the texts, and `CastingScript` picks the
 * one named by `screen`. The same name is the prefix of the four theme styles used for a step, so
 * a new key in `getScripts` needs these styles in the theme as well. A step is a plain array in
 * which only the position tells the title from the lines, so the title has to stay first.
 */
import { Text, View } from "react-native";
import type { TextTable } from "../../languages/TextTables";
import { useTexts } from "../../languages/useTexts";
import { useTheme } from "../../themes/useTheme";

/** The steps of the sample call, by screen. Each step is a title followed by its lines. */
const getScripts = (texts: TextTable) => ({
  APPLICATION_FORM: [
    [
      texts.APPLICATION_FORM_SCRIPT_DETAILS_STEP_1_TITLE_TEXT,
      texts.APPLICATION_FORM_SCRIPT_DETAILS_STEP_1_CONTENT_1_TEXT,
      texts.APPLICATION_FORM_SCRIPT_DETAILS_STEP_1_CONTENT_2_TEXT,
      texts.APPLICATION_FORM_SCRIPT_DETAILS_STEP_1_CONTENT_3_TEXT,
      texts.APPLICATION_FORM_SCRIPT_DETAILS_STEP_1_CONTENT_4_TEXT,
    ],
    [
      texts.APPLICATION_FORM_SCRIPT_DETAILS_STEP_2_TITLE_TEXT,
      texts.APPLICATION_FORM_SCRIPT_DETAILS_STEP_2_CONTENT_1_TEXT,
      texts.APPLICATION_FORM_SCRIPT_DETAILS_STEP_2_CONTENT_2_TEXT,
      texts.APPLICATION_FORM_SCRIPT_DETAILS_STEP_2_CONTENT_3_TEXT,
      texts.APPLICATION_FORM_SCRIPT_DETAILS_STEP_2_CONTENT_4_TEXT,
    ],
    [
      texts.APPLICATION_FORM_SCRIPT_DETAILS_STEP_3_TITLE_TEXT,
      texts.APPLICATION_FORM_SCRIPT_DETAILS_STEP_3_CONTENT_1_TEXT,
      texts.APPLICATION_FORM_SCRIPT_DETAILS_STEP_3_CONTENT_2_TEXT,
      texts.APPLICATION_FORM_SCRIPT_DETAILS_STEP_3_CONTENT_3_TEXT,
    ],
  ],
  APPLICATION_VIDEO_RECORDING: [
    [
      texts.APPLICATION_VIDEO_RECORDING_SCRIPT_DETAILS_STEP_1_TITLE_TEXT,
      texts.APPLICATION_VIDEO_RECORDING_SCRIPT_DETAILS_STEP_1_CONTENT_1_TEXT,
      texts.APPLICATION_VIDEO_RECORDING_SCRIPT_DETAILS_STEP_1_CONTENT_2_TEXT,
      texts.APPLICATION_VIDEO_RECORDING_SCRIPT_DETAILS_STEP_1_CONTENT_3_TEXT,
      texts.APPLICATION_VIDEO_RECORDING_SCRIPT_DETAILS_STEP_1_CONTENT_4_TEXT,
    ],
    [
      texts.APPLICATION_VIDEO_RECORDING_SCRIPT_DETAILS_STEP_2_TITLE_TEXT,
      texts.APPLICATION_VIDEO_RECORDING_SCRIPT_DETAILS_STEP_2_CONTENT_1_TEXT,
      texts.APPLICATION_VIDEO_RECORDING_SCRIPT_DETAILS_STEP_2_CONTENT_2_TEXT,
      texts.APPLICATION_VIDEO_RECORDING_SCRIPT_DETAILS_STEP_2_CONTENT_3_TEXT,
      texts.APPLICATION_VIDEO_RECORDING_SCRIPT_DETAILS_STEP_2_CONTENT_4_TEXT,
    ],
    [
      texts.APPLICATION_VIDEO_RECORDING_SCRIPT_DETAILS_STEP_3_TITLE_TEXT,
      texts.APPLICATION_VIDEO_RECORDING_SCRIPT_DETAILS_STEP_3_CONTENT_1_TEXT,
      texts.APPLICATION_VIDEO_RECORDING_SCRIPT_DETAILS_STEP_3_CONTENT_2_TEXT,
      texts.APPLICATION_VIDEO_RECORDING_SCRIPT_DETAILS_STEP_3_CONTENT_3_TEXT,
    ],
  ],
});

/** The script of a sample call. Agents read it aloud in the video that they send with their application. */
export function CastingScript({ screen }: { screen: keyof ReturnType<typeof getScripts> }) {
  const texts = useTexts();
  const theme = useTheme();
  // Splits each step into its title and the rest: the first step of either script gives a title
  // and four lines, the third a title and three. Titles are the React keys among the steps, and
  // lines are the keys within a step, so each has to be unique there in every language. The block
  // at position 0 gets an extra style; for the others the entry is `false`, which React Native
  // skips in a style array.
  return getScripts(texts)[screen].map(([title, ...lines], position) => (
    <View
      key={title}
      style={[
        theme[`${screen}_SCRIPT_DETAILS_STEP_BLOCK_STYLE`],
        position === 0 && theme[`${screen}_SCRIPT_DETAILS_STEP_FIRST_STYLE`],
      ]}
    >
      <Text style={theme[`${screen}_SCRIPT_DETAILS_STEP_TITLE_TEXT_STYLE`]}>{title}</Text>
      {lines.map((line) => (
        <Text key={line} style={theme[`${screen}_SCRIPT_DETAILS_STEP_CONTENT_TEXT_STYLE`]}>
          {line}
        </Text>
      ))}
    </View>
  ));
}
