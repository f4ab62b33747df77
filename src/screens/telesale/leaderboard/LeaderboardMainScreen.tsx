/*
 * Puts the leaderboard under a back header. The route's jobId decides what is ranked: with one,
 * the job is loaded first and then passed to Leaderboard; without one, Leaderboard ranks the
 * agents for all jobs.
 */
import { View } from "react-native";
import type { Id } from "../../../api/records/user";
import { BackHeader } from "../../../common/BackHeader";
import { useJob } from "../../../common/hooks/useJob";
import { NoRecordBlock } from "../../../common/NoRecordBlock";
import { RouteNames } from "../../../constants/RouteNames";
import { useTexts } from "../../../languages/useTexts";
import { useRouteParams } from "../../../navigation/RouteParams";
import { useTheme } from "../../../themes/useTheme";
import { Leaderboard } from "./Leaderboard";

export function LeaderboardMainScreen() {
  const texts = useTexts();
  const theme = useTheme();
  // The screen can be opened without parameters, hence the optional access.
  const jobId = useRouteParams(RouteNames.NAVIGATION_SCREEN_TELESALE_LEADERBOARD_MAIN)?.jobId;
  return (
    <View style={theme.SCREEN_BLOCK_STYLE}>
      <BackHeader look="TELESALE_LEADERBOARD_MAIN" title={texts.TELESALE_LEADERBOARD_MAIN_TITLE_TEXT} />
      <View style={theme.SCREEN_BODY_BLOCK_STYLE}>
        {jobId ? <JobLeaderboard jobId={jobId} /> : <Leaderboard />}
      </View>
    </View>
  );
}

function JobLeaderboard({ jobId }: { jobId: Id }) {
  const texts = useTexts();
  const { job, loading, error, reload } = useJob(jobId);

  // The job is checked before loading and error, so the ranking stays up as long as useJob returns
  // a job.
  if (job) return <Leaderboard job={job} />;
  return (
    <NoRecordBlock
      loading={loading}
      error={error}
      emptyText={texts.TELESALE_LEADERBOARD_MAIN_JOB_EMPTY_TEXT}
      onRefresh={reload}
    />
  );
}
