/*
 * Shows the open jobs page by page and lets the agent press a job or its menu. A single paged list
 * serves the first load, the pull to refresh, the end of scrolling and the refresh event, while
 * `useJobActions` supplies both press handlers.
 */
import { usePagedList } from "kit/hooks/usePagedList";
import { View } from "react-native";
import { getOpeningJobs } from "../../../api/jobs";
import { useAppEvent } from "../../../CoreInstances";
import { BackHeader } from "../../../common/BackHeader";
import { PagedBlock } from "../../../common/PagedBlock";
import { EventNames } from "../../../constants/EventNames";
import { useTexts } from "../../../languages/useTexts";
import { useToken } from "../../../store/hooks";
import { useTheme } from "../../../themes/useTheme";
import { JobList } from "./JobList";
import { useJobActions } from "./useJobActions";

/** The list of open jobs, which accept new agents. */
export function JobListOpeningScreen() {
  const texts = useTexts();
  const theme = useTheme();
  const token = useToken();
  // The hook chooses the page number. The reply wraps the page in `jobs`, so that part is taken
  // out here.
  const list = usePagedList(async (page) => (await getOpeningJobs(token, { page, limit: 10 })).jobs);
  const actions = useJobActions("JOB_OPENING");
  // Sent when a subscription changes, for example on the detail screen. Loading restarts from page
  // 1, because a job that leaves the list shifts the later pages.
  useAppEvent(EventNames.EVENT_NAME_TELESALE_JOBS_LIST_SHOULD_REFRESH, list.refresh);

  return (
    <View style={theme.SCREEN_BLOCK_STYLE}>
      <BackHeader look="TELESALE_JOB_OPENING_LIST" title={texts.TELESALE_JOB_OPENING_LIST_TITLE_TEXT} />
      <View style={theme.SCREEN_BODY_BLOCK_STYLE}>
        <View style={theme.TELESALE_JOB_OPENING_LIST_BLOCK_STYLE}>
          <PagedBlock list={list} emptyText={texts.TELESALE_JOB_LIST_EMPTY_TEXT} onRefresh={list.refresh}>
            <JobList
              listStyle={theme.TELESALE_JOB_OPENING_LIST_CONTENT_BLOCK_STYLE}
              jobs={list.rows}
              onRefresh={list.refresh}
              onEndReached={list.loadMore}
              {...actions}
            />
          </PagedBlock>
        </View>
      </View>
    </View>
  );
}
