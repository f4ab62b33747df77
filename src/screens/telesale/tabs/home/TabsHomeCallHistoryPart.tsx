/*
 * Loads the summary of calls, turns it into one entry per day and passes the result to the chart.
 * `HomePart` supplies the title and the messages for the other states.
 */
import { getCallsSummary } from "../../../../api/statistics";
import { useAppEvent } from "../../../../CoreInstances";
import { EventNames } from "../../../../constants/EventNames";
import { useTexts } from "../../../../languages/useTexts";
import { useTheme } from "../../../../themes/useTheme";
import { getCallsPerDay } from "./callHistory";
import { HomePart } from "./HomePart";
import { TabsHomeCallHistoryChart } from "./TabsHomeCallHistoryChart";
import { useHomeRecord } from "./useHomeRecord";

/** How many calls the agent made on each of the last seven days. */
export function TabsHomeCallHistoryPart() {
  const texts = useTexts();
  const theme = useTheme();
  // The current date is taken inside the loader, so that a reload after midnight counts the days
  // from the new date.
  const { record, loading, failed, reload } = useHomeRecord(async (token) =>
    getCallsPerDay((await getCallsSummary(token)).data, new Date()),
  );
  useAppEvent(EventNames.EVENT_NAME_TELESALE_JOB_CALL_SUBMITED, reload);

  // Without a record the child must be null, because `HomePart` shows its message only for null or
  // undefined children.
  return (
    <HomePart
      title={texts.TELESALE_TABS_HOME_CALL_HISTORY_TITLE_TEXT}
      loading={loading}
      failed={failed}
      emptyText={texts.TELESALE_TABS_HOME_CALL_HISTORY_EMPTY_TITLE_TEXT}
      messageStyle={theme.TELESALE_TABS_HOME_CALL_HISTORY_LOADING_BLOCK_STYLE}
    >
      {record ? <TabsHomeCallHistoryChart history={record} /> : null}
    </HomePart>
  );
}
