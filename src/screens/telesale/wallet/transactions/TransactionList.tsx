import type { usePagedList } from "kit/hooks/usePagedList";
import { Image, type ImageSourcePropType, Text, View } from "react-native";
import type { Transaction } from "../../../../api/records/wallet";
import { PagedRows } from "../../../../common/PagedRows";
import { DateTimeHelper } from "../../../../helpers/DateTimeHelper";
import { useTexts } from "../../../../languages/useTexts";
import { useTheme } from "../../../../themes/useTheme";
import {
  amountText,
  descriptionText,
  expText,
  isAmountPositive,
  sourceText,
  typeText,
} from "./transactionTexts";

interface Props {
  list: ReturnType<typeof usePagedList<Transaction>>;
  onRefresh: () => void;
}

export function TransactionList(props: Props) {
  const texts = useTexts();
  const theme = useTheme();
  return (
    <PagedRows
      emptyText={texts.TELESALE_TRANSACTION_HISTORY_LIST_EMPTY_TEXT}
      contentStyle={theme.TELESALE_TRANSACTION_LIST_BLOCK_STYLE}
      rowKey={({ id }) => `transaction_item_${id}`}
      renderRow={(transaction) => <TransactionListItem transaction={transaction} />}
      {...props}
    />
  );
}

function TransactionListItem({ transaction }: { transaction: Transaction }) {
  const texts = useTexts();
  const theme = useTheme();
  const exp = expText(transaction);
  return (
    <View style={theme.TELESALE_TRANSACTION_LIST_ITEM_BLOCK_STYLE}>
      <View style={theme.TELESALE_TRANSACTION_LIST_ITEM_TYPE_BLOCK_STYLE}>
        <Image source={theme.IMAGE_CONTRACT} style={theme.TELESALE_TRANSACTION_LIST_ITEM_LINE_IMAGE_STYLE} />
        <Text style={theme.TELESALE_TRANSACTION_LIST_ITEM_TYPE_TEXT_STYLE}>
          {typeText(transaction, texts)}
        </Text>
      </View>
      <View style={theme.TELESALE_TRANSACTION_LIST_ITEM_MONEY_BLOCK_STYLE}>
        <View style={theme.TELESALE_TRANSACTION_LIST_ITEM_FIGURES_BLOCK_STYLE}>
          <View style={theme.TELESALE_TRANSACTION_LIST_ITEM_FIGURE_BLOCK_STYLE}>
            <LightIcon source={theme.IMAGE_COIN} />
            <Text
              style={
                isAmountPositive(transaction)
                  ? theme.TELESALE_TRANSACTION_LIST_ITEM_LINE_TEXT_POSITIVE_STYLE
                  : theme.TELESALE_TRANSACTION_LIST_ITEM_LINE_TEXT_NEGATIVE_STYLE
              }
            >
              {amountText(transaction)}
            </Text>
          </View>
          {exp ? (
            <View style={theme.TELESALE_TRANSACTION_LIST_ITEM_FIGURE_BLOCK_STYLE}>
              <LightIcon source={theme.IMAGE_LEVEL_UP} />
              <Text style={theme.TELESALE_TRANSACTION_LIST_ITEM_LINE_TEXT_EXP_STYLE}>{exp}</Text>
            </View>
          ) : null}
        </View>
        <Line icon={theme.IMAGE_EVELOPE} text={sourceText(transaction, texts)} />
        <Line icon={theme.IMAGE_EVELOPE} text={descriptionText(transaction, texts)} />
        <Line
          icon={theme.IMAGE_TIME_LEFT}
          text={DateTimeHelper.toDateTimeString(new Date(transaction.at * 1000))}
        />
      </View>
    </View>
  );
}

/** Left out without a text. */
function Line({ icon, text }: { icon: ImageSourcePropType; text: string }) {
  const theme = useTheme();
  return text ? (
    <View style={theme.TELESALE_TRANSACTION_LIST_ITEM_LINE_BLOCK_STYLE}>
      <LightIcon source={icon} />
      <Text style={theme.TELESALE_TRANSACTION_LIST_ITEM_LINE_TEXT_MIDDLE_STYLE}>{text}</Text>
    </View>
  ) : null;
}

function LightIcon({ source }: { source: ImageSourcePropType }) {
  const theme = useTheme();
  return <Image source={source} style={theme.TELESALE_TRANSACTION_LIST_ITEM_LINE_IMAGE_LIGHT_STYLE} />;
}
