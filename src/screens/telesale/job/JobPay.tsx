import { type StyleProp, Text, View, type ViewStyle } from "react-native";
import type { ListedJob } from "../../../api/records/job";
import { convertedBonus, payPerCall } from "../../../helpers/jobPay";
import { MoneyHelper } from "../../../helpers/MoneyHelper";
import { useTexts } from "../../../languages/useTexts";
import { useAuthenticatedData } from "../../../store/hooks";
import { useTheme } from "../../../themes/useTheme";

interface Props {
  job: Pick<ListedJob, "price" | "commission" | "promotion" | "exp" | "settings" | "converted_bonus">;
  /** Whose texts are shown. */
  view: "JOB_LIST_ITEM" | "JOB_DETAIL" | "JOB_CALL";
}

/** An agent of a partner is shown no money. */
const useSeesMoney = () => !useAuthenticatedData()?.user.partner_id;

/** What one call for a job earns. */
export function JobPay({ job, view, style }: Props & { style?: StyleProp<ViewStyle> }) {
  const texts = useTexts();
  const theme = useTheme();
  const seesMoney = useSeesMoney();
  const exp =
    view === "JOB_CALL" ? texts.TELESALE_JOB_CALL_EXP_TITLE_TEXT : texts[`TELESALE_${view}_EXP_TEXT`];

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
        <Text style={theme.TELESALE_JOB_LIST_ITEM_EXP_TEXT_STYLE}>{`+${job.exp ?? 0}${exp}`}</Text>
      </View>
      <Text style={theme.TELESALE_JOB_LIST_ITEM_PER_CALL_TEXT_STYLE}>
        {`/ ${texts[`TELESALE_${view}_PER_CALL_TEXT`]}`}
      </Text>
    </View>
  );
}

/** What a job pays on top: for a converted call, and while a promotion runs. */
export function JobExtraPay({ job, view }: Props) {
  const texts = useTexts();
  const theme = useTheme();
  const bonus = convertedBonus(job);
  if (!useSeesMoney()) return null;
  return (
    <>
      {bonus ? (
        <Text style={theme.TELESALE_JOB_LIST_ITEM_BONUS_TEXT_STYLE}>
          {`* ${texts[`TELESALE_${view}_BONUS_PART_1_TEXT`]} `}
          <Text style={theme.TELESALE_JOB_LIST_ITEM_BONUS_MONEY_STYLE}>{MoneyHelper.toString(bonus)}</Text>
          {` ${texts[`TELESALE_${view}_BONUS_PART_2_TEXT`]}`}
        </Text>
      ) : null}
      {job.promotion ? (
        <Text style={theme.TELESALE_JOB_LIST_ITEM_PROMOTION_TEXT_STYLE}>
          {`* ${texts[`TELESALE_${view}_PROMOTION_PART_1_TEXT`]} ${job.promotion} ${texts[`TELESALE_${view}_PROMOTION_PART_2_TEXT`]}`}
        </Text>
      ) : null}
    </>
  );
}
