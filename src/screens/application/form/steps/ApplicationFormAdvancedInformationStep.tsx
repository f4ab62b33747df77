/*
 * Shows the portrait button and, below it, one titled choice for each profile question. The step
 * keeps no state of its own: the answers come in with the data, and changes leave through the
 * callback it was given.
 */
import { Text, View } from "react-native";
import { useProfileQuestions } from "../../../../common/hooks/useProfileQuestions";
import { useTexts } from "../../../../languages/useTexts";
import { useTheme } from "../../../../themes/useTheme";
import type { StepProps } from "../kycApplication";
import { ChoiceField } from "./fields";
import { PortraitButton } from "./PortraitButton";
import { StepFrame } from "./StepFrame";

export function ApplicationFormAdvancedInformationStep({ data, onFieldDataChanged }: StepProps) {
  const texts = useTexts();
  const theme = useTheme();
  // The hook receives both the data and the callback, so each question comes back with its current
  // answer and a press handler. The field name is the list key and must be unique.
  const questions = useProfileQuestions("APPLICATION_FORM", data, onFieldDataChanged);

  return (
    <StepFrame
      style={theme.APPLICATION_FORM_STEP_ADVANCED_INFORMATION_BLOCK_STYLE}
      title={texts.APPLICATION_FORM_ADVANCED_INFORMATION_TOP_TITLE_TEXT}
      top={<PortraitButton data={data} onFieldDataChanged={onFieldDataChanged} />}
    >
      {questions.map(({ field, title, hint, answer, onPress }) => (
        <View key={field} style={theme.APPLICATION_FORM_STEP_TITLED_BLOCK_STYLE}>
          <Text style={theme.APPLICATION_FORM_STEP_INPUT_TITLE_STYLE}>{title}</Text>
          <ChoiceField title={title} hint={hint} value={answer} onPress={onPress} />
        </View>
      ))}
    </StepFrame>
  );
}
