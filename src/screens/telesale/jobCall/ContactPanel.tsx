import { Touchable } from "kit/layers/Touchable";
import { useKeyboardShown } from "kit/platform/input/useKeyboardShown";
import type { ReactNode } from "react";
import { Image, Text, View } from "react-native";
import type { Contact } from "../../../api/records/contact";
import type { Job, JobNumber } from "../../../api/records/job";
import { PhoneNumberHelper } from "../../../helpers/PhoneNumberHelper";
import { useTexts } from "../../../languages/useTexts";
import { isLowScreen } from "../../../themes/isLowScreen";
import { useTheme } from "../../../themes/useTheme";
import { JobExtraPay, JobPay } from "../job/JobPay";

interface Props {
  job: Job;
  contact: Contact;
  selectedNumber: JobNumber | null;
  onFaqOpenButtonPressed: () => void;
  /** The call buttons. */
  children: ReactNode;
}

/** Limits the panel's text size, so that room remains for the form. */
const textScaleLimit = { maxFontSizeMultiplier: 1.3 } as const;

/** The contact, the pay and the call buttons. The panel stays visible while the form below it scrolls. */
export function ContactPanel({ job, contact, selectedNumber, ...props }: Props) {
  const texts = useTexts();
  const theme = useTheme();
  const name = contact.fullname || texts.TELESALE_JOB_CALL_CONTACT_NAME_ANONYMOUS_TEXT;

  // Only the buttons are shown while the agent types: on small phones, the keyboard and the whole panel would leave no
  // room for the form.
  const showsContact = !useKeyboardShown();

  return (
    <View style={theme.TELESALE_JOB_CALL_INFORMATION_BLOCK_STYLE}>
      <View style={theme.TELESALE_JOB_CALL_INFORMATION_CONTENT_STYLE}>
        {showsContact ? (
          <Image source={theme.IMAGE_CONTACT_AVATAR} style={theme.TELESALE_JOB_CALL_CONTACT_AVATAR_STYLE} />
        ) : null}
        <View style={theme.TELESALE_JOB_CALL_TEXTS_BLOCK_STYLE}>
          {showsContact ? (
            <>
              <Text
                {...textScaleLimit}
                numberOfLines={3}
                style={theme.TELESALE_JOB_CALL_CONTACT_NAME_TEXT_STYLE}
              >
                {name}
              </Text>
              <Text {...textScaleLimit} style={theme.TELESALE_JOB_CALL_CONTACT_PHONE_TEXT_STYLE}>
                {`(${PhoneNumberHelper.mask(contact.phone)})`}
              </Text>
              {selectedNumber ? (
                // Two texts, so that the line breaks before the number and not inside it.
                <View style={theme.TELESALE_JOB_CALL_CALL_FROM_BLOCK_STYLE}>
                  <Text
                    {...textScaleLimit}
                    numberOfLines={1}
                    style={theme.TELESALE_JOB_CALL_CALL_FROM_TEXT_STYLE}
                  >
                    {`${texts.TELESALE_JOB_CALL_CALL_FROM_TEXT}: (${selectedNumber.telco}`}
                  </Text>
                  <Text
                    {...textScaleLimit}
                    numberOfLines={1}
                    style={theme.TELESALE_JOB_CALL_CALL_FROM_TEXT_STYLE}
                  >
                    {`| ${selectedNumber.number})`}
                  </Text>
                </View>
              ) : null}
              <JobPay
                {...textScaleLimit}
                job={job}
                look="TELESALE_JOB_CALL_CONTACT"
                promotionStyle={theme.TELESALE_JOB_CALL_CONTACT_AMOUNT_PROMOTION_STYLE}
              />
            </>
          ) : null}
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
      {showsContact && !isLowScreen() ? <JobExtraPay job={job} look="TELESALE_JOB_CALL" /> : null}
    </View>
  );
}
