/*
 * Turns a paged list of withdrawals into pressable rows. `PagedRows` gets the list with its empty
 * text and calls back for each row, which is then built from four labelled lines: account, amount,
 * date and status. The list holds no state of its own; a press hands the whole withdrawal to the
 * caller, who decides where to go.
 */
import type { usePagedList } from "kit/hooks/usePagedList";
import { Touchable } from "kit/layers/Touchable";
import type { ReactNode } from "react";
import { Image, type ImageSourcePropType, Text, View } from "react-native";
import type { WithdrawRequest } from "../../../../api/records/wallet";
import { PagedRows } from "../../../../common/PagedRows";
import { DateTimeHelper } from "../../../../helpers/DateTimeHelper";
import { MoneyHelper } from "../../../../helpers/MoneyHelper";
import { useTexts } from "../../../../languages/useTexts";
import { useTheme } from "../../../../themes/useTheme";
import { WithdrawStatus } from "./WithdrawStatus";

interface ListProps {
  /**
   * Comes straight from the hook, so paging and reloading stay with the screen that called it.
   */
  list: ReturnType<typeof usePagedList<WithdrawRequest>>;
  onItemPressed: (withdraw: WithdrawRequest) => void;
}

export function WithdrawList({ list, onItemPressed }: ListProps) {
  const texts = useTexts();
  const theme = useTheme();
  // The key is built from the id alone, so a row keeps its identity when a changed status replaces
  // its data.
  return (
    <PagedRows
      list={list}
      style={theme.TELESALE_WITHDRAW_HISTORY_REQUEST_LIST_BLOCK_STYLE}
      emptyText={texts.TELESALE_WITHDRAW_HISTORY_LIST_EMPTY_TEXT}
      contentStyle={theme.TELESALE_WITHDRAW_LIST_BLOCK_STYLE}
      rowKey={({ id }) => `withdraw_item_${id}`}
      renderRow={(withdraw, isFirst) => (
        <WithdrawListItem withdraw={withdraw} isFirst={isFirst} onItemPressed={onItemPressed} />
      )}
    />
  );
}

interface ItemProps {
  withdraw: WithdrawRequest;
  isFirst: boolean;
  onItemPressed: (withdraw: WithdrawRequest) => void;
}

/**
 * Converts the raw values for display. An amount may be text with decimals: "650000.00" becomes
 * 650000 and is shown as "650,000". `requested_at` counts seconds, while `Date` expects
 * milliseconds, hence the factor of 1000.
 */
function WithdrawListItem({ withdraw, isFirst, onItemPressed }: ItemProps) {
  const texts = useTexts();
  const theme = useTheme();
  // `isFirst` has two meanings here: on the row it marks the first withdrawal of the list, on a
  // `Line` the first line within a row.
  return (
    <Touchable
      style={[
        theme.TELESALE_WITHDRAW_LIST_ITEM_BLOCK_STYLE,
        isFirst && theme.TELESALE_WITHDRAW_LIST_ITEM_FIRST_STYLE,
      ]}
      onPress={() => onItemPressed(withdraw)}
    >
      <Line isFirst icon={theme.IMAGE_IDENTITY_CARD} label={texts.TELESALE_WITHDRAW_ACCOUNT_NUMBER_TEXT}>
        <Text style={theme.TELESALE_WITHDRAW_LIST_ITEM_LINE_VALUE_TEXT_STYLE}>
          {`${withdraw.bank_account_number} - ${withdraw.bank_name}`}
        </Text>
      </Line>
      <Line icon={theme.IMAGE_COIN} label={texts.TELESALE_WITHDRAW_AMOUNT_TEXT}>
        <Text
          style={[
            theme.TELESALE_WITHDRAW_LIST_ITEM_LINE_VALUE_TEXT_STYLE,
            theme.TELESALE_WITHDRAW_LIST_ITEM_LINE_AMOUNT_TEXT_STYLE,
          ]}
        >
          {MoneyHelper.toString(Math.trunc(Number(withdraw.amount)))}
        </Text>
      </Line>
      <Line icon={theme.IMAGE_CALENDAR} label={texts.TELESALE_WITHDRAW_DATE_TEXT}>
        <Text style={theme.TELESALE_WITHDRAW_LIST_ITEM_LINE_VALUE_TEXT_STYLE}>
          {DateTimeHelper.toDateTimeString(new Date(withdraw.requested_at * 1000))}
        </Text>
      </Line>
      <Line icon={theme.IMAGE_PROCESS_STATUS} label={texts.TELESALE_WITHDRAW_STAUS_TEXT}>
        <WithdrawStatus
          look="TELESALE_WITHDRAW_LIST_ITEM_LINE"
          style={theme.TELESALE_WITHDRAW_LIST_ITEM_LINE_VALUE_TEXT_STYLE}
          status={withdraw.status}
        />
      </Line>
    </Touchable>
  );
}

interface LineProps {
  icon: ImageSourcePropType;
  label: string;
  isFirst?: boolean;
  /**
   * An element instead of a string, because the amount and the status need styles of their own.
   */
  children: ReactNode;
}

/**
 * Appends the colon and blank to the label, so the texts of the languages must not contain them.
 * The value follows as a sibling and brings its own text style.
 */
function Line({ icon, label, isFirst, children }: LineProps) {
  const theme = useTheme();
  return (
    <View
      style={[
        theme.TELESALE_WITHDRAW_LIST_ITEM_LINE_STYLE,
        isFirst && theme.TELESALE_WITHDRAW_LIST_ITEM_LINE_FIRST_STYLE,
      ]}
    >
      <Image source={icon} style={theme.TELESALE_WITHDRAW_LIST_ITEM_LINE_IMAGE_STYLE} />
      <Text style={theme.TELESALE_WITHDRAW_LIST_ITEM_LINE_LABLE_TEXT_STYLE}>{`${label}: `}</Text>
      {children}
    </View>
  );
}
