import type { ReactNode } from "react";
import { Image, Text, View } from "react-native";
import type { Contact } from "../../../api/records/contact";
import type { Job, JobNumber } from "../../../api/records/job";
import { Touchable } from "../../../common/Touchable";
import { convertedBonus, payPerCall } from "../../../helpers/jobPay";
import { MoneyHelper } from "../../../helpers/MoneyHelper";
import { PhoneNumberHelper } from "../../../helpers/PhoneNumberHelper";
import { useTexts } from "../../../languages/useTexts";
import { useTheme } from "../../../themes/useTheme";

interface Props {
  job: Job;
  contact: Contact;
  selectedNumber: JobNumber | null;
  /** An agent of a partner is shown no money. */
  seesMoney: boolean;
  onFaqOpenButtonPressed: () => void;
  /** The dock. */
  children: ReactNode;
}

/** Who is called, what it earns, and the dock. It stays in view while the form below it scrolls. */
export function ContactPanel({ job, contact, selectedNumber, seesMoney, ...props }: Props) {
  const texts = useTexts();
  const theme = useTheme();
  const pay = payPerCall(job);
  const bonus = convertedBonus(job);
  const name = contact.fullname || texts.TELESALE_JOB_CALL_CONTACT_NAME_ANONYMOUS_TEXT;

  return (
    <View style={theme.TELESALE_JOB_CALL_INFORMATION_BLOCK_STYLE}>
      <View style={theme.TELESALE_JOB_CALL_INFORMATION_CONTENT_STYLE}>
        <Image source={theme.IMAGE_CONTACT_AVATAR} style={theme.TELESALE_JOB_CALL_CONTACT_AVATAR_STYLE} />
        <View style={theme.TELESALE_JOB_CALL_TEXTS_BLOCK_STYLE}>
          <Text style={theme.TELESALE_JOB_CALL_CONTACT_NAME_TEXT_STYLE}>
            {name}
            <Text style={theme.TELESALE_JOB_CALL_CONTACT_PHONE_TEXT_STYLE}>
              {` (${PhoneNumberHelper.mask(contact.phone)})`}
            </Text>
          </Text>
          {selectedNumber ? (
            <Text style={theme.TELESALE_JOB_CALL_CALL_FROM_TEXT_STYLE}>
              {`${texts.TELESALE_JOB_CALL_CALL_FROM_TEXT}: (${selectedNumber.telco} | ${selectedNumber.number})`}
            </Text>
          ) : null}
          <View style={theme.TELESALE_JOB_CALL_CONTACT_PRICE_BLOCK_STYLE}>
            {seesMoney && pay ? (
              <View
                style={[
                  theme.TELESALE_JOB_CALL_CONTACT_AMOUNT_BLOCK_STYLE,
                  Boolean(job.promotion) && theme.TELESALE_JOB_CALL_CONTACT_AMOUNT_PROMOTION_STYLE,
                ]}
              >
                <Text style={theme.TELESALE_JOB_CALL_CONTACT_AMOUNT_TEXT_STYLE}>{pay}</Text>
              </View>
            ) : null}
            <View style={theme.TELESALE_JOB_CALL_CONTACT_EXP_BLOCK_STYLE}>
              <Text style={theme.TELESALE_JOB_CALL_CONTACT_EXP_TEXT_STYLE}>
                {`+${job.exp ?? 0}${texts.TELESALE_JOB_CALL_EXP_TITLE_TEXT}`}
              </Text>
            </View>
            <Text style={theme.TELESALE_JOB_CALL_CONTACT_PER_CALL_TEXT_STYLE}>
              {`/ ${texts.TELESALE_JOB_CALL_PER_CALL_TEXT}`}
            </Text>
          </View>
          {props.children}
        </View>
        <Touchable
          accessibilityLabel={texts.SPOKEN_QUESTIONS_TEXT}
          hitSlop={12}
          style={theme.TELESALE_JOB_CALL_FAQ_BUTTON_BLOCK_STYLE}
          onPress={props.onFaqOpenButtonPressed}
        >
          <Image source={theme.IMAGE_QUESTION_MARK} style={theme.TELESALE_JOB_CALL_FAQ_BUTTON_IMAGE_STYLE} />
        </Touchable>
      </View>
      {seesMoney && bonus ? (
        <View style={theme.TELESALE_JOB_CALL_BONUS_BLOCK_STYLE}>
          <Text style={theme.TELESALE_JOB_CALL_BONUS_TEXT_STYLE}>
            {`* ${texts.TELESALE_JOB_CALL_BONUS_PART_1_TEXT} `}
            <Text style={theme.TELESALE_JOB_CALL_BONUS_MONEY_STYLE}>{MoneyHelper.toString(bonus)}</Text>
            {` ${texts.TELESALE_JOB_CALL_BONUS_PART_2_TEXT}`}
          </Text>
        </View>
      ) : null}
      {seesMoney && job.promotion ? (
        <View style={theme.TELESALE_JOB_CALL_PROMOTION_BLOCK_STYLE}>
          <Text style={theme.TELESALE_JOB_CALL_PROMOTION_TEXT_STYLE}>
            {`* ${texts.TELESALE_JOB_CALL_PROMOTION_PART_1_TEXT} ${job.promotion} ${texts.TELESALE_JOB_CALL_PROMOTION_PART_2_TEXT}`}
          </Text>
        </View>
      ) : null}
    </View>
  );
}
