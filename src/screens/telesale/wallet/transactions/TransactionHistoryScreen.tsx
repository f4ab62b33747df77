/*
 * Shows the agent's transactions page by page under a banner area, with a filter for the period.
 * The filter state feeds the page loader: choosing a period in the action sheet replaces the
 * state, which gives the loader a new `type` and the paged list a new reload key. Pulling to
 * refresh takes another path, as it leaves the filter alone and reloads both the banners and the
 * list.
 */
import { usePagedList } from "kit/hooks/usePagedList";
import { useState } from "react";
import { Image, Text, View } from "react-native";
import { getTransactions } from "../../../../api/wallet";
import { useAppEmit } from "../../../../CoreInstances";
import { BackHeader } from "../../../../common/BackHeader";
import { Banners } from "../../../../common/Banners";
import { useActionSheet } from "../../../../common/hooks/useActionSheet";
import { DomainConstants } from "../../../../constants/DomainConstants";
import { EventNames } from "../../../../constants/EventNames";
import { useTexts } from "../../../../languages/useTexts";
import { useAuthenticatedData } from "../../../../store/hooks";
import { useTheme } from "../../../../themes/useTheme";
import { allTime, type Period, periods } from "./periods";
import { TransactionList } from "./TransactionList";

/**
 * Goes to `Banners` and into the refresh event. Both uses need the same value so that the event
 * names the banners of this screen.
 */
const containScreen = "transactions_history";

/** The transactions that have changed the agent's balance. */
export function TransactionHistoryScreen() {
  const texts = useTexts();
  const theme = useTheme();
  const emit = useAppEmit();
  const openSheet = useActionSheet();
  const session = useAuthenticatedData();
  // A new `reloadCount` reloads the list, even if the agent selects the same period again.
  const [{ period, reloadCount }, setFilter] = useState({ period: allTime, reloadCount: 0 });
  // The loader takes `period` and the session from the render that created it. The list is not
  // told about the period itself, only about `reloadCount`, so a change of period has to come with
  // a new count.
  const list = usePagedList(async (page) => {
    const query = {
      page,
      limit: 10,
      uid: session?.user.uid ?? "",
      filter_by_date_time_type: period.type,
    };
    return (await getTransactions(session?.token ?? "", query)).transactions;
  }, reloadCount);

  const onRefreshScreen = () => {
    emit(EventNames.EVENT_NAME_TELESALE_BANNERS_SHOULD_REFRESH, { containScreen });
    list.refresh();
  };
  // Sets both values in one update, so no render sees the new period with the old count. Choosing
  // "Last month" twice from the start leads to counts 1 and 2 with the same period.
  const onPeriodChosen = (chosen: Period) => setFilter({ period: chosen, reloadCount: reloadCount + 1 });
  // The menu rows follow the order of `periods`, and each handler keeps its own `option`. The
  // cancel text is passed separately and has no period, so it cannot change the filter.
  const onFilterButtonPressed = () =>
    openSheet(
      texts.TELESALE_TRANSACTION_DATE_TIME_FILTER_ACTION_SHEET_TITLE_TEXT,
      periods.map((option) => ({ title: texts[option.menuText], onPress: () => onPeriodChosen(option) })),
      texts.TELESALE_TRANSACTION_DATE_TIME_FILTER_ACTION_SHEET_OPTION_CANCEL_TEXT,
    );

  return (
    <View style={theme.SCREEN_BLOCK_STYLE}>
      <BackHeader
        look="TELESALE_TRANSACTION_HISTORY"
        title={texts.TELESALE_TRANSACTION_HISTORY_TITLE_TEXT}
        rightButton={
          <Image
            source={theme.IMAGE_FILTER}
            style={theme.TELESALE_TRANSACTION_HISTORY_HEADER_RIGHT_BUTTON_IMAGE_STYLE}
          />
        }
        rightButtonLabel={texts.SPOKEN_FILTER_TEXT}
        onRightButtonPressed={onFilterButtonPressed}
      />
      <View style={theme.SCREEN_BODY_BLOCK_STYLE}>
        <Banners section={DomainConstants.BANNER_SECTION_TYPE_TRANSACTION} containScreen={containScreen} />
        <View style={theme.TELESALE_TRANSACTION_HISTORY_REQUEST_CONTENT_BLOCK_STYLE}>
          {period.title ? (
            <Text style={theme.TELESALE_TRANSACTION_HISTORY_REQUEST_FILTER_TEXT_STYLE}>
              {texts[period.title]}
            </Text>
          ) : null}
          <TransactionList list={list} onRefresh={onRefreshScreen} />
        </View>
      </View>
    </View>
  );
}
