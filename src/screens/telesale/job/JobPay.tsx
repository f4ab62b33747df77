/*
 * Shows what a job pays, in two parts used by both the list row and the detail screen. `look`
 * selects the texts and also starts the name of each theme style, so one component serves several
 * designs. Both parts check whether the agent may see the pay, and the amounts themselves come
 * from the helpers.
 */
import { type StyleProp, Text, View, type ViewStyle } from "react-native";
import type { ListedJob } from "../../../api/records/job";
import { convertedBonus, payPerCall } from "../../../helpers/jobPay";
import { MoneyHelper } from "../../../helpers/MoneyHelper";
import { useTexts } from "../../../languages/useTexts";
import { useAuthenticatedData } from "../../../store/hooks";
import { useTheme } from "../../../themes/useTheme";
import { extraPayTexts, payTexts } from "./payTexts";

/** Whether the agent may see the pay. A partner's agents may not. */
const useCanSeePay = () => !useAuthenticatedData()?.user.partner_id;

interface PayProps {
  job: Pick<ListedJob, "price" | "commission" | "promotion" | "exp">;
  /**
   * A new look needs its own texts and a full set of theme styles: `TELESALE_JOB_DETAIL` leads to
   * `TELESALE_JOB_DETAIL_AMOUNT_TEXT_STYLE` and so on.
   */
  look: keyof ReturnType<typeof payTexts>;
  /** Added to the style of the amount during a promotion. */
  promotionStyle: StyleProp<ViewStyle>;
  /**
   * Limits how far the system's font size setting can enlarge these texts.
   */
  maxFontSizeMultiplier?: number;
}

/** The money and the experience points for one call of a job. */
export function JobPay({ job, look, promotionStyle, maxFontSizeMultiplier = 2 }: PayProps) {
  const text = payTexts(useTexts())[look];
  const theme = useTheme();
  // Hides only the amount. A partner's agent still sees the points, as in "+5exp/ Call".
  const canSeePay = useCanSeePay();
  const size = { maxFontSizeMultiplier };

  return (
    <View style={theme[`${look}_PRICE_BLOCK_STYLE`]}>
      {canSeePay ? (
        <View style={[theme[`${look}_AMOUNT_BLOCK_STYLE`], Boolean(job.promotion) && promotionStyle]}>
          <Text {...size} style={theme[`${look}_AMOUNT_TEXT_STYLE`]}>
            {payPerCall(job)}
          </Text>
        </View>
      ) : null}
      <View style={theme[`${look}_EXP_BLOCK_STYLE`]}>
        <Text {...size} style={theme[`${look}_EXP_TEXT_STYLE`]}>{`+${job.exp ?? 0}${text.exp}`}</Text>
      </View>
      <Text {...size} style={theme[`${look}_PER_CALL_TEXT_STYLE`]}>{`/ ${text.perCall}`}</Text>
    </View>
  );
}

interface ExtraPayProps {
  job: Pick<ListedJob, "promotion" | "settings" | "converted_bonus">;
  look: keyof ReturnType<typeof extraPayTexts>;
}

/** A job's bonus for converted calls and its current promotion. */
export function JobExtraPay({ job, look }: ExtraPayProps) {
  const text = extraPayTexts(useTexts())[look];
  const theme = useTheme();
  const bonus = convertedBonus(job);
  // Hides both the bonus and the promotion. The return comes after the last hook, so the hooks run
  // in the same order on each render. Below, a bonus or promotion of 0 leaves out its line; the
  // conditions end in `null` because a bare 0 outside a `Text` is an error in React Native.
  if (!useCanSeePay()) return null;
  return (
    <>
      {bonus ? (
        <View style={theme[`${look}_BONUS_BLOCK_STYLE`]}>
          <Text style={theme[`${look}_BONUS_TEXT_STYLE`]}>
            {`* ${text.bonusStart} `}
            <Text style={theme[`${look}_BONUS_MONEY_STYLE`]}>{MoneyHelper.toString(bonus)}</Text>
            {` ${text.bonusEnd}`}
          </Text>
        </View>
      ) : null}
      {job.promotion ? (
        <View style={theme[`${look}_PROMOTION_BLOCK_STYLE`]}>
          <Text style={theme[`${look}_PROMOTION_TEXT_STYLE`]}>
            {`* ${text.promotionStart} ${job.promotion} ${text.promotionEnd}`}
          </Text>
        </View>
      ) : null}
    </>
  );
}
