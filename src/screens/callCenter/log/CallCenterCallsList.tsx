/*
 * Shows a searchable, paged log of call center calls, either all of them or just the missed
 * incoming ones. The list component fetches pages of ten with the search keywords and hands them
 * to the rows, while the search box triggers a refresh of the same list. A row derives its number,
 * icon and colour from the helpers in callRow, and pressing it goes back through the list
 * component to open the callout screen with the customer's number.
 */
import { Touchable } from "kit/layers/Touchable";
import { Image, Text, View } from "react-native";
import { getCallCenterCalls } from "../../../api/callCenter";
import type { CallCenterCallEntry } from "../../../api/records/callCenter";
import { PagedRows } from "../../../common/PagedRows";
import { SearchBox } from "../../../common/SearchBox";
import { CallConstants } from "../../../constants/CallConstants";
import { RouteNames } from "../../../constants/RouteNames";
import { DateTimeHelper } from "../../../helpers/DateTimeHelper";
import { useTexts } from "../../../languages/useTexts";
import { useAppNavigation } from "../../../navigation/useAppNavigation";
import { useToken } from "../../../store/hooks";
import { useTheme } from "../../../themes/useTheme";
import { useSearchedList } from "../useSearchedList";
import { getCallIcon, getCallOutcome, getCustomerNumber, getOutcomeText, isOutbound } from "./callRow";

export type CallsFilter = "missCalls" | "allCalls";

/**
 * Both conditions are needed for the missed list: the rows there get a fixed icon and colour
 * without looking at the type or status of the call.
 */
const missedCallsQuery = { type: CallConstants.CALL_TYPE_INBOUND, status: CallConstants.CALL_STATUS_MISSED };

export function CallCenterCallsList({ filter }: { filter: CallsFilter }) {
  const texts = useTexts();
  const theme = useTheme();
  const navigation = useAppNavigation();
  const token = useToken();
  // The list asks for one page at a time, and the keywords are sent along so that the server does
  // the searching. A search therefore covers calls that have not been loaded yet.
  const { list, onSearchTextChanged } = useSearchedList(async (page, keywords) => {
    // For "allCalls" the condition is false, and spreading false adds no fields, so neither type
    // nor status restricts the request. The end of the period is computed anew for each request.
    // Date.now() counts milliseconds and the field takes whole seconds: 1800000000999 becomes
    // 1800000000.
    const { data } = await getCallCenterCalls(token, {
      page,
      limit: 10,
      ...(filter === "missCalls" && missedCallsQuery),
      keywords,
      from_time: -1000,
      to_time: Math.floor(Date.now() / 1000),
    });
    return data;
  });

  // The number is the customer's in both directions, so pressing an incoming call prepares a call
  // back to the caller. It is not empty here, because a row without a number is disabled.
  const onCallPressed = (call: CallCenterCallEntry) =>
    navigation.navigate(RouteNames.NAVIGATION_SCREEN_CALL_CENTER_CALLOUT, {
      toPhoneNumber: getCustomerNumber(call),
    });

  return (
    <View style={theme.TELESALE_CALL_CALL_CENTER_CALLS_BLOCK_STYLE}>
      <View style={theme.TELESALE_CALL_CALL_CENTER_CALLS_SEARCH_BLOCK_STYLE}>
        <SearchBox
          look="TELESALE_CALL_CALL_CENTER_CALLS"
          style={theme.TELESALE_CALL_CALL_CENTER_CALLS_SEARCH_INPUT_BLOCK_STYLE}
          placeholder={texts.TELESALE_CALL_CALL_CENTER_CALLS_SEARCH_PLACEHOLDER_TEXT}
          onSearch={list.refresh}
          onSearchTextChanged={onSearchTextChanged}
        />
      </View>
      <View style={theme.TELESALE_CALL_CALL_CENTER_CALLS_CONTENT_BLOCK_STYLE}>
        <PagedRows
          list={list}
          emptyText={texts.TELESALE_CALL_CALL_CENTER_CALLS_EMPTY_TEXT}
          contentStyle={theme.TELESALE_CALL_CALL_CENTER_CALLS_LIST_BLOCK_STYLE}
          rowKey={({ id }) => String(id)}
          renderRow={(call, isFirst) => (
            <CallRow call={call} isFirst={isFirst} filter={filter} onPressed={onCallPressed} />
          )}
        />
      </View>
    </View>
  );
}

