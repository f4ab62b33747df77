/*
 * Renders the first form step, where text fields report each keystroke and the city and birthday
 * are chosen in pickers. All values come from the data passed in and all changes go back through
 * onFieldDataChanged, so nothing is stored or validated here. The picker handlers wait for an
 * answer and change the field only if there is one.
 */
import { Touchable } from "kit/layers/Touchable";
import { Keyboard, Text, View } from "react-native";
import { Config } from "../../../../Config";
import { usePickers } from "../../../../common/hooks/usePickers";
import { DomainConstants } from "../../../../constants/DomainConstants";
import { DateTimeHelper } from "../../../../helpers/DateTimeHelper";
import { useTexts } from "../../../../languages/useTexts";
import { useTheme } from "../../../../themes/useTheme";
import type { StepProps } from "../kycApplication";
import { ChoiceField, TextField } from "./fields";
import { PortraitButton } from "./PortraitButton";
import { StepFrame } from "./StepFrame";

/**
 * The short names keep the JSX readable. The country is the fixed one whose provinces are offered
 * as cities.
 */
const {
  USER_KYC_GENDER_MALE: male,
  USER_KYC_GENDER_FEMALE: female,
  JOB_SCRIPT_STEP_ENQUIRY_TYPE_ADDRESSBOX_VALUE_DEFAULT_COUNTRY: country,
} = DomainConstants;

/**
 * Moves today's date back by whole years in local time and keeps the time of day. A day that the
 * target year lacks rolls over: 18 years before 29 February 2024 gives 1 March 2006.
 */
function yearsAgo(years: number): Date {
  const date = new Date();
  date.setFullYear(date.getFullYear() - years);
  return date;
}

export function ApplicationFormBasicInformationStep({ data, onFieldDataChanged }: StepProps) {
  const texts = useTexts();
  const theme = useTheme();
  const { pickAddress, pickDate } = usePickers();

  const onCityPressed = async () => {
    // If the keyboard stayed open, it would still type into the focused field, which the list of cities covers.
    Keyboard.dismiss();
    // Only the province is asked for, within the preset country. The current city is passed along
    // so that the list can mark it.
    const address = await pickAddress({
      selectField: "province",
      preData: { country },
      selectedValue: data.city,
    });
    // Without a chosen address the previous city stays. Only the province name is kept from the
    // answer.
    if (address) onFieldDataChanged("city", address.province);
  };

  const onBirthdayPressed = async () => {
    Keyboard.dismiss();
    // The limits are crosswise: the highest age gives the earliest date and the lowest age the
    // latest. With ages from 18 to 50, a day in 2024 allows birthdays from that day in 1974 to
    // that day in 2006.
    const date = await pickDate({
      initialDate: data.birthday,
      minimumDate: yearsAgo(Config.USER_KYC.MAX_AGE),
      maximumDate: yearsAgo(Config.USER_KYC.MIN_AGE),
      errorText: texts.APPLICATION_FORM_DATE_PICKER_OPEN_ERROR_TEXT,
    });
    // The form stores the birthday as text, so the picked Date is converted: 3 February 1999
    // becomes "1999-02-03". The same text is handed to the picker as its initial date next time.
    if (date) onFieldDataChanged("birthday", DateTimeHelper.toDateString(date));
  };

  return (
    <StepFrame
      style={theme.APPLICATION_FORM_STEP_BASIC_INFORMATION_BLOCK_STYLE}
      title={texts.APPLICATION_FORM_BASIC_INFORMATION_TOP_TITLE_TEXT}
      top={<PortraitButton data={data} onFieldDataChanged={onFieldDataChanged} />}
    >
      <GenderSwitch
        gender={data.gender}
        onPress={() => onFieldDataChanged("gender", data.gender === male ? female : male)}
      />
      <TextField
        title={texts.APPLICATION_FORM_REFERRER_TITLE_TEXT}
        value={data.referrer}
        onChangeText={(text) => onFieldDataChanged("referrer", text)}
      />
      <Text style={theme.APPLICATION_FORM_STEP_INPUT_HINT_STYLE}>
        ({texts.APPLICATION_FORM_REFERRER_HINT_TEXT})
      </Text>
      <TextField
        title={texts.APPLICATION_FORM_FACEBOOK_TITLE_TEXT}
        value={data.facebook}
        onChangeText={(text) => onFieldDataChanged("facebook", text)}
      />
      <TextField
        title={texts.APPLICATION_FORM_FULLNAME_TITLE_TEXT}
        value={data.fullname}
        onChangeText={(text) => onFieldDataChanged("fullname", text)}
      />
      <ChoiceField title={texts.APPLICATION_FORM_CITY_TITLE_TEXT} value={data.city} onPress={onCityPressed} />
      <TextField
        title={texts.APPLICATION_FORM_IDENTITY_NUMBER_TITLE_TEXT}
        value={data.identityNumber}
        onChangeText={(text) => onFieldDataChanged("identityNumber", text)}
      />
      <ChoiceField
        title={texts.APPLICATION_FORM_BIRTHDAY_TITLE_TEXT}
        value={data.birthday}
        onPress={onBirthdayPressed}
      />
      <TextField
        title={texts.APPLICATION_FORM_EMAIL_TITLE_TEXT}
        value={data.email}
        onChangeText={(text) => onFieldDataChanged("email", text)}
      />
    </StepFrame>
  );
}

/** A switch with two genders. A press anywhere on it selects the other one. */
function GenderSwitch({ gender, onPress }: { gender: number; onPress: () => void }) {
  // To a screen reader this is one switch called by the female title: on means female and off
  // means male. Sighted users see both titles with the selected one highlighted. The component
  // only shows the gender it is given, and the parent works out the other one on a press.
  const texts = useTexts();
  const theme = useTheme();
  // The order here is the order on screen.
  const options = [
    { value: male, title: texts.APPLICATION_FORM_GENDER_MALE_TITLE_TEXT },
    { value: female, title: texts.APPLICATION_FORM_GENDER_FEMALE_TITLE_TEXT },
  ];
  return (
    <View style={theme.APPLICATION_FORM_STEP_SWITCH_BLOCK_BOUND_STYLE}>
      <Touchable
        accessibilityRole="switch"
        accessibilityLabel={texts.APPLICATION_FORM_GENDER_FEMALE_TITLE_TEXT}
        accessibilityState={{ checked: gender === female }}
        style={theme.APPLICATION_FORM_STEP_SWITCH_BLOCK_STYLE}
        onPress={onPress}
      >
        {options.map(({ value, title }) => (
          <View
            key={value}
            style={[
              theme.APPLICATION_FORM_STEP_SWITCH_OPTIONS_BLOCK_STYLE,
              value === gender && theme.APPLICATION_FORM_STEP_SWITCH_OPTIONS_BLOCK_ACTIVE_STYLE,
            ]}
          >
            <Text
              style={[
                theme.APPLICATION_FORM_STEP_SWITCH_OPTIONS_TEXT_STYLE,
                value === gender && theme.APPLICATION_FORM_STEP_SWITCH_OPTIONS_TEXT_ACTIVE_STYLE,
              ]}
            >
              {title}
            </Text>
          </View>
        ))}
      </Touchable>
    </View>
  );
}
