/*
 * Shows one paged list at a time, pending jobs or invitations, chosen by the filter in the header.
 * A new filter selects another request and starts the list over, while a press on the current
 * filter, a pull or the refresh event reloads the same list. A pull reloads the banners too. If a
 * load succeeds without rows, a block with a button to the open jobs replaces the list.
 */
import { usePagedList } from "kit/hooks/usePagedList";
import { useState } from "react";
import { Image, View } from "react-native";
import { getInvitedJobs, getPendingJobs } from "../../../../api/jobs";
import { useAppEmit, useAppEvent } from "../../../../CoreInstances";
import { Banners } from "../../../../common/Banners";
import { MiddleBlock } from "../../../../common/MiddleBlock";
import { PagedBlock } from "../../../../common/PagedBlock";
import { DomainConstants } from "../../../../constants/DomainConstants";
import { EventNames } from "../../../../constants/EventNames";
import { RouteNames } from "../../../../constants/RouteNames";
import { useTexts } from "../../../../languages/useTexts";
import { useAppNavigation } from "../../../../navigation/useAppNavigation";
import { useToken } from "../../../../store/hooks";
import { useTheme } from "../../../../themes/useTheme";
import { JobList } from "../../job/JobList";
import { useJobActions } from "../../job/useJobActions";
import { TabHeader } from "../TabHeader";
import { type JobFilter, TabsJobFilter } from "./TabsJobFilter";

/**
 * Goes both to Banners and into the event that refreshes them, so that the two name the same
 * screen.
 */
const containScreen = "tab_job";

/** The job tab: pending subscriptions and invitations. The suitcase button opens the list of open jobs. */
export function TabsJobScreen() {
  const texts = useTexts();
  const theme = useTheme();
  const emit = useAppEmit();
  const navigation = useAppNavigation();
  const token = useToken();
  const [filter, setFilter] = useState<JobFilter>(DomainConstants.JOB_TYPE_PENDING);
  // Loads one page of ten jobs. The filter is also passed as the second argument to identify the
  // list: when it changes, the rows are loaded anew, and a late answer for the previous filter is
  // not shown.
  const list = usePagedList(async (page) => {
    const getJobs = filter === DomainConstants.JOB_TYPE_PENDING ? getPendingJobs : getInvitedJobs;
    return (await getJobs(token, { page, limit: 10 })).jobs;
  }, filter);
  const actions = useJobActions("TABS_JOB");
  // Lets other parts of the application reload the list, for example after a job's notification
  // was opened.
  useAppEvent(EventNames.EVENT_NAME_TELESALE_JOBS_LIST_SHOULD_REFRESH, list.refresh);

  const onFilterChanged = (next: JobFilter) => {
    // Setting the state to the value it already has would not make React load anything, so a press
    // on the selected filter has to ask for the reload itself.
    if (next === filter) list.refresh();
    else setFilter(next);
  };
  const onRefreshScreen = () => {
    // Banners load their own data, so reloading the list alone would leave them as they are.
    emit(EventNames.EVENT_NAME_TELESALE_BANNERS_SHOULD_REFRESH, { containScreen });
    list.refresh();
  };

  const showOpenJobs = () => navigation.navigate(RouteNames.NAVIGATION_SCREEN_TELESALE_JOB_LIST_OPENING);
  // There are also zero rows during the first load and after an error. Those cases stay with
  // PagedBlock: 0 rows with failed set gives false here, so the error is shown and not the empty
  // text.
  const hasNoJobs = list.rows.length === 0 && !list.loading && !list.failed;

  return (
    <View style={theme.SCREEN_BLOCK_STYLE}>
      <TabHeader
        look="TELESALE_TABS_JOB"
        content={<TabsJobFilter filter={filter} onFilterChanged={onFilterChanged} />}
        rightButton={
          <Image
            source={theme.IMAGE_SUITCASE}
            style={theme.TELESALE_TABS_JOB_HEADER_RIGHT_BUTTON_IMAGE_STYLE}
          />
        }
        rightButtonLabel={texts.TELESALE_JOB_OPENING_LIST_TITLE_TEXT}
        onRightButtonPressed={showOpenJobs}
      />
      <View style={theme.SCREEN_BODY_BLOCK_STYLE}>
        <Banners section={DomainConstants.BANNER_SECTION_TYPE_JOB} containScreen={containScreen} />
        <View style={theme.TELESALE_TABS_JOB_LIST_BLOCK_STYLE}>
          {hasNoJobs ? (
            <MiddleBlock
              text={texts.TELESALE_JOB_LIST_EMPTY_TEXT}
              buttonText={texts.TELESALE_JOB_OPENING_LIST_TITLE_TEXT}
              onButtonPressed={showOpenJobs}
              onRefresh={onRefreshScreen}
            />
          ) : (
            <PagedBlock
              list={list}
              emptyText={texts.TELESALE_JOB_LIST_EMPTY_TEXT}
              onRefresh={onRefreshScreen}
            >
              <JobList
                listStyle={theme.TELESALE_TABS_JOB_LIST_CONTENT_BLOCK_STYLE}
                jobs={list.rows}
                onRefresh={onRefreshScreen}
                onEndReached={list.loadMore}
                {...actions}
              />
            </PagedBlock>
          )}
        </View>
      </View>
    </View>
  );
}
