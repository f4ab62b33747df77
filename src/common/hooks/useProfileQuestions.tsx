import { DomainConstants } from "../../constants/DomainConstants";
import { useTexts } from "../../languages/useTexts";
import { ActionSheet } from "../ActionSheet";
import { useFullscreenContent } from "./useFullscreenContent";

const questions = [
  {
    field: "experience",
    name: "EXPERIENCE",
    options: [
      [DomainConstants.USER_KYC_EXPERIENCE_OPTION_NOTHING, "EXPERIENCE_ACTION_SHEET_OPTION_NOTHING"],
      [
        DomainConstants.USER_KYC_EXPERIENCE_OPTION_ABOUT_ONE_YEAR,
        "EXPERIENCE_ACTION_SHEET_OPTION_ABOUT_ONE_YEAR",
      ],
      [
        DomainConstants.USER_KYC_EXPERIENCE_OPTION_OVER_ONE_YEAR,
        "EXPERIENCE_ACTION_SHEET_OPTION_OVER_ONE_YEAR",
      ],
    ],
  },
  {
    field: "intendedWorkingTimePerDay",
    name: "INTENDED_WORKING_TIME_PER_DAY",
    options: [
      [
        DomainConstants.USER_KYC_INTENDED_WORKING_TIME_PER_DAY_OPTION_ABOUNT_2H,
        "INTENDED_WORKING_TIME_PER_DAY_ACTION_SHEET_OPTION_ABOUT_2H",
      ],
      [
        DomainConstants.USER_KYC_INTENDED_WORKING_TIME_PER_DAY_OPTION_2H_TO_5H,
        "INTENDED_WORKING_TIME_PER_DAY_ACTION_SHEET_OPTION_2H_TO_5H",
      ],
      [
        DomainConstants.USER_KYC_INTENDED_WORKING_TIME_PER_DAY_OPTION_OVER_5H,
        "INTENDED_WORKING_TIME_PER_DAY_ACTION_SHEET_OPTION_OVER_5H",
      ],
    ],
  },
  {
    field: "expectedIncomePerMonth",
    name: "EXPECTED_INCOME_PER_MONTH",
    options: [
      [
        DomainConstants.USER_KYC_EXPECTED_INCOME_PER_MONTH_OPTION_ABOUNT_5M,
        "EXPECTED_INCOME_PER_MONTH_ACTION_SHEET_OPTION_ABOUT_5M",
      ],
      [
        DomainConstants.USER_KYC_EXPECTED_INCOME_PER_MONTH_OPTION_5M_TO_12M,
        "EXPECTED_INCOME_PER_MONTH_ACTION_SHEET_OPTION_5M_TO_12M",
      ],
      [
        DomainConstants.USER_KYC_EXPECTED_INCOME_PER_MONTH_OPTION_OVER_12M,
        "EXPECTED_INCOME_PER_MONTH_ACTION_SHEET_OPTION_OVER_12M",
      ],
    ],
  },
] as const;

type Field = (typeof questions)[number]["field"];

/**
 * The three questions about an agent's experience, time and expectations, each answered from a list. Answers
 * are codes; the empty text stands for none.
 *
 * @param screen whose texts the questions show
 */
export function useProfileQuestions(
  screen: "APPLICATION_FORM" | "UPDATE_KYC",
  answers: Readonly<Record<Field, string>>,
  onAnswered: (field: Field, code: string) => void,
) {
  const texts = useTexts();
  const showContent = useFullscreenContent();

  return questions.map(({ field, name, options }) => {
    const titles = options.map(([, option]) => texts[`${screen}_SELECT_${option}_TEXT`]);
    const codes = options.map(([code]): string => code);
    return {
      field,
      title: texts[`${screen}_${name}_TITLE_TEXT`],
      hint: texts[`${screen}_${name}_HINT_TEXT`],
      answer: titles[codes.indexOf(answers[field])] ?? "",
      onPress: () =>
        showContent((close) => (
          <ActionSheet
            title={texts[`${screen}_SELECT_${name}_ACTION_SHEET_TITLE_TEXT`]}
            options={[...titles, texts[`${screen}_SELECT_${name}_ACTION_SHEET_CANCEL_TEXT`]]}
            separator={titles.length}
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
