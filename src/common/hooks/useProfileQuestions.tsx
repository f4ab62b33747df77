import { DomainConstants } from "../../constants/DomainConstants";
import { useTexts } from "../../languages/useTexts";
import { ActionSheet } from "../ActionSheet";
import { type ProfileForm, profileQuestionTexts } from "../profileQuestionTexts";
import { useFullscreenContent } from "./useFullscreenContent";

/** The codes of the possible answers, in the same order as their texts. */
const questions: { field: Field; codes: string[] }[] = [
  {
    field: "experience",
    codes: [
      DomainConstants.USER_KYC_EXPERIENCE_OPTION_NOTHING,
      DomainConstants.USER_KYC_EXPERIENCE_OPTION_ABOUT_ONE_YEAR,
      DomainConstants.USER_KYC_EXPERIENCE_OPTION_OVER_ONE_YEAR,
    ],
  },
  {
    field: "intendedWorkingTimePerDay",
    codes: [
      DomainConstants.USER_KYC_INTENDED_WORKING_TIME_PER_DAY_OPTION_ABOUNT_2H,
      DomainConstants.USER_KYC_INTENDED_WORKING_TIME_PER_DAY_OPTION_2H_TO_5H,
      DomainConstants.USER_KYC_INTENDED_WORKING_TIME_PER_DAY_OPTION_OVER_5H,
    ],
  },
  {
    field: "expectedIncomePerMonth",
    codes: [
      DomainConstants.USER_KYC_EXPECTED_INCOME_PER_MONTH_OPTION_ABOUNT_5M,
      DomainConstants.USER_KYC_EXPECTED_INCOME_PER_MONTH_OPTION_5M_TO_12M,
      DomainConstants.USER_KYC_EXPECTED_INCOME_PER_MONTH_OPTION_OVER_12M,
    ],
  },
];

type Field = "experience" | "intendedWorkingTimePerDay" | "expectedIncomePerMonth";

/**
 * The three questions about an agent's experience, working time and expected income. Each opens an action sheet with
 * the possible answers. Answers are codes; an empty string means that there is none.
 *
 * @param form the form whose texts the questions use
 */
export function useProfileQuestions(
  form: ProfileForm,
  answers: Readonly<Record<Field, string>>,
  onAnswered: (field: Field, code: string) => void,
) {
  const formTexts = profileQuestionTexts(useTexts())[form];
  const showContent = useFullscreenContent();

  return questions.map(({ field, codes }) => {
    const { title, hint, sheetTitle, options, cancel } = formTexts[field];
    return {
      field,
      title,
      hint,
      answer: options[codes.indexOf(answers[field])] ?? "",
      onPress: () =>
        showContent((close) => (
          <ActionSheet
            title={sheetTitle}
            options={[...options, cancel]}
            separator={options.length}
            onOptionPressed={(position) => {
              close();
              // The last row has no code: it removes the answer.
              onAnswered(field, codes[position] ?? "");
            }}
            onCancelled={close}
          />
        )),
    };
  });
}
