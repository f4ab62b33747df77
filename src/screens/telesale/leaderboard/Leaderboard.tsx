/*
 * Draws the call ranking for one period, with a block about the job above it when one is given.
 * The chosen period drives everything: its bounds go into the statistics request, and the reply
 * passes through rankedItems before LeaderboardList shows it. The filter button opens an action
 * sheet with one choice per period, which either sets a new period or repeats the load. An empty
 * or failed result keeps the heading and the filter, and puts a LoadStateBlock where the list
 * would be.
 */
import { useRecord } from "kit/hooks/useRecord";
import { Touchable } from "kit/layers/Touchable";
import { useState } from "react";
import { Image, Text, View } from "react-native";
import type { Job } from "../../../api/records/job";
import { getLeaderboard } from "../../../api/statistics";
import { useActionSheet } from "../../../common/hooks/useActionSheet";
import { ImageWithDefault } from "../../../common/ImageWithDefault";
import { LoadStateBlock } from "../../../common/LoadStateBlock";
import { MiddleBlock } from "../../../common/MiddleBlock";
import { useTexts } from "../../../languages/useTexts";
import { useAuthenticatedData } from "../../../store/hooks";
import { useTheme } from "../../../themes/useTheme";
import { LeaderboardList } from "./LeaderboardList";
import { type Period, periodBounds, periods, rankedItems } from "./ranking";

/** The ranking of agents by period, for one job or for all. */
export function Leaderboard({ job }: { job?: Job }) {
  const texts = useTexts();
  const theme = useTheme();
  const openActionSheet = useActionSheet();
  const session = useAuthenticatedData();
  // The first entry is today, so the screen opens on today's ranking.
  const [period, setPeriod] = useState<Period>(periods[0]);
  const {
    record,
    loading,
    failed,
    refresh: onRefreshLeaderboard,
  } = useRecord(async () => {
    // Worked out anew at each load, so a refresh after midnight asks for the new day, not the one
    // on which the screen was opened.
    const bounds = periodBounds(period, new Date());
    // Without a job, job_id is undefined and the ranking is for all jobs.
    const { data, total } = await getLeaderboard(session?.token ?? "", { job_id: job?.id, ...bounds });
    // The server's total is kept beside the items because it can't be counted from them:
    // rankedItems cuts the list and drops deleted agents.
    return { items: rankedItems(data.data, session?.user.uid), total };
  }, period.filter);

  const onLeaderboardFilterButtonPressed = () =>
    openActionSheet(
      texts.TELESALE_LEADERBOARD_MAIN_FILTER_ACTION_SHEET_TITLE_TEXT,
      periods.map((choice) => ({
        title: texts[choice.option],
        // Choosing the current period again would set the same state, which React ignores, so
        // nothing would reload. It is refreshed directly instead. Comparing by identity works
        // because both objects come from the periods array.
        onPress: () => {
          if (choice === period) onRefreshLeaderboard();
          else setPeriod(choice);
        },
      })),
      texts.TELESALE_LEADERBOARD_MAIN_FILTER_ACTION_SHEET_OPTION_CANCEL_TEXT,
    );

  // Replaces the whole block, filter included. By the time the LoadStateBlock below is reached,
  // loading is over, so it gets false.
  if (loading) return <MiddleBlock text={texts.LOADING_TEXT} />;
  return (
    <View style={theme.TELESALE_LEADERBOARD_MAIN_CONTENT_BLOCK_STYLE}>
      {job ? <JobBlock job={job} calls={record?.total || 0} /> : null}
      <View
        style={[
          theme.TELESALE_LEADERBOARD_MAIN_FILTER_BLOCK_STYLE,
          job && theme.TELESALE_LEADERBOARD_MAIN_FILTER_MARGIN_TOP_STYLE,
        ]}
      >
        <Text style={theme.TELESALE_LEADERBOARD_MAIN_FILTER_TEXT_STYLE}>{texts[period.title]}</Text>
        <Touchable
          accessibilityLabel={texts.SPOKEN_FILTER_TEXT}
          style={theme.TELESALE_LEADERBOARD_MAIN_FILTER_BUTTON_BLOCK_STYLE}
          onPress={onLeaderboardFilterButtonPressed}
        >
          <Image
            source={theme.IMAGE_FILTER}
            style={theme.TELESALE_LEADERBOARD_MAIN_FILTER_BUTTON_IMAGE_STYLE}
          />
        </Touchable>
      </View>
      <View style={theme.TELESALE_LEADERBOARD_MAIN_LIST_BLOCK_STYLE}>
        {record?.items.length ? (
          <LeaderboardList leaderboardItems={record.items} onRefresh={onRefreshLeaderboard} />
        ) : (
          <LoadStateBlock
            loading={false}
            failed={failed}
            emptyText={texts.TELESALE_LEADERBOARD_MAIN_LIST_EMPTY_TEXT}
            onRefresh={onRefreshLeaderboard}
          />
        )}
      </View>
    </View>
  );
}

function JobBlock({ job, calls }: { job: Job; calls: number }) {
  const texts = useTexts();
  const theme = useTheme();
  // A job without a count is shown with 0 subscribers.
  const subscribers = job.subscriber_count ?? 0;
  // The plural starts at 2, so 0 takes the singular text just as 1 does. The calls below follow
  // the same rule.
  const subscribersText =
    subscribers > 1
      ? texts.TELESALE_LEADERBOARD_MAIN_JOB_SUBSCRIBLES_MANY_TEXT
      : texts.TELESALE_LEADERBOARD_MAIN_JOB_SUBSCRIBLES_SINGLE_TEXT;
  const callsText =
    calls > 1
      ? texts.TELESALE_LEADERBOARD_MAIN_JOB_CALLS_MANY_TEXT
      : texts.TELESALE_LEADERBOARD_MAIN_JOB_CALLS_SINGLE_TEXT;
  return (
    <View style={theme.TELESALE_LEADERBOARD_MAIN_JOB_BLOCK_STYLE}>
      <View
        style={[
          theme.TELESALE_LEADERBOARD_MAIN_JOB_COMPANY_LOGO_BLOCK_STYLE,
          !job.company?.logo && theme.TELESALE_LEADERBOARD_MAIN_JOB_COMPANY_NO_LOGO_STYLE,
        ]}
      >
        <ImageWithDefault source={{ uri: job.company?.logo }} />
      </View>
      <View style={theme.TELESALE_LEADERBOARD_MAIN_JOB_INFORMATION_BLOCK_STYLE}>
        <Text style={theme.TELESALE_LEADERBOARD_MAIN_JOB_TITLE_TEXT_STYLE}>{job.title}</Text>
        <Text style={theme.TELESALE_LEADERBOARD_MAIN_JOB_SUBSCRIBLES_TEXT_STYLE}>
          {`${subscribers} ${subscribersText}`}
        </Text>
        <Text style={theme.TELESALE_LEADERBOARD_MAIN_JOB_SUBSCRIBLES_TEXT_STYLE}>
          {`${calls} ${callsText}`}
        </Text>
      </View>
    </View>
  );
}
