/*
 * Connects the call list, the search box, the job filter and the player of one screen. The typed
 * text and the applied filters are separate states: typing changes the first, and a search, a
 * refresh or a choice of job copies it into the second. That one update reloads both the jobs and
 * the calls. The list and the player share a `Recordings` object, through which a row starts a
 * recording and a reload stops it.
 */
import { usePagedList } from "kit/hooks/usePagedList";
import { useRecord } from "kit/hooks/useRecord";
import { useState } from "react";
import { Image, Text, View } from "react-native";
import { getCalls } from "../../../api/calls";
import { getCurrentJobs } from "../../../api/jobs";
import type { PastCall } from "../../../api/records/call";
import type { ListedJob } from "../../../api/records/job";
import { useAppEvent } from "../../../CoreInstances";
import { BackHeader } from "../../../common/BackHeader";
import { useActionSheet } from "../../../common/hooks/useActionSheet";
import { useAlerts } from "../../../common/hooks/useAlerts";
import { MiddleBlock } from "../../../common/MiddleBlock";
import { SearchBox } from "../../../common/SearchBox";
import { DomainConstants } from "../../../constants/DomainConstants";
import { EventNames } from "../../../constants/EventNames";
import { RouteNames } from "../../../constants/RouteNames";
import { useTexts } from "../../../languages/useTexts";
import { useAppNavigation } from "../../../navigation/useAppNavigation";
import { useAuthenticatedData } from "../../../store/hooks";
import { useTheme } from "../../../themes/useTheme";
import { CallList } from "./CallList";
import { RecordingSound } from "./RecordingSound";
import { Recordings } from "./Recordings";

/** The call log: the agent's past conversations, with a search and a filter by job. */
export function CallLogScreen() {
  const texts = useTexts();
  const theme = useTheme();
  const navigation = useAppNavigation();
  const { showError } = useAlerts();
  const openSheet = useActionSheet();
  const session = useAuthenticatedData();
  const token = session?.token ?? "";
  // The initializer function makes this one object for the lifetime of the screen. A new one on a
  // later render would cut the rows off from the recording that is playing.
  const [recordings] = useState(() => new Recordings());
  // What is in the search box, which may differ from `query.keywords` until the next search.
  const [searchText, setSearchText] = useState("");
  // The filters of the latest search. Every search or refresh increases `reloadCount`, which reloads the list even if
  // the filters are unchanged.
  const [query, setQuery] = useState({ job: null as ListedJob | null, keywords: "", reloadCount: 0 });

  // The choices of the filter. One page of at most 100 jobs is requested, so further jobs cannot
  // be chosen.
  const jobs = useRecord(
    async () => (await getCurrentJobs(token, { page: 1, limit: 100 })).jobs.data,
    query.reloadCount,
  );
  const list = usePagedList(async (page) => {
    // The job's id is part of the request's path. Without a filter, a constant takes its place and
    // the calls of all jobs are returned.
    const { calls } = await getCalls(token, query.job?.id ?? DomainConstants.JOB_CALL_FILTER_TYPE_ALL, {
      page,
      limit: 10,
      uid: session?.user.uid ?? "",
      status: DomainConstants.JOB_CALL_STATUS_SUCCESS,
      keywords: query.keywords,
    });
    return calls;
  }, query.reloadCount);

  // The way into every reload. It reads `searchText`, so choosing a job also applies text that was
  // typed but not yet searched for. With "Lan" in the box, choosing job 101 at count 0 yields job
  // 101, "Lan" and count 1.
  const onRefreshJobsAndCalls = (job: ListedJob | null) => {
    // The new results may lack the row that is playing, and with it the button to pause.
    recordings.stop();
    setQuery({ job, keywords: searchText, reloadCount: query.reloadCount + 1 });
  };
  // Keeps the job filter. The button, pulling down and a changed call result all end up here.
  const onRefresh = () => onRefreshJobsAndCalls(query.job);
  useAppEvent(EventNames.EVENT_NAME_TELESALE_CALL_RESULT_UPDATED, onRefresh);

  const onCallPressed = (call: PastCall) =>
    navigation.navigate(RouteNames.NAVIGATION_SCREEN_TELESALE_CALL_RESULT, { call });

  const onFilterButtonPressed = () => {
    // Also true while `record` is not there yet, so the message can appear before the jobs have
    // loaded.
    if (!jobs.record?.length) {
      showError(texts.TELESALE_CALL_LOGS_CALLS_FILTER_JOB_EMPTY_TEXT);
      return;
    }
    // Passing null removes the job filter but not the search text. This option comes after the
    // jobs.
    const all = {
      title: texts.TELESALE_CALL_LOGS_CALLS_FILTER_ACTION_SHEET_OPTION_ALL_TEXT,
      onPress: () => onRefreshJobsAndCalls(null),
    };
    openSheet(
      texts.TELESALE_CALL_LOGS_CALLS_FILTER_ACTION_SHEET_TITLE_TEXT,
      [...jobs.record.map((job) => ({ title: job.title, onPress: () => onRefreshJobsAndCalls(job) })), all],
      texts.TELESALE_CALL_LOGS_CALLS_FILTER_ACTION_SHEET_OPTION_CANCEL_TEXT,
    );
  };

  // While the jobs load, a text replaces the list. `SearchBox` and `RecordingSound` are outside
  // that condition, so a reload neither clears the typed text nor unmounts the player.
  return (
    <View style={theme.SCREEN_BLOCK_STYLE}>
      <BackHeader
        look="TELESALE_CALL_LOGS"
        title={texts.TELESALE_CALL_LOGS_TITLE_TEXT}
        rightButton={
          <Image
            source={theme.IMAGE_FILTER}
            style={theme.TELESALE_CALL_LOGS_HEADER_RIGHT_BUTTON_IMAGE_STYLE}
          />
        }
        rightButtonLabel={texts.SPOKEN_FILTER_TEXT}
        onRightButtonPressed={onFilterButtonPressed}
      />
      <View style={theme.SCREEN_BODY_BLOCK_STYLE}>
        <View style={theme.TELESALE_CALL_LOGS_SEARCH_BLOCK_STYLE}>
          {query.job ? (
            <Text style={theme.TELESALE_CALL_LOGS_FILTER_TEXT_STYLE}>
              {`${texts.TELESALE_CALL_LOGS_CALLS_FILTER_JOB_TITLE_TEXT}: `}
              <Text style={theme.TELESALE_CALL_LOGS_FILTER_JOB_TITLE_TEXT_STYLE}>{query.job.title}</Text>
            </Text>
          ) : null}
          <SearchBox
            look="TELESALE_CALL_LOGS"
            style={theme.TELESALE_CALL_LOGS_SEARCH_INPUT_BLOCK_STYLE}
            placeholder={texts.TELESALE_CALL_LOGS_CALLS_SEARCH_PLACEHOLDER_TEXT}
            onSearchTextChanged={setSearchText}
            onSearch={onRefresh}
          />
        </View>
        <View style={theme.TELESALE_CALL_LOGS_CONTENT_BLOCK_STYLE}>
          {jobs.loading ? (
            <MiddleBlock text={texts.LOADING_TEXT} />
          ) : (
            <View style={theme.TELESALE_CALL_LOGS_CALLS_BLOCK_STYLE}>
              <CallList
                list={list}
                recordings={recordings}
                onItemPress={onCallPressed}
                onRefresh={onRefresh}
              />
            </View>
          )}
        </View>
        <RecordingSound recordings={recordings} />
      </View>
    </View>
  );
}
