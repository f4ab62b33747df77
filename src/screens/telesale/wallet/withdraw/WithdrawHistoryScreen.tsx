/*
 * Shows the withdrawals page by page and keeps them current through two events. One asks for a
 * reload after a new withdrawal, the other brings a single loaded withdrawal that replaces its
 * row. A ref remembers a needed reload across renders, and gaining focus repeats the reload while
 * the ref is set. Each loaded first page also asks for the balance to be refreshed.
 */
import { useIsFocused } from "@react-navigation/native";
import { usePagedList } from "kit/hooks/usePagedList";
import { useEffect, useEffectEvent, useRef } from "react";
import { Image, View } from "react-native";
import type { WithdrawRequest } from "../../../../api/records/wallet";
import { getWithdrawRequests } from "../../../../api/wallet";
import { useAppEmit, useAppEvent } from "../../../../CoreInstances";
import { BackHeader } from "../../../../common/BackHeader";
import { EventNames } from "../../../../constants/EventNames";
import { RouteNames } from "../../../../constants/RouteNames";
import { useTexts } from "../../../../languages/useTexts";
import { useAppNavigation } from "../../../../navigation/useAppNavigation";
import { useAuthenticatedData } from "../../../../store/hooks";
import { useTheme } from "../../../../themes/useTheme";
import { WithdrawList } from "./WithdrawList";

/** The agent's withdrawals with their statuses. */
export function WithdrawHistoryScreen() {
  const texts = useTexts();
  const theme = useTheme();
  const navigation = useAppNavigation();
  const session = useAuthenticatedData();
  const emit = useAppEmit();
  /**
   * Set after a new withdrawal, until the list has been reloaded. If the reload fails, it is retried when the screen is
   * shown again.
   */
  const neededReload = useRef<object | null>(null);
  const list = usePagedList(async (page) => {
    const query = { page, limit: 10, uid: session?.user.uid ?? "" };
    // Has to be read before the request starts, so that an event arriving during the request can
    // be told apart afterwards.
    const startedReload = neededReload.current;
    const { withdrawRequests } = await getWithdrawRequests(session?.token ?? "", query);
    if (page === 1) {
      // A second event during the load puts a new object into the ref. The comparison then fails
      // and the mark stays, since this response may predate that withdrawal. If the request
      // throws, this line isn't reached and the mark stays too.
      if (neededReload.current === startedReload) neededReload.current = null;
      // The status of a withdrawal may have changed, and with it the balance.
      emit(EventNames.EVENT_NAME_TELESALE_USER_BALANCE_SHOULD_REFRESH);
    }
    return withdrawRequests;
  });
  useAppEvent(EventNames.EVENT_NAME_TELESALE_WITHDRAW_HISTORY_SHOULD_REFRESH, () => {
    // A fresh object rather than `true`, because two events must differ by identity.
    neededReload.current = {};
    list.refresh();
  });
  const isFocused = useIsFocused();
  // An effect event sees the current `list` without being a dependency, so the effect below runs
  // on focus changes and not on each render. On the first mount the ref is null, which avoids a
  // second initial load.
  const onShown = useEffectEvent(() => {
    if (neededReload.current) list.refresh();
  });
  useEffect(() => {
    if (isFocused) onShown();
  }, [isFocused]);
  // Rows are matched by id, so a withdrawal that isn't in the loaded pages changes nothing.
  useAppEvent<WithdrawRequest>(EventNames.EVENT_NAME_TELESALE_WITHDRAW_REQUEST_LOADED, (loaded) =>
    list.change((rows) => rows.map((row) => (row.id === loaded?.id ? loaded : row))),
  );

  return (
    <View style={theme.SCREEN_BLOCK_STYLE}>
      <BackHeader
        look="TELESALE_WITHDRAW_HISTORY"
        title={texts.TELESALE_WITHDRAW_HISTORY_TITLE_TEXT}
        rightButton={
          <Image
            source={theme.IMAGE_PLUS}
            style={theme.TELESALE_WITHDRAW_HISTORY_HEADER_RIGHT_BUTTON_IMAGE_STYLE}
          />
        }
        rightButtonLabel={texts.TELESALE_WITHDRAW_FORM_TITLE_TEXT}
        onRightButtonPressed={() => navigation.navigate(RouteNames.NAVIGATION_SCREEN_TELESALE_WITHDRAW_FORM)}
      />
      <View style={theme.SCREEN_BODY_BLOCK_STYLE}>
        <WithdrawList
          list={list}
          onItemPressed={({ id }) =>
            navigation.navigate(RouteNames.NAVIGATION_SCREEN_TELESALE_WITHDRAW_DETAIL, { withdrawId: id })
          }
        />
      </View>
    </View>
  );
}
