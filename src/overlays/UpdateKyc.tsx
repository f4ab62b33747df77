/*
 * Collects three profile answers and sends them together. The answers live in one state object,
 * which starts with the values from kyc. useProfileQuestions turns that object into rows to press
 * and reports each choice back through a callback, which updates the state. OverlayForm supplies
 * the frame, the buttons and the question before closing, while this component checks the answers
 * and sends them.
 */
import { Touchable } from "kit/layers/Touchable";
import { useState } from "react";
import { Image, Text, View } from "react-native";
import { sendKycAnswers } from "../api/kyc";
import type { UserKyc } from "../api/records/user";
import { useAction } from "../common/hooks/useAction";
import { useAlerts } from "../common/hooks/useAlerts";
import { useProfileQuestions } from "../common/hooks/useProfileQuestions";
import { useTexts } from "../languages/useTexts";
import { useTheme } from "../themes/useTheme";
import { OverlayForm } from "./OverlayForm";

interface Props {
  token: string;
  kyc: UserKyc;
  close: () => void;
}

/** A form for the missing answers in the agent's profile. The existing answers are preselected. */
export function UpdateKyc({ token, kyc, close }: Props) {
  const theme = useTheme();
  const texts = useTexts();
  const { showError, showInformation } = useAlerts();
  // A missing answer becomes an empty string, which the checks on submit treat as not answered.
  // The state reads kyc only at the first render, so a later change of the prop does not overwrite
  // what the agent has chosen.
  const [inputs, setInputs] = useState({
    experience: kyc.experiences ?? "",
    intendedWorkingTimePerDay: kyc.hourperday ?? "",
    expectedIncomePerMonth: kyc.expected_income ?? "",
  });
  const { experience, intendedWorkingTimePerDay, expectedIncomePerMonth } = inputs;
  // The update builds on the previous state, so a choice in one field keeps the other two. The
  // field names must match the keys of inputs.
  const questions = useProfileQuestions("UPDATE_KYC", inputs, (field, code) =>
    setInputs((previous) => ({ ...previous, [field]: code })),
  );

  // The steps after the request run only if it succeeds. After a failure, the form stays open with
  // its answers, and the agent can submit again.
  const { run: updateKyc } = useAction(
    async () => {
      await sendKycAnswers(token, {
        experiences: experience,
        hourperday: intendedWorkingTimePerDay,
        expected_income: expectedIncomePerMonth,
      });
      showInformation(texts.UPDATE_KYC_UPDATE_SUCCESS_TEXT);
      close();
    },
    {
      loading: { look: "UPDATE_KYC", text: texts.LOADING_TEXT },
      onError: () => showError(texts.UPDATE_KYC_UPDATE_ERROR_TEXT),
    },
  );

  // Reports only the first missing answer, in a fixed order. If both the experience and the income
  // are missing, the agent first sees the error about the experience. Nothing is sent until all
  // three are present.
  const onSubmitButtonPressed = () => {
    if (!experience) showError(texts.UPDATE_KYC_EXPERIENCE_EMPTY_ERROR_TEXT);
    else if (!intendedWorkingTimePerDay)
      showError(texts.UPDATE_KYC_INTENDED_WORKING_TIME_PER_DAY_EMPTY_ERROR_TEXT);
    else if (!expectedIncomePerMonth) showError(texts.UPDATE_KYC_EXPECTED_INCOME_PER_MONTH_EMPTY_ERROR_TEXT);
    else updateKyc();
  };

  // A row without an answer shows its hint in the placeholder colour, and its accessibility label
  // is the title alone. With an answer, the label joins both, as in "title: answer".
  return (
    <OverlayForm
      look="UPDATE_KYC"
      text={{
        title: texts.UPDATE_KYC_TITLE_TEXT,
        submit: texts.UPDATE_KYC_SUBMIT_BUTTON_TEXT,
        cancel: texts.UPDATE_KYC_CANCEL_BUTTON_TEXT,
        closeWarning: texts.UPDATE_KYC_CLOSE_WARNING_TEXT,
        discardWarning: texts.UPDATE_KYC_DISCARD_CHANGED_WARNING_TEXT,
      }}
      isFilled={Object.values(inputs).some(Boolean)}
      onSubmitButtonPressed={onSubmitButtonPressed}
      close={close}
    >
      {questions.map(({ field, title, hint, answer, onPress }) => (
        <View key={field}>
          <Text style={theme.UPDATE_KYC_INPUT_TITLE_STYLE}>{title}</Text>
          <Touchable
            accessibilityLabel={answer ? `${title}: ${answer}` : title}
            style={theme.UPDATE_KYC_INPUT_BLOCK_STYLE}
            onPress={onPress}
          >
            <Text
              style={[
                theme.UPDATE_KYC_INPUT_STYLE,
                !answer && { color: theme.UPDATE_KYC_INPUT_PROPS_STYLE.placeholderTextColor },
              ]}
            >
              {answer || hint}
            </Text>
            <Image source={theme.IMAGE_TRIANGLE_DOWN} style={theme.UPDATE_KYC_INPUT_ICON_RIGHT_STYLE} />
          </Touchable>
        </View>
      ))}
    </OverlayForm>
  );
}
