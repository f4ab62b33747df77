import { usePagedList } from "kit/hooks/usePagedList";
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

/** What the agent has asked to be paid out, and how far each request has come. */
export function WithdrawHistoryScreen() {
  const texts = useTexts();
  const theme = useTheme();
  const navigation = useAppNavigation();
  const session = useAuthenticatedData();
  const emit = useAppEmit();
  const list = usePagedList(async (page) => {
    const query = { page, limit: 10, uid: session?.user.uid ?? "" };
    const { withdrawRequests } = await getWithdrawRequests(session?.token ?? "", query);
    // What has become of the requests changes the agent's money, too.
    if (page === 1) emit(EventNames.EVENT_NAME_TELESALE_USER_BALANCE_SHOULD_REFRESH);
    return withdrawRequests;
  });
  useAppEvent(EventNames.EVENT_NAME_TELESALE_WITHDRAW_HISTORY_SHOULD_REFRESH, list.refresh);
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
      <WithdrawList
        list={list}
        onItemPressed={({ id }) =>
          navigation.navigate(RouteNames.NAVIGATION_SCREEN_TELESALE_WITHDRAW_DETAIL, { withdrawId: id })
        }
      />
    </View>
  );
}
