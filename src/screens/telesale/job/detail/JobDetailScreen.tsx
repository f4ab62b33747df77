import { useRecord } from "kit/hooks/useRecord";
import { View } from "react-native";
import { getJob } from "../../../../api/jobs";
import { BackHeader } from "../../../../common/BackHeader";
import { NoRecordBlock } from "../../../../common/NoRecordBlock";
import { RouteNames } from "../../../../constants/RouteNames";
import { useTexts } from "../../../../languages/useTexts";
import { useRouteParams } from "../../../../navigation/RouteParams";
import { useToken } from "../../../../store/hooks";
import { useTheme } from "../../../../themes/useTheme";
import { JobInformation } from "./JobInformation";
import { SubscriptionBlock } from "./SubscriptionBlock";
import { useSubscription } from "./useSubscription";

/** One job in full, and the only place where the agent's subscription to it changes. */
export function JobDetailScreen() {
  const texts = useTexts();
  const theme = useTheme();
  const token = useToken();
  const { jobId } = useRouteParams(RouteNames.NAVIGATION_SCREEN_TELESALE_JOB_DETAIL);
  const {
    record: job,
    loading,
    error,
    reload,
    refresh: onRefreshJobDetails,
  } = useRecord(async () => (await getJob(token, jobId)).job, jobId);
  const subscription = useSubscription(job, reload);

  return (
    <View style={theme.SCREEN_BLOCK_STYLE}>
      <BackHeader title={job?.title ?? texts.TELESALE_JOB_DETAIL_TITLE_TEXT} />
      {job && !loading ? (
        <>
          <JobInformation job={job} onRefresh={onRefreshJobDetails} />
          <SubscriptionBlock job={job} {...subscription} />
        </>
      ) : (
        <NoRecordBlock
          loading={loading}
          error={error}
          emptyText={texts.TELESALE_JOB_DETAIL_EMPTY_TEXT}
          onRefresh={onRefreshJobDetails}
        />
      )}
    </View>
  );
}
