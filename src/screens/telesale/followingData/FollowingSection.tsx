/*
 * Loads and shows the contacts that the agent follows in a job, with filters above them on
 * request. The chips and the search count form the key of the paged list, so changing one of them
 * starts again from the first page. The loaded rows go either to pages by level or to one flat
 * list, depending on the job. A refresh can come from the lists, from the load state block or from
 * an app event.
 */
import { usePagedList } from "kit/hooks/usePagedList";
import { useRecord } from "kit/hooks/useRecord";
import { useState } from "react";
import { Text, View } from "react-native";
import { getFollowingData } from "../../../api/contacts";
import { getEnquiryValues } from "../../../api/jobs";
import { useAppEvent } from "../../../CoreInstances";
import { LoadStateBlock } from "../../../common/LoadStateBlock";
import { EventNames } from "../../../constants/EventNames";
import { useTexts } from "../../../languages/useTexts";
import { useAuthenticatedData } from "../../../store/hooks";
import { useTheme } from "../../../themes/useTheme";
import { callStatuses, callStatusTexts } from "./callStatuses";
import { FilterChips, FilterPanel, KeywordSearch } from "./FilterPanel";
import { dataGridOf, followingQuery, toLevelPages, withCallResults } from "./followingData";
import { JobFollowingDataFollowingList } from "./JobFollowingDataFollowingList";
import { LevelPages } from "./LevelPages";
import type { SectionProps } from "./sectionProps";

/**
 * The filters live in this component, so a remount clears them. Hiding the panel through
 * showsFilter does not: the values stay in use.
 */
export function FollowingSection({ job, showsFilter, onContactPressed }: SectionProps) {
  const texts = useTexts();
  const theme = useTheme();
  const session = useAuthenticatedData();
  const token = session?.token ?? "";
  // An empty value means no filter and matches the first chip of its row.
  const [enquiryValue, setEnquiryValue] = useState("");
  const [callStatus, setCallStatus] = useState("");
  // Left out of the list key, so typing alone sends no request.
  const [keyword, setKeyword] = useState("");
  // Every search increases this number, which reloads the list from the first page.
  const [searchCount, setSearchCount] = useState(0);
  // A job without a target enquiry gives null without a request, and the first row of chips then
  // has just its default option.
  const { record: targetEnquiry } = useRecord(async () =>
    job.target_enquiry ? await getEnquiryValues(token, job.target_enquiry) : null,
  );
  const list = usePagedList(
    async (page) => {
      // The keyword is included whatever caused the load, so text that was typed but not yet
      // searched takes effect when a chip is pressed.
      const filter = { enquiryValue, callStatus, keyword };
      const query = followingQuery(job, session?.user.uid ?? 0, page, filter);
      return (await getFollowingData(token, job.id, query)).contacts;
    },
    JSON.stringify([enquiryValue, callStatus, searchCount]),
  );
  // Lets code elsewhere in the app reload the list, for example after a call.
  useAppEvent(EventNames.EVENT_NAME_TELESALE_FOLLOWING_DATA_FOLLOWING_SHOULD_REFRESH, list.refresh);

  // Common to both kinds of list, so that rows look and react the same with and without levels.
  const rowProps = {
    targetEnquiry,
    targetResult: job.target_result,
    dataGrid: dataGridOf(job),
    onRefresh: list.refresh,
    // The conversion happens on the press, so the rows themselves keep their call_results, from
    // which the list reads the target answer.
    onItemPressed: (contact: Parameters<typeof onContactPressed>[0]) =>
      onContactPressed(withCallResults(contact)),
  };

  // Loading, failure and emptiness are shown only while there are no rows. Rows that are present
  // stay visible during a load.
  const renderContacts = () => {
    if (list.rows.length === 0) {
      return (
        <LoadStateBlock
          loading={list.loading}
          failed={list.failed}
          emptyText={texts.TELESALE_JOB_FOLLOWING_DATA_FOLLOWING_CONTACTS_EMPTY_TEXT}
          onRefresh={list.refresh}
        />
      );
    }
    // A missing and an empty list of levels both lead to the flat list.
    if (job.levels?.length) {
      const unknownTitle = texts.TELESALE_JOB_FOLLOWING_DATA_FOLLOWING_LEVEL_UNKNOWN_TEXT;
      return <LevelPages pages={toLevelPages(job.levels, list.rows, unknownTitle)} {...rowProps} />;
    }
    // Only this variant loads further pages at its end. With 20 of 26 rows loaded the heading ends
    // in 20/26; without a total, nothing follows the slash.
    return (
      <View style={theme.TELESALE_JOB_FOLLOWING_DATA_CONTENT_DATA_ITEMS_BLOCK_STYLE}>
        <Text style={theme.TELESALE_JOB_FOLLOWING_DATA_CONTENT_DATA_ITEMS_SHOWING_TEXT_STYLE}>
          {`${texts.TELESALE_JOB_FOLLOWING_DATA_FOLLOWING_SHOWING_TEXT}: ${list.rows.length}/${list.total ?? ""}`}
        </Text>
        <JobFollowingDataFollowingList contacts={list.rows} onEndReached={list.loadMore} {...rowProps} />
      </View>
    );
  };

  // Until the enquiry is loaded, or if there is none, a general text stands in for its name.
  const enquiryTitle =
    targetEnquiry?.property ?? texts.TELESALE_JOB_FOLLOWING_DATA_FOLLOWING_ENQUIRY_FILTER_VALUE_TEXT;
  return (
    <>
      {showsFilter ? (
        <FilterPanel>
          <FilterChips
            title={`${texts.TELESALE_JOB_FOLLOWING_DATA_FOLLOWING_ENQUIRY_FILTER_TITLE_TEXT} "${enquiryTitle}":`}
            options={[
              {
                value: "",
                title: texts.TELESALE_JOB_FOLLOWING_DATA_FOLLOWING_ENQUIRY_FILTER_TYPE_DEFAULT_TEXT,
              },
              ...(targetEnquiry?.values ?? []).map(({ title }) => ({ value: title, title })),
            ]}
            selected={enquiryValue}
            onSelected={setEnquiryValue}
          />
          <FilterChips
            title={texts.TELESALE_JOB_FOLLOWING_DATA_FOLLOWING_CALL_STATUS_FILTER_TITLE_TEXT}
            options={[
              {
                value: "",
                title: texts.TELESALE_JOB_FOLLOWING_DATA_FOLLOWING_CALL_STATUS_FILTER_TYPE_DEFAULT_TEXT,
              },
              ...callStatuses.map(({ value, name }) => ({ value, title: callStatusTexts(texts)[name] })),
            ]}
            selected={callStatus}
            onSelected={setCallStatus}
          />
          <KeywordSearch
            keyword={keyword}
            onSearchKeywordChanged={setKeyword}
            onSearchButtonPressed={() => setSearchCount(searchCount + 1)}
          />
        </FilterPanel>
      ) : null}
      <View style={theme.TELESALE_JOB_FOLLOWING_DATA_CONTENT_DATA_BLOCK_STYLE}>{renderContacts()}</View>
    </>
  );
}
