/*
 * Lists the agent's current jobs on the home tab and hands presses on a job or its menu button to
 * the screen. One request through `useHomeRecord` supplies the jobs; that hook also covers pulling
 * down, returning to the foreground and retries. The switch filters the loaded jobs on the phone,
 * so changing it sends no request. If no job passes the filter, `HomePart` gets no children, only
 * the text for an empty list.
 */
import { useState } from "react";
import { Switch, View } from "react-native";
import { getCurrentJobs } from "../../../../api/jobs";
import type { ListedJob } from "../../../../api/records/job";
import { useAppEvent } from "../../../../CoreInstances";
import { DomainConstants } from "../../../../constants/DomainConstants";
import { EventNames } from "../../../../constants/EventNames";
import { useTexts } from "../../../../languages/useTexts";
import { useTheme } from "../../../../themes/useTheme";
import { JobListItem } from "../../job/JobListItem";
import { HomePart } from "./HomePart";
import { useHomeRecord } from "./useHomeRecord";

interface Props {
  onCurrentJobPressed: (job: ListedJob) => void;
  onCurrentJobMenuButtonPressed: (job: ListedJob) => void;
}

/** The agent's jobs. A switch selects whether stopped jobs are included. */
export function TabsHomeCurrentJobsPart({ onCurrentJobPressed, onCurrentJobMenuButtonPressed }: Props) {
  const texts = useTexts();
  const theme = useTheme();
  const [showAll, setShowAll] = useState(false);
  // Requests one page of up to 100 jobs, stopped ones included, because the filter below works on
  // this result.
  const { record, loading, failed, reload } = useHomeRecord(
    async (token) => (await getCurrentJobs(token, { page: 1, limit: 100 })).jobs.data,
  );
  // `reload` keeps the listed jobs visible while the new ones load; `refresh` is left to the
  // pull-down gesture.
  useAppEvent(EventNames.EVENT_NAME_TELESALE_JOBS_LIST_SHOULD_REFRESH, reload);
  // This is undefined as long as there is no record, which renders no list, just as an empty
  // result does.
  const jobs = record?.filter(({ status }) => showAll || status === DomainConstants.JOB_STATUS_ACTIVE);

  return (
    <HomePart
      title={texts.TELESALE_TABS_HOME_CURRENT_JOBS_TITLE_TEXT}
      control={
        <Switch
          {...theme.TELESALE_TABS_HOME_PART_SWITCH_PROPS_STYLE}
          style={theme.TELESALE_TABS_HOME_PART_SWITCH_BLOCK_STYLE}
          accessibilityLabel={texts.SPOKEN_SHOW_ALL_TEXT}
          value={showAll}
          onValueChange={setShowAll}
        />
      }
      loading={loading}
      failed={failed}
      emptyText={texts.TELESALE_TABS_HOME_CURRENT_JOBS_EMPTY_TITLE_TEXT}
      messageStyle={theme.TELESALE_TABS_HOME_JOB_LOADING_BLOCK_STYLE}
    >
      {jobs?.length ? (
        <View style={[theme.TELESALE_JOB_LIST_BLOCK_STYLE, theme.TELESALE_TABS_HOME_JOB_LIST_BLOCK_STYLE]}>
          {jobs.map((job, index) => (
            <JobListItem
              key={job.id}
              job={job}
              isFirst={index === 0}
              onPressed={onCurrentJobPressed}
              onMenuButtonPressed={onCurrentJobMenuButtonPressed}
            />
          ))}
        </View>
      ) : null}
    </HomePart>
  );
}
