import { Touchable } from "kit/layers/Touchable";
import type { ReactNode } from "react";
import { type StyleProp, Text, type TextStyle, View } from "react-native";
import type { Contact } from "../../../api/records/contact";
import { DateTimeHelper } from "../../../helpers/DateTimeHelper";
import { useTexts } from "../../../languages/useTexts";
import { useTheme } from "../../../themes/useTheme";

interface CardProps {
  contact: Contact;
  /** What stands in brackets after the name. */
  phone: string;
  /** Left of the texts. */
  picture: ReactNode;
  onPressed: (contact: Contact) => void;
  children: ReactNode;
}

/** One contact of a list. */
export function ContactCard({ contact, phone, picture, onPressed, children }: CardProps) {
  const texts = useTexts();
  const theme = useTheme();
  return (
    <Touchable
      style={theme.TELESALE_JOB_FOLLOWING_DATA_FOLLOWING_CONTACT_ITEM_BLOCK_STYLE}
      onPress={() => onPressed(contact)}
    >
      {picture}
      <View style={theme.TELESALE_JOB_FOLLOWING_DATA_FOLLOWING_CONTACT_ITEM_TEXTS_BLOCK_STYLE}>
        <Text style={theme.TELESALE_JOB_FOLLOWING_DATA_FOLLOWING_CONTACT_ITEM_NAME_TEXT_STYLE}>
          {contact.fullname || texts.TELESALE_JOB_FOLLOWING_DATA_NAME_ANONYMOUS_TEXT}
          <Text style={theme.TELESALE_JOB_FOLLOWING_DATA_FOLLOWING_CONTACT_ITEM_PHONE_TEXT_STYLE}>
            {` (${phone})`}
          </Text>
        </Text>
        {children}
      </View>
    </Touchable>
  );
}

interface LineProps {
  label: string;
  value?: string;
  valueStyle?: StyleProp<TextStyle>;
}

export function ContactLine({ label, value, valueStyle }: LineProps) {
  const theme = useTheme();
  return (
    <View style={theme.TELESALE_JOB_FOLLOWING_DATA_FOLLOWING_CONTACT_ITEM_TEXT_LINES_STYLE}>
      <Text style={theme.TELESALE_JOB_FOLLOWING_DATA_FOLLOWING_CONTACT_ITEM_TEXT_LINES_LABEL_STYLE}>
        {label}
      </Text>
      {value ? (
        <Text
          style={[
            theme.TELESALE_JOB_FOLLOWING_DATA_FOLLOWING_CONTACT_ITEM_TEXT_LINES_VALUE_STYLE,
            valueStyle,
          ]}
        >
          {value}
        </Text>
      ) : null}
    </View>
  );
}

/** What the job wants to be seen of its contacts' data. */
export function DataGridLines({ contact, dataGrid }: { contact: Contact; dataGrid: readonly string[] }) {
  const texts = useTexts();
  return dataGrid.map((code) => (
    <ContactLine
      key={code}
      label={code}
      value={
        String(contact.data?.[code] ?? "") || texts.TELESALE_JOB_FOLLOWING_DATA_CONTACT_DATAGRID_UNKNOWN_TEXT
      }
    />
  ));
}

export function LastCallLine({ contact }: { contact: Contact }) {
  const texts = useTexts();
  return (
    <ContactLine
      label={texts.TELESALE_JOB_FOLLOWING_DATA_CONTACT_LAST_CALL_TITLE_TEXT}
      value={
        timeText(contact.last_called) || texts.TELESALE_JOB_FOLLOWING_DATA_CONTACT_LAST_CALL_UNKNWON_TEXT
      }
    />
  );
}

/** Empty without a time. */
export const timeText = (seconds: number | null | undefined) =>
  seconds ? DateTimeHelper.toDateTimeString(new Date(seconds * 1000)) : "";
