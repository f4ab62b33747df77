/*
 * Loads the job named by the route and shows its information above the controls for the
 * subscription. `useJob` offers two ways to load again: `reload` goes to the subscription logic,
 * and `refresh` to the agent's own refresh. During loading, `NoRecordBlock` replaces the content
 * even if a job is already there.
 */
import { View } from "react-native";
import { BackHeader } from "../../../../common/BackHeader";
import { useJob } from "../../../../common/hooks/useJob";
import { NoRecordBlock } from "../../../../common/NoRecordBlock";
import { RouteNames } from "../../../../constants/RouteNames";
import { useTexts } from "../../../../languages/useTexts";
import { useRouteParams } from "../../../../navigation/RouteParams";
import { useTheme } from "../../../../themes/useTheme";
import { JobInformation } from "./JobInformation";
import { SubscriptionBlock } from "./SubscriptionBlock";
import { useSubscription } from "./useSubscription";

/** The details of a job. This is the only screen where agents change their subscription to it. */
export function JobDetailScreen() {
  const texts = useTexts();
  const theme = useTheme();
  const { jobId } = useRouteParams(RouteNames.NAVIGATION_SCREEN_TELESALE_JOB_DETAIL);
  const { job, loading, error, reload, refresh } = useJob(jobId);
  // Runs before the job has loaded, so it must accept a missing job. It is called here and not in
  // `SubscriptionBlock`, so that its state survives when loading removes that block.
  const subscription = useSubscription(job, reload);

  return (
    <View style={theme.SCREEN_BLOCK_STYLE}>
      <BackHeader look="TELESALE_JOB_DETAIL" title={job?.title ?? texts.TELESALE_JOB_DETAIL_TITLE_TEXT} />
      <View style={theme.SCREEN_BODY_BLOCK_STYLE}>
        {job && !loading ? (
          <View style={theme.TELESALE_JOB_DETAIL_CONTENT_BLOCK_STYLE}>
            <JobInformation job={job} onRefresh={refresh} />
            <SubscriptionBlock job={job} {...subscription} />
          </View>
        ) : (
          <NoRecordBlock
            loading={loading}
            error={error}
            emptyText={texts.TELESALE_JOB_DETAIL_EMPTY_TEXT}
            onRefresh={refresh}
          />
        )}
      </View>
    </View>
  );
}
