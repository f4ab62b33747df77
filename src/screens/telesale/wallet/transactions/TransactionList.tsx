/*
 * Lays out the transactions as rows of icons and texts. `PagedRows` gets the paged list and the
 * refresh callback and calls back for the rows, and the wording and signs come from the functions
 * in `transactionTexts`. Those functions return an empty string where a transaction has nothing to
 * show, and the line component then leaves the line out. The row therefore needs no conditions for
 * missing data.
 */
import type { usePagedList } from "kit/hooks/usePagedList";
import {
  Image,
  type ImageSourcePropType,
  type StyleProp,
  Text,
  type TextStyle,
  View,
  type ViewStyle,
} from "react-native";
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
  /**
   * Derived from the hook with `Transaction` as its item type, so the prop follows the hook if its
   * result changes. The import is for types only and adds nothing at run time.
   */
  list: ReturnType<typeof usePagedList<Transaction>>;
  onRefresh: () => void;
}

export function TransactionList(props: Props) {
  const texts = useTexts();
  const theme = useTheme();
  return (
    <PagedRows
      style={theme.TELESALE_TRANSACTION_HISTORY_REQUEST_LIST_BLOCK_STYLE}
      emptyText={texts.TELESALE_TRANSACTION_HISTORY_LIST_EMPTY_TEXT}
      contentStyle={theme.TELESALE_TRANSACTION_LIST_BLOCK_STYLE}
      rowKey={({ id }) => `transaction_item_${id}`}
      renderRow={(transaction, isFirst) => (
        <TransactionListItem transaction={transaction} isFirst={isFirst} />
      )}
      {...props}
    />
  );
}

/**
 * The type line is laid out directly and stays even if `typeText` returns an empty string. The
 * other lines go through `Line` and can disappear: a withdrawal without a description shows its
 * type, amount and time, but no points, source or description.
 */
function TransactionListItem({ transaction, isFirst }: { transaction: Transaction; isFirst: boolean }) {
  const texts = useTexts();
  const theme = useTheme();
  const {
    TELESALE_TRANSACTION_LIST_ITEM_FIGURE_BLOCK_STYLE: figureStyle,
    TELESALE_TRANSACTION_LIST_ITEM_LINE_TEXT_MIDDLE_STYLE: middleStyle,
  } = theme;
  // `at` is in seconds but `Date` expects milliseconds, hence the factor 1000 in the last line.
  // Without it, 1798850000 would give a day in January 1970 instead of 2027.
  return (
    <View
      style={[
        theme.TELESALE_TRANSACTION_LIST_ITEM_BLOCK_STYLE,
        isFirst && theme.TELESALE_TRANSACTION_LIST_ITEM_FIRST_STYLE,
      ]}
    >
      <View
        style={[
          theme.TELESALE_TRANSACTION_LIST_ITEM_LINE_BLOCK_STYLE,
          theme.TELESALE_TRANSACTION_LIST_ITEM_LINE_FIRST_STYLE,
        ]}
      >
        <Image source={theme.IMAGE_CONTRACT} style={theme.TELESALE_TRANSACTION_LIST_ITEM_LINE_IMAGE_STYLE} />
        <Text style={theme.TELESALE_TRANSACTION_LIST_ITEM_LINE_TEXT_STYLE}>
          {typeText(transaction, texts)}
        </Text>
      </View>
      <View style={theme.TELESALE_TRANSACTION_LIST_ITEM_FIGURES_BLOCK_STYLE}>
        <Line
          icon={theme.IMAGE_COIN}
          text={amountText(transaction)}
          blockStyle={figureStyle}
          style={
            isAmountPositive(transaction)
              ? theme.TELESALE_TRANSACTION_LIST_ITEM_LINE_TEXT_POSITIVE_STYLE
              : theme.TELESALE_TRANSACTION_LIST_ITEM_LINE_TEXT_NEGATIVE_STYLE
          }
        />
        <Line
          icon={theme.IMAGE_LEVEL_UP}
          text={expText(transaction)}
          blockStyle={figureStyle}
          style={theme.TELESALE_TRANSACTION_LIST_ITEM_LINE_TEXT_EXP_STYLE}
        />
      </View>
      <Line icon={theme.IMAGE_EVELOPE} text={sourceText(transaction, texts)} style={middleStyle} />
      <Line icon={theme.IMAGE_EVELOPE} text={descriptionText(transaction, texts)} style={middleStyle} />
      <Line
        icon={theme.IMAGE_TIME_LEFT}
        text={DateTimeHelper.toDateTimeString(new Date(transaction.at * 1000))}
        style={middleStyle}
      />
    </View>
  );
}

interface LineProps {
  icon: ImageSourcePropType;
  text: string;
  /**
   * Applied to the text after the common style, so its values win, such as the colour for a
   * positive or negative amount. `blockStyle` applies to the surrounding view instead.
   */
  style: StyleProp<TextStyle>;
  blockStyle?: StyleProp<ViewStyle>;
}

/** A text with an icon. Renders nothing if the text is empty. */
function Line({ icon, text, style, blockStyle }: LineProps) {
  // Must stay ahead of the check for an empty text, because React requires the same hooks in each
  // render.
  const theme = useTheme();
  return text ? (
    <View style={[theme.TELESALE_TRANSACTION_LIST_ITEM_LINE_BLOCK_STYLE, blockStyle]}>
      <Image
        source={icon}
        style={[
          theme.TELESALE_TRANSACTION_LIST_ITEM_LINE_IMAGE_STYLE,
          theme.TELESALE_TRANSACTION_LIST_ITEM_LINE_IMAGE_LIGHT_STYLE,
        ]}
      />
      <Text style={[theme.TELESALE_TRANSACTION_LIST_ITEM_LINE_TEXT_STYLE, style]}>{text}</Text>
    </View>
  ) : null;
}
