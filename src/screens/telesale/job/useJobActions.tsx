import type { ListedJob } from "../../../api/records/job";
import { useActionSheet } from "../../../common/hooks/useActionSheet";
import { useFullscreenContent } from "../../../common/hooks/useFullscreenContent";
import { RouteNames } from "../../../constants/RouteNames";
import { useTexts } from "../../../languages/useTexts";
import { useAppNavigation } from "../../../navigation/useAppNavigation";
import { JobFaqsModal } from "./JobFaqsModal";

/**
 * Where a job of a list leads to.
 *
 * @param list whose texts the menu shows; a company's own page does not lead to the company
 */
export function useJobActions(list: "JOB_OPENING" | "TABS_JOB" | "COMPANY_DETAIL") {
  const texts = useTexts();
  const navigation = useAppNavigation();
  const openActionSheet = useActionSheet();
  const showContent = useFullscreenContent();

  const onJobPressed = ({ id }: ListedJob) =>
    navigation.navigate(RouteNames.NAVIGATION_SCREEN_TELESALE_JOB_DETAIL, { jobId: id });

  const onJobMenuButtonPressed = (job: ListedJob) => {
    const company = list !== "COMPANY_DETAIL" && {
      title: texts[`TELESALE_${list}_JOB_ACTION_SHEET_OPTION_COMPANY_DETAILS_TEXT`],
      onPress: () =>
        navigation.navigate(RouteNames.NAVIGATION_SCREEN_TELESALE_COMPANY_DETAIL, {
          companyId: job.company_id,
        }),
    };
    const details = {
      title: texts[`TELESALE_${list}_JOB_ACTION_SHEET_OPTION_JOB_DETAILS_TEXT`],
      onPress: () => onJobPressed(job),
    };
    const faqs = {
      title: texts[`TELESALE_${list}_JOB_ACTION_SHEET_OPTION_JOB_FAQS_TEXT`],
      onPress: () => showContent((onDismiss) => <JobFaqsModal jobId={job.id} onDismiss={onDismiss} />),
    };
    openActionSheet(
      `${job.title} (${job.company_name ?? ""})`,
      company ? [company, details, faqs] : [details, faqs],
      texts[`TELESALE_${list}_JOB_ACTION_SHEET_OPTION_CANCEL_TEXT`],
    );
  };

  return { onJobPressed, onJobMenuButtonPressed };
}
