import { DomainConstants } from "../../constants/DomainConstants";
import { useTexts } from "../../languages/useTexts";
import { ActionSheet } from "../ActionSheet";
import { type ProfileForm, profileQuestionTexts } from "../profileQuestionTexts";
import { useFullscreenContent } from "./useFullscreenContent";

/** The codes of the answers, in the order of their texts. */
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
 * The three questions about an agent's experience, time and expectations, each answered from a list. Answers
 * are codes; the empty text stands for none.
 *
 * @param form whose texts the questions show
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
              // The last row takes an answer back.
              onAnswered(field, codes[position] ?? "");
            }}
            onCancelled={close}
          />
        )),
    };
  });
}
