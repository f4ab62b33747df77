/*
 * Draws one contact as a pressable card and builds the label and value lines for it. The caller
 * supplies the theme prefix, the picture and the phone text, and puts the lines together with the
 * helpers below. Both the followed contacts and the pool are drawn this way, so a change here
 * affects both lists.
 */
import { Touchable } from "kit/layers/Touchable";
import type { ReactNode } from "react";
import { type StyleProp, Text, type TextStyle, View } from "react-native";
import type { Contact } from "../../../api/records/contact";
import { DateTimeHelper } from "../../../helpers/DateTimeHelper";
import type { TextTable } from "../../../languages/TextTables";
import { useTexts } from "../../../languages/useTexts";
import type { NameWith } from "../../../themes/ThemeStyles";
import { useTheme } from "../../../themes/useTheme";

interface Line {
  label: string;
  /**
   * If it is missing or empty, the label stands alone.
   */
  value?: string;
  valueStyle?: StyleProp<TextStyle>;
}

interface Props {
  /**
   * The prefix of the theme keys for the card. The name, for example, takes its style from this
   * prefix plus _NAME_TEXT_STYLE.
   */
  look: NameWith<"TEXT_LINES_VALUE_STYLE">;
  contact: Contact;
  isFirst: boolean;
  /** Shown in brackets after the name. */
  phone: string;
  /** Shown to the left of the texts. */
  picture: ReactNode;
  /**
   * Drawn in this order. The position is the React key, so labels may repeat.
   */
  lines: readonly Line[];
  /**
   * Receives the contact as it was passed in, not the phone text on the card.
   */
  onPressed: (contact: Contact) => void;
}

/** A contact in a list. */
export function ContactCard({ look, contact, isFirst, phone, picture, lines, onPressed }: Props) {
  // Also supplies the name for a contact whose fullname is empty or absent.
  const texts = useTexts();
  const theme = useTheme();
  return (
    <Touchable
      style={[theme[`${look}_BLOCK_STYLE`], isFirst && theme[`${look}_FIRST_STYLE`]]}
      onPress={() => onPressed(contact)}
    >
      {picture}
      <View style={theme[`${look}_TEXTS_BLOCK_STYLE`]}>
        <Text style={theme[`${look}_NAME_TEXT_STYLE`]}>
          {contact.fullname || texts.TELESALE_JOB_FOLLOWING_DATA_NAME_ANONYMOUS_TEXT}
          <Text style={theme[`${look}_PHONE_TEXT_STYLE`]}>{` (${phone})`}</Text>
        </Text>
        {lines.map(({ label, value, valueStyle }, position) => (
          <View key={position} style={theme[`${look}_TEXT_LINES_STYLE`]}>
            <Text style={theme[`${look}_TEXT_LINES_LABEL_STYLE`]}>{label}</Text>
            {value ? (
              <Text style={[theme[`${look}_TEXT_LINES_VALUE_STYLE`], valueStyle]}>{value}</Text>
            ) : null}
          </View>
        ))}
      </View>
    </Touchable>
  );
}

/** The lines for the contact data that the job shows in its lists. */
export const dataGridLines = (texts: TextTable, { data }: Contact, dataGrid: readonly string[]): Line[] =>
  dataGrid.map((code) => ({
    label: code,
    value: String(data?.[code] ?? "") || texts.TELESALE_JOB_FOLLOWING_DATA_CONTACT_DATAGRID_UNKNOWN_TEXT,
  }));

/**
 * timeText gives an empty string for null, undefined and 0, and the unknown text then takes its
 * place.
 */
export const lastCallLine = (texts: TextTable, { last_called }: Contact): Line => ({
  label: texts.TELESALE_JOB_FOLLOWING_DATA_CONTACT_LAST_CALL_TITLE_TEXT,
  value: timeText(last_called) || texts.TELESALE_JOB_FOLLOWING_DATA_CONTACT_LAST_CALL_UNKNWON_TEXT,
});

/** The date and time as text; an empty string if there is none. */
export const timeText = (seconds: number | null | undefined) =>
  seconds ? DateTimeHelper.toDateTimeString(new Date(seconds * 1000)) : "";