interface CallRowProps {
  call: CallCenterCallEntry;
  isFirst: boolean;
  filter: CallsFilter;
  onPressed: (call: CallCenterCallEntry) => void;
}

function CallRow({ call, isFirst, filter, onPressed }: CallRowProps) {
  const texts = useTexts();
  const theme = useTheme();
  const isMissedList = filter === "missCalls";
  // "MISS" is not an outcome that getCallOutcome returns. It selects a number style of its own,
  // whereas a missed call in the list of all calls gets the "UNSUCCESS" style. A null outcome adds
  // no style, which leaves the base text style.
  const outcome = isMissedList ? "MISS" : getCallOutcome(call.status);
  const number = getCustomerNumber(call);
  // This is the opposite end from getCustomerNumber. For an outgoing call from 100 to 200, the row
  // is headed 200 and the last line mentions 100; for an incoming call with the same numbers it is
  // the other way round.
  const companyNumberText = isOutbound(call)
    ? `${texts.TELESALE_CALL_CALL_CENTER_CALLS_CALL_FROM_TEXT} ${call.from}`
    : `${texts.TELESALE_CALL_CALL_CENTER_CALLS_CALL_TO_TEXT} ${call.to}`;
  // An empty number disables the row, since there is nothing to call, and the heading shows the
  // anonymous text instead. The label of the icon still comes from the status, also in the missed
  // list, where the icon itself is fixed.
  return (
    <Touchable
      disabled={!number}
      style={[
        theme.TELESALE_CALL_CALL_CENTER_CALLS_LIST_ITEM_BLOCK_STYLE,
        isFirst && theme.TELESALE_CALL_CALL_CENTER_CALLS_LIST_ITEM_FIRST_STYLE,
      ]}
      onPress={() => onPressed(call)}
    >
      <Image
        source={theme[isMissedList ? "IMAGE_MISSED_CALL" : getCallIcon(call)]}
        accessibilityLabel={getOutcomeText(texts, call.status)}
        style={theme.TELESALE_CALL_CALL_CENTER_CALLS_LIST_ITEM_ICON_STYLE}
      />
      <View style={theme.TELESALE_CALL_CALL_CENTER_CALLS_LIST_ITEM_CONTENT_STYLE}>
        <View style={theme.TELESALE_CALL_CALL_CENTER_CALLS_LIST_ITEM_NUMBER_BLOCK_STYLE}>
          <Text
            style={[
              theme.TELESALE_CALL_CALL_CENTER_CALLS_LIST_ITEM_NUMBER_TEXT_STYLE,
              outcome && theme[`TELESALE_CALL_CALL_CENTER_CALLS_LIST_ITEM_NUMBER_${outcome}_CALL_TEXT_STYLE`],
            ]}
          >
            {number || texts.CALL_CENTER_CALLIN_INFORMATION_ANONYMOUS_TEXT}
          </Text>
          {call.agent_fullname ? (
            <Text style={theme.TELESALE_CALL_CALL_CENTER_CALLS_LIST_ITEM_FULLNAME_TEXT_STYLE}>
              {`(${call.agent_fullname})`}
            </Text>
          ) : null}
        </View>
        <Text style={theme.TELESALE_CALL_CALL_CENTER_CALLS_LIST_ITEM_DATE_TEXT_STYLE}>
          {`${companyNumberText} - ${DateTimeHelper.toListText(call.call_at, texts)}`}
        </Text>
      </View>
    </Touchable>
  );
}
