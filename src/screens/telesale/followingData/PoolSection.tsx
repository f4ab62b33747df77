/*
 * Loads the contacts of the job's pool page by page and shows them with an optional keyword
 * search. A search changes a counter, the counter restarts the paged list, and the loader then
 * asks for contacts with the typed keyword. For jobs with encrypted data, the loader also decrypts
 * the phone numbers before the rows reach the list. An app event can trigger the same refresh as
 * the list itself.
 */
import { usePagedList } from "kit/hooks/usePagedList";
import { loadCode } from "kit/sdk/loadCode";
import { useState } from "react";
import { Text, View } from "react-native";
import { getFollowingData } from "../../../api/contacts";
import { useAppEvent } from "../../../CoreInstances";
import { LoadStateBlock } from "../../../common/LoadStateBlock";
import { DomainConstants } from "../../../constants/DomainConstants";
import { EventNames } from "../../../constants/EventNames";
import { useTexts } from "../../../languages/useTexts";
import { useToken } from "../../../store/hooks";
import { useTheme } from "../../../themes/useTheme";
import { FilterPanel, KeywordSearch } from "./FilterPanel";
import { dataGridOf } from "./followingData";
import { JobFollowingDataPoolList } from "./JobFollowingDataPoolList";
import type { SectionProps } from "./sectionProps";

const encrypted = DomainConstants.JOB_SETTINGS_SERCURITY_LEVEL_ENCRYPTED;
/**
 * The dynamic import defers the decryption code until a job needs it. Defined outside the
 * component, the function stays the same between renders.
 */
const loadDecryption = () => import("../../../services/decryption");

export function PoolSection({ job, showsFilter, onContactPressed }: SectionProps) {
  const texts = useTexts();
  const theme = useTheme();
  const token = useToken();
  const dataGrid = dataGridOf(job);
  // Typing changes this text but not `searchCount`; the search button does that.
  const [keyword, setKeyword] = useState("");
  // Every search increases this number, which reloads the list from the first page.
  const [searchCount, setSearchCount] = useState(0);
  // Runs once for each page. An empty keyword becomes `undefined`, so that no keyword filter is
  // set.
  const list = usePagedList(async (page) => {
    const query = { page, limit: 20, uid: 0, keyword: keyword || undefined };
    const { contacts } = await getFollowingData(token, job.id, query);
    // A job without settings takes this path too, and its contacts are returned as they came.
    if (job.settings?.data_security !== encrypted) return contacts;
    const { decryptContactPhone } = await loadCode(loadDecryption);
    // Replaces the rows and keeps the other fields of the page, which the paged list receives in
    // the same shape either way.
    return { ...contacts, data: contacts.data.map(decryptContactPhone) };
  }, searchCount);
  useAppEvent(EventNames.EVENT_NAME_TELESALE_FOLLOWING_DATA_POOL_SHOULD_REFRESH, list.refresh);

  // The load state replaces the list only while there are no rows, so loading a further page
  // leaves the rows visible. With 20 rows and an unknown total, the text ends in "20/".
  return (
    <>
      {showsFilter ? (
        <FilterPanel>
          <KeywordSearch
            keyword={keyword}
            onSearchKeywordChanged={setKeyword}
            onSearchButtonPressed={() => setSearchCount(searchCount + 1)}
          />
        </FilterPanel>
      ) : null}
      <View style={theme.TELESALE_JOB_FOLLOWING_DATA_CONTENT_DATA_BLOCK_STYLE}>
        {list.rows.length === 0 ? (
          <LoadStateBlock
            loading={list.loading}
            failed={list.failed}
            emptyText={texts.TELESALE_JOB_FOLLOWING_DATA_POOL_CONTACTS_EMPTY_TEXT}
            onRefresh={list.refresh}
          />
        ) : (
          <View style={theme.TELESALE_JOB_FOLLOWING_DATA_CONTENT_DATA_ITEMS_BLOCK_STYLE}>
            <Text style={theme.TELESALE_JOB_FOLLOWING_DATA_CONTENT_DATA_ITEMS_SHOWING_TEXT_STYLE}>
              {`${texts.TELESALE_JOB_FOLLOWING_DATA_FOLLOWING_SHOWING_TEXT}: ${list.rows.length}/${list.total ?? ""}`}
            </Text>
            <JobFollowingDataPoolList
              contacts={list.rows}
              dataGrid={dataGrid}
              onRefresh={list.refresh}
              onEndReached={list.loadMore}
              onItemPressed={onContactPressed}
            />
          </View>
        )}
      </View>
    </>
  );
}
