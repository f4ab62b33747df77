/*
 * Supplies what happens when a job in a list, or its menu button, is pressed: the job's detail
 * screen opens, or an action sheet with the company, the details and the FAQs. The hook keeps no
 * state, and the handlers receive the job as an argument, so one pair serves a whole list. The
 * `list` argument picks the texts, and a null text takes its option out of the menu.
 */
import type { ListedJob } from "../../../api/records/job";
import { useActionSheet } from "../../../common/hooks/useActionSheet";
import { useFullscreenContent } from "../../../common/hooks/useFullscreenContent";
import { RouteNames } from "../../../constants/RouteNames";
import type { TextTable } from "../../../languages/TextTables";
import { useTexts } from "../../../languages/useTexts";
import { useAppNavigation } from "../../../navigation/useAppNavigation";
import { JobFaqsModal } from "./JobFaqsModal";

/**
 * The texts of the job menu, for each list of jobs. On the page of a company, the menu has no option to open the
 * company.
 */
const menuTexts = (texts: TextTable) => ({
  JOB_OPENING: {
    company: texts.TELESALE_JOB_OPENING_JOB_ACTION_SHEET_OPTION_COMPANY_DETAILS_TEXT,
    details: texts.TELESALE_JOB_OPENING_JOB_ACTION_SHEET_OPTION_JOB_DETAILS_TEXT,
    faqs: texts.TELESALE_JOB_OPENING_JOB_ACTION_SHEET_OPTION_JOB_FAQS_TEXT,
    cancel: texts.TELESALE_JOB_OPENING_JOB_ACTION_SHEET_OPTION_CANCEL_TEXT,
  },
  TABS_JOB: {
    company: texts.TELESALE_TABS_JOB_JOB_ACTION_SHEET_OPTION_COMPANY_DETAILS_TEXT,
    details: texts.TELESALE_TABS_JOB_JOB_ACTION_SHEET_OPTION_JOB_DETAILS_TEXT,
    faqs: texts.TELESALE_TABS_JOB_JOB_ACTION_SHEET_OPTION_JOB_FAQS_TEXT,
    cancel: texts.TELESALE_TABS_JOB_JOB_ACTION_SHEET_OPTION_CANCEL_TEXT,
  },
  COMPANY_DETAIL: {
    company: null,
    details: texts.TELESALE_COMPANY_DETAIL_JOB_ACTION_SHEET_OPTION_JOB_DETAILS_TEXT,
    faqs: texts.TELESALE_COMPANY_DETAIL_JOB_ACTION_SHEET_OPTION_JOB_FAQS_TEXT,
    cancel: texts.TELESALE_COMPANY_DETAIL_JOB_ACTION_SHEET_OPTION_CANCEL_TEXT,
  },
});

/**
 * Returns the press handlers for the jobs of a list and for their menu buttons.
 *
 * @param list selects the texts of the menu
 */
export function useJobActions(list: keyof ReturnType<typeof menuTexts>) {
  // The table for all the lists is built on each render, and one entry is taken from it.
  const text = menuTexts(useTexts())[list];
  const navigation = useAppNavigation();
  const openActionSheet = useActionSheet();
  const showContent = useFullscreenContent();

  // Passes on the id alone, not the listed record. The details option of the menu calls this too,
  // so both ways lead to the same screen.
  const onJobPressed = ({ id }: ListedJob) =>
    navigation.navigate(RouteNames.NAVIGATION_SCREEN_TELESALE_JOB_DETAIL, { jobId: id });

  const onJobMenuButtonPressed = (job: ListedJob) => {
    // Becomes null when the text is null, as for `COMPANY_DETAIL`. The sheet then gets two options
    // instead of three.
    const company = text.company && {
      title: text.company,
      onPress: () =>
        navigation.navigate(RouteNames.NAVIGATION_SCREEN_TELESALE_COMPANY_DETAIL, {
          companyId: job.company_id,
        }),
    };
    const details = {
      title: text.details,
      onPress: () => onJobPressed(job),
    };
    const faqs = {
      title: text.faqs,
      // `showContent` hands over the function that closes the content, so the modal can close
      // itself.
      onPress: () => showContent((onDismiss) => <JobFaqsModal jobId={job.id} onDismiss={onDismiss} />),
    };
    // The fallback to an empty string keeps the words "null" and "undefined" out of the heading if
    // the company has no name.
    openActionSheet(
      `${job.title} (${job.company_name ?? ""})`,
      company ? [company, details, faqs] : [details, faqs],
      text.cancel,
    );
  };

  return { onJobPressed, onJobMenuButtonPressed };
}
