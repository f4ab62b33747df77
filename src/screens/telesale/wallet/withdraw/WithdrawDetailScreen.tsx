/*
 * Loads one withdrawal by the id in the route parameters and shows it as a column of labelled
 * parts. `useRecord` owns the loading, the error and the refresh, so the components below the
 * screen only turn a finished row into text. Each successful load also emits two events, which let
 * the balance and other holders of this withdrawal catch up with what was just read. While a load
 * runs, or when it has brought no row, `NoRecordBlock` takes the place of the details.
 */
import { useRecord } from "kit/hooks/useRecord";
import { RefreshControl } from "kit/platform/input/RefreshControl";
import type { ReactNode } from "react";
import { Image, type ImageSourcePropType, ScrollView, Text, View } from "react-native";
import type { WithdrawRequest } from "../../../../api/records/wallet";
import { nullIfRejected } from "../../../../api/request";
import { getWithdrawRequest } from "../../../../api/wallet";
import { useAppEmit } from "../../../../CoreInstances";
import { BackHeader } from "../../../../common/BackHeader";
import { NoRecordBlock } from "../../../../common/NoRecordBlock";
import { EventNames } from "../../../../constants/EventNames";
import { RouteNames } from "../../../../constants/RouteNames";
import { DateTimeHelper } from "../../../../helpers/DateTimeHelper";
import { MoneyHelper } from "../../../../helpers/MoneyHelper";
import { useTexts } from "../../../../languages/useTexts";
import { useRouteParams } from "../../../../navigation/RouteParams";
import { useToken } from "../../../../store/hooks";
import { useTheme } from "../../../../themes/useTheme";
import { noteLines } from "./noteLines";
import { WithdrawStatus } from "./WithdrawStatus";

/**
 * `WithdrawDetails` is mounted only with a row and no load under way, so it needs no handling of
 * null. The pull gesture starts `refresh`, but its own spinner is held at false, because `loading`
 * is shown by `NoRecordBlock`.
 */
export function WithdrawDetailScreen() {
  const texts = useTexts();
  const theme = useTheme();
  const token = useToken();
  const { withdrawId } = useRouteParams(RouteNames.NAVIGATION_SCREEN_TELESALE_WITHDRAW_DETAIL);
  const emit = useAppEmit();
  const { record, loading, error, refresh } = useRecord(async () => {
    const reply = await nullIfRejected(getWithdrawRequest(token, withdrawId));
    // Without a reply there is no row to pass on: neither event is emitted, and the null record
    // leads to the empty text.
    if (!reply) return null;
    // The status of the withdrawal may have changed, and with it the balance.
    emit(EventNames.EVENT_NAME_TELESALE_USER_BALANCE_SHOULD_REFRESH);
    // Despite its plural name, `withdrawRequests` is a single row in this reply. The same object
    // goes to the listeners and becomes `record`.
    emit(EventNames.EVENT_NAME_TELESALE_WITHDRAW_REQUEST_LOADED, reply.withdrawRequests);
    return reply.withdrawRequests;
  }, withdrawId);

  return (
    <View style={theme.SCREEN_BLOCK_STYLE}>
      <BackHeader look="TELESALE_WITHDRAW_DETAIL" title={texts.TELESALE_WITHDRAW_DETAIL_TITLE_TEXT} />
      <View style={theme.SCREEN_BODY_BLOCK_STYLE}>
        {record && !loading ? (
          <ScrollView
            style={theme.TELESALE_WITHDRAW_DETAIL_CONTENT_BLOCK_STYLE}
            contentContainerStyle={theme.TELESALE_WITHDRAW_DETAIL_CONTENT_SCROLL_CONTAINER_BLOCK_STYLE}
            refreshControl={<RefreshControl refreshing={false} onRefresh={refresh} />}
          >
            <WithdrawDetails withdraw={record} />
          </ScrollView>
        ) : (
          <NoRecordBlock
            loading={loading}
            error={error}
            emptyText={texts.TELESALE_WITHDRAW_DETAIL_EMPTY_TEXT}
            onRefresh={refresh}
          />
        )}
      </View>
    </View>
  );
}

/**
 * `requested_at` counts seconds while `Date` expects milliseconds, hence the factor of 1000 for
 * the last part: 86,400 becomes 86,400,000, one day after the epoch.
 */
