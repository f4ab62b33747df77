import { Image, Text, View } from "react-native";
import type { ListedJob } from "../../../api/records/job";
import { Touchable } from "../../../common/Touchable";
import { convertedBonus, payPerCall } from "../../../helpers/jobPay";
import { MoneyHelper } from "../../../helpers/MoneyHelper";
import { useTexts } from "../../../languages/useTexts";
import { useAuthenticatedData } from "../../../store/hooks";
import { useTheme } from "../../../themes/useTheme";

interface Props {
  job: ListedJob;
  onPressed: (job: ListedJob) => void;
  onMenuButtonPressed: (job: ListedJob) => void;
}

/** One job of a list. An agent of a partner is shown no money. */
export function JobListItem({ job, onPressed, onMenuButtonPressed }: Props) {
  const texts = useTexts();
  const theme = useTheme();
  const seesMoney = !useAuthenticatedData()?.user.partner_id;
  const pay = payPerCall(job);
  const bonus = convertedBonus(job);

  // The menu button lies over the row instead of in it: a button inside a button cannot be reached by keyboard.
  return (
    <View>
      <Touchable
        style={[
          theme.TELESALE_JOB_LIST_ITEM_BLOCK_STYLE,
          !job.status && theme.TELESALE_JOB_LIST_ITEM_DISABLE_STYLE,
        ]}
        onPress={() => onPressed(job)}
      >
        <View style={theme.TELESALE_JOB_LIST_ITEM_CONTENT_STYLE}>
          {job.company_logo ? (
            <Image
              source={{ uri: job.company_logo }}
              resizeMode="contain"
              style={theme.TELESALE_JOB_LIST_ITEM_IMAGE_BLOCK_STYLE}
            />
          ) : (
            <View style={theme.TELESALE_JOB_LIST_ITEM_IMAGE_BLOCK_STYLE} />
          )}
          <View style={theme.TELESALE_JOB_LIST_ITEM_TEXT_BLOCK_STYLE}>
            <Text style={theme.TELESALE_JOB_LIST_ITEM_TITLE_TEXT_STYLE}>{job.title}</Text>
            <View style={theme.TELESALE_JOB_LIST_ITEM_PRICE_BLOCK_STYLE}>
              {seesMoney && pay ? (
                <View
                  style={[
                    theme.TELESALE_JOB_LIST_ITEM_AMOUNT_BLOCK_STYLE,
                    Boolean(job.promotion) && theme.TELESALE_JOB_LIST_ITEM_AMOUNT_PROMOTON_STYLE,
                  ]}
                >
                  <Text style={theme.TELESALE_JOB_LIST_ITEM_AMOUNT_TEXT_STYLE}>{pay}</Text>
                </View>
              ) : null}
              <View style={theme.TELESALE_JOB_LIST_ITEM_EXP_BLOCK_STYLE}>
                <Text style={theme.TELESALE_JOB_LIST_ITEM_EXP_TEXT_STYLE}>
                  {`+${job.exp ?? 0}${texts.TELESALE_JOB_LIST_ITEM_EXP_TEXT}`}
                </Text>
              </View>
              <Text style={theme.TELESALE_JOB_LIST_ITEM_PER_CALL_TEXT_STYLE}>
                {`/ ${texts.TELESALE_JOB_LIST_ITEM_PER_CALL_TEXT}`}
              </Text>
            </View>
          </View>
        </View>
        {seesMoney && bonus ? (
          <Text style={theme.TELESALE_JOB_LIST_ITEM_BONUS_TEXT_STYLE}>
            {`* ${texts.TELESALE_JOB_LIST_ITEM_BONUS_PART_1_TEXT} `}
            <Text style={theme.TELESALE_JOB_LIST_ITEM_BONUS_MONEY_STYLE}>{MoneyHelper.toString(bonus)}</Text>
            {` ${texts.TELESALE_JOB_LIST_ITEM_BONUS_PART_2_TEXT}`}
          </Text>
        ) : null}
        {seesMoney && job.promotion ? (
          <Text style={theme.TELESALE_JOB_LIST_ITEM_PROMOTION_TEXT_STYLE}>
            {`* ${texts.TELESALE_JOB_LIST_ITEM_PROMOTION_PART_1_TEXT} ${job.promotion} ${texts.TELESALE_JOB_LIST_ITEM_PROMOTION_PART_2_TEXT}`}
          </Text>
        ) : null}
      </Touchable>
      <Touchable
        accessibilityLabel={`${texts.TELESALE_TABS_TITLE_MORE_TEXT}: ${job.title}`}
        hitSlop={4}
        style={theme.TELESALE_JOB_LIST_ITEM_MENU_BUTTON_BLOCK_STYLE}
        onPress={() => onMenuButtonPressed(job)}
      >
        <Image source={theme.IMAGE_MORE} style={theme.TELESALE_JOB_LIST_ITEM_MENU_BUTTON_IMAGE_STYLE} />
      </Touchable>
    </View>
  );
}
