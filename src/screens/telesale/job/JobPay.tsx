import { type StyleProp, Text, View, type ViewStyle } from "react-native";
import type { ListedJob } from "../../../api/records/job";
import { convertedBonus, payPerCall } from "../../../helpers/jobPay";
import { MoneyHelper } from "../../../helpers/MoneyHelper";
import { useTexts } from "../../../languages/useTexts";
import { useAuthenticatedData } from "../../../store/hooks";
import { useTheme } from "../../../themes/useTheme";
import { type PayView, payTexts } from "./payTexts";

interface Props {
  job: Pick<ListedJob, "price" | "commission" | "promotion" | "exp" | "settings" | "converted_bonus">;
  /** Whose texts are shown. */
  view: PayView;
}

/** An agent of a partner is shown no money. */
const useSeesMoney = () => !useAuthenticatedData()?.user.partner_id;

/** What one call for a job earns. */
export function JobPay({ job, view, style }: Props & { style?: StyleProp<ViewStyle> }) {
  const text = payTexts(useTexts())[view];
  const theme = useTheme();
  const seesMoney = useSeesMoney();

  return (
    <View style={[theme.TELESALE_JOB_LIST_ITEM_PRICE_BLOCK_STYLE, style]}>
      {seesMoney ? (
        <View
          style={[
            theme.TELESALE_JOB_LIST_ITEM_AMOUNT_BLOCK_STYLE,
            Boolean(job.promotion) && theme.TELESALE_JOB_LIST_ITEM_AMOUNT_PROMOTON_STYLE,
          ]}
        >
          <Text style={theme.TELESALE_JOB_LIST_ITEM_AMOUNT_TEXT_STYLE}>{payPerCall(job)}</Text>
        </View>
      ) : null}
      <View style={theme.TELESALE_JOB_LIST_ITEM_EXP_BLOCK_STYLE}>
        <Text style={theme.TELESALE_JOB_LIST_ITEM_EXP_TEXT_STYLE}>{`+${job.exp ?? 0}${text.exp}`}</Text>
      </View>
      <Text style={theme.TELESALE_JOB_LIST_ITEM_PER_CALL_TEXT_STYLE}>{`/ ${text.perCall}`}</Text>
    </View>
  );
}

/** What a job pays on top: for a converted call, and while a promotion runs. */
export function JobExtraPay({ job, view }: Props) {
  const text = payTexts(useTexts())[view];
  const theme = useTheme();
  const bonus = convertedBonus(job);
  if (!useSeesMoney()) return null;
  return (
    <>
      {bonus ? (
        <Text style={theme.TELESALE_JOB_LIST_ITEM_BONUS_TEXT_STYLE}>
          {`* ${text.bonusStart} `}
          <Text style={theme.TELESALE_JOB_LIST_ITEM_BONUS_MONEY_STYLE}>{MoneyHelper.toString(bonus)}</Text>
          {` ${text.bonusEnd}`}
        </Text>
      ) : null}
      {job.promotion ? (
        <Text style={theme.TELESALE_JOB_LIST_ITEM_PROMOTION_TEXT_STYLE}>
          {`* ${text.promotionStart} ${job.promotion} ${text.promotionEnd}`}
        </Text>
      ) : null}
    </>
  );
}