function WithdrawDetails({ withdraw }: { withdraw: WithdrawRequest }) {
  const texts = useTexts();
  const theme = useTheme();
  // An empty list leaves out the whole part with its icon and label. Otherwise all lines share one
  // `Value`, so two notes appear below each other under a single label.
  const notes = noteLines(withdraw.note);
  return (
    <View style={theme.TELESALE_WITHDRAW_DETAIL_CONTENT_SCROLL_BLOCK_STYLE}>
      <Part isFirst icon={theme.IMAGE_BANK} label={texts.TELESALE_WITHDRAW_BANK_NAME_TEXT}>
        <Value>{withdraw.bank_name}</Value>
      </Part>
      <Part icon={theme.IMAGE_BANK} label={texts.TELESALE_WITHDRAW_BANK_BRANCH_TEXT}>
        <Value>{withdraw.bank_branch}</Value>
      </Part>
      <Part icon={theme.IMAGE_CONTACT} label={texts.TELESALE_WITHDRAW_ACCOUNT_NAME_TEXT}>
        <Value>{withdraw.bank_account_name}</Value>
      </Part>
      <Part icon={theme.IMAGE_IDENTITY_CARD} label={texts.TELESALE_WITHDRAW_ACCOUNT_NUMBER_TEXT}>
        <Value>{withdraw.bank_account_number}</Value>
      </Part>
      <Part icon={theme.IMAGE_COIN} label={texts.TELESALE_WITHDRAW_AMOUNT_TEXT}>
        <Value>{MoneyHelper.toString(withdraw.amount)}</Value>
      </Part>
      <Part icon={theme.IMAGE_PROCESS_STATUS} label={texts.TELESALE_WITHDRAW_STAUS_TEXT}>
        <WithdrawStatus
          look="TELESALE_WITHDRAW_DETAIL_PART_VALUE"
          style={theme.TELESALE_WITHDRAW_DETAIL_PART_VALUE_TEXT_STYLE}
          status={withdraw.status}
        />
      </Part>
      {notes.length > 0 ? (
        <Part icon={theme.IMAGE_CONTRACT} label={texts.TELESALE_WITHDRAW_STAUS_NOTE_TEXT}>
          <Value>{notes.join("\n")}</Value>
        </Part>
      ) : null}
      <Part icon={theme.IMAGE_CALENDAR} label={texts.TELESALE_WITHDRAW_DATE_TEXT}>
        <Value>{DateTimeHelper.toDateTimeString(new Date(withdraw.requested_at * 1000))}</Value>
      </Part>
    </View>
  );
}

/**
 * `children` is a node and not a string, because the status part brings its own component in place
 * of a `Value`.
 */
interface PartProps {
  icon: ImageSourcePropType;
  label: string;
  isFirst?: boolean;
  children: ReactNode;
}

/**
 * The style for the first part comes second in the array, so it wins where both set the same
 * property. For the other parts `isFirst` is undefined, which React Native ignores in a list of
 * styles.
 */
function Part({ icon, label, isFirst, children }: PartProps) {
  const theme = useTheme();
  return (
    <View
      style={[
        theme.TELESALE_WITHDRAW_DETAIL_PART_BLOCK_STYLE,
        isFirst && theme.TELESALE_WITHDRAW_DETAIL_PART_FIRST_STYLE,
      ]}
    >
      <View style={theme.TELESALE_WITHDRAW_DETAIL_PART_LABLE_BLOCK_STYLE}>
        <Image source={icon} style={theme.TELESALE_WITHDRAW_DETAIL_PART_LABLE_IMAGE_STYLE} />
        <Text style={theme.TELESALE_WITHDRAW_DETAIL_PART_LABLE_TEXT_STYLE}>{label}</Text>
      </View>
      {children}
    </View>
  );
}

/**
 * Takes a string only, so amounts and times have to be formatted by the caller. `WithdrawStatus`
 * is given the same text style, which keeps the status in line with the other values.
 */
function Value({ children }: { children: string }) {
  const theme = useTheme();
  return <Text style={theme.TELESALE_WITHDRAW_DETAIL_PART_VALUE_TEXT_STYLE}>{children}</Text>;
}
