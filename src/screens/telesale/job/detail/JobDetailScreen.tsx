import { useRecord } from "kit/hooks/useRecord";
import { View } from "react-native";
import { getJob } from "../../../../api/jobs";
import { NoRecordBlock } from "../../../../common/NoRecordBlock";
import { HeaderBackArrow, HeaderTitle, ScreenHeader } from "../../../../common/ScreenHeader";
import { RouteNames } from "../../../../constants/RouteNames";
import { useTexts } from "../../../../languages/useTexts";
import { useRouteParams } from "../../../../navigation/RouteParams";
import { useAppNavigation } from "../../../../navigation/useAppNavigation";
import { useAuthenticatedData } from "../../../../store/hooks";
import { useTheme } from "../../../../themes/useTheme";
import { JobInformation } from "./JobInformation";
import { SubscriptionBlock } from "./SubscriptionBlock";
import { useSubscription } from "./useSubscription";

/** One job in full, and the only place where the agent's subscription to it changes. */
export function JobDetailScreen() {
  const texts = useTexts();
  const theme = useTheme();
  const navigation = useAppNavigation();
  const token = useAuthenticatedData()?.token ?? "";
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
      <ScreenHeader
        content={<HeaderTitle>{job?.title ?? texts.TELESALE_JOB_DETAIL_TITLE_TEXT}</HeaderTitle>}
        leftButton={<HeaderBackArrow />}
        onLeftButtonPressed={() => navigation.goBack()}
      />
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
