/*
 * Renders one custom attribute of a ticket as a numbered title with an input that suits its type.
 * The value is owned by the parent and has no fixed type, so it is converted here to what the
 * chosen input expects. Changes go straight up through `onChanged`, and the input shows them once
 * the parent passes the new value down.
 */
import { Text, View } from "react-native";
import type { TicketAttribute } from "../../../api/records/callCenter";
import { AddressInput, type AddressTexts } from "../../../common/fields/AddressInput";
import { AppointmentInput, type AppointmentTexts } from "../../../common/fields/AppointmentInput";
import { Choices } from "../../../common/fields/Choices";
import { DomainConstants } from "../../../constants/DomainConstants";
import type { TextTable } from "../../../languages/TextTables";
import { useTexts } from "../../../languages/useTexts";
import { useTheme } from "../../../themes/useTheme";
import { TicketTextInput } from "./TicketFields";
import { fieldsOf, getCheckedValues, optionsOf } from "./ticketInputs";

interface Props {
  attribute: TicketAttribute;
  /** The number before the title. Inactive attributes are counted, too, but not shown. */
  number: number;
  /**
   * Its shape depends on the type of the attribute: a text, one option, a list of options, or an
   * object with fields. It may also be undefined or null when nothing has been entered.
   */
  value: unknown;
  onChanged: (value: unknown) => void;
}

/**
 * AddressInput takes its texts as props, so the ones of the ticket form are collected here. The
 * last three are for a field chosen before the one it depends on.
 */
const getAddressTexts = (texts: TextTable): AddressTexts => ({
  province: texts.CALL_CENTER_TICKET_FORM_ATTRIBUTE_ADDRESS_FIELD_PROVINCE_TEXT,
  district: texts.CALL_CENTER_TICKET_FORM_ATTRIBUTE_ADDRESS_FIELD_DISTRICT_TEXT,
  ward: texts.CALL_CENTER_TICKET_FORM_ATTRIBUTE_ADDRESS_FIELD_WARD_TEXT,
  street: texts.CALL_CENTER_TICKET_FORM_ATTRIBUTE_ADDRESS_FIELD_ADDRESS_TEXT,
  countryFirst: texts.CALL_CENTER_TICKET_FORM_ATTRIBUTE_ADDRESS_FIELD_COUNTRY_ERROR_EMPTY_TEXT,
  provinceFirst: texts.CALL_CENTER_TICKET_FORM_ATTRIBUTE_ADDRESS_FIELD_PROVINCE_ERROR_EMPTY_TEXT,
  districtFirst: texts.CALL_CENTER_TICKET_FORM_ATTRIBUTE_ADDRESS_FIELD_DISTRICT_ERROR_EMPTY_TEXT,
});

/**
 * The same for the appointment, with separate messages for a failing date picker and time picker.
 */
const getAppointmentTexts = (texts: TextTable): AppointmentTexts => ({
  date: texts.CALL_CENTER_TICKET_FORM_ATTRIBUTE_APPOINTMENT_FIELD_DATE_TEXT,
  time: texts.CALL_CENTER_TICKET_FORM_ATTRIBUTE_APPOINTMENT_FIELD_TIME_TEXT,
  notes: texts.CALL_CENTER_TICKET_FORM_ATTRIBUTE_APPOINTMENT_FIELD_NOTES_TEXT,
  datePickerError: texts.CALL_CENTER_TICKET_FORM_ATTRIBUTE_APPOINTMENT_FIELD_DATE_ERROR_PICKER_TEXT,
  timePickerError: texts.CALL_CENTER_TICKET_FORM_ATTRIBUTE_APPOINTMENT_FIELD_TIME_ERROR_PICKER_TEXT,
});

/** A custom attribute of the ticket, with the input for its type. */
export function TicketAttributeInput({ attribute, number, value, onChanged }: Props) {
  const theme = useTheme();
  // A required attribute with number 2 and title "Colour" becomes "2. Colour (*)". The mark is for
  // display; nothing here enforces the value.
  const title = `${number}. ${attribute.title} ${attribute.required ? "(*)" : ""}`;
  return (
    <View style={theme.CALL_CENTER_TICKET_FORM_INPUT_BLOCK_STYLE}>
      <Text style={theme.CALL_CENTER_TICKET_FORM_INPUT_TITLE_SECONDARY_STYLE}>{title}</Text>
      <ValueInput attribute={attribute} title={title} value={value} onChanged={onChanged} />
    </View>
  );
}

/**
 * Chooses the input by the attribute's type. The title is passed in again as the label of the text
 * and choice inputs, while the address and the appointment get texts for their individual fields.
 */
function ValueInput({ attribute, title, value, onChanged }: Omit<Props, "number"> & { title: string }) {
  const texts = useTexts();
  const theme = useTheme();
  switch (attribute.type) {
    case DomainConstants.TICKET_ATTRIBUTE_TYPE_TEXT:
      // The fallback keeps "undefined" or "null" from appearing as text in an untouched field.
      // Other values are converted, so 5 is shown as "5".
      return <TicketTextInput label={title} value={String(value ?? "")} onChangeText={onChanged} />;
    case DomainConstants.TICKET_ATTRIBUTE_TYPE_COMBOBOX:
      // One option at most is chosen. The comparison is strict, so a stored 1 does not select an
      // option "1".
      return (
        <Choices
          look="CALL_CENTER_TICKET_FORM_INPUT_COMBOBOX"
          optionStyle={theme.CALL_CENTER_TICKET_FORM_INPUT_COMBOBOX_OPTION_LONG_STYLE}
          label={title}
          options={optionsOf(attribute)}
          isChosen={(option) => option === value}
          onChosen={onChanged}
        />
      );
    case DomainConstants.TICKET_ATTRIBUTE_TYPE_CHECKBOX: {
      // The stored value is of unknown type, and the code below needs an array of the checked
      // options.
      const selectedValues = getCheckedValues(value);
      // Pressing an option toggles it, and the whole new list is reported. With ["a", "b"]
      // checked, pressing "a" gives ["b"] and pressing "c" gives ["a", "b", "c"]. A new array is
      // made in both cases, so the parent's value is not modified. The order is that of checking,
      // not that of the options.
      return (
        <Choices
          look="CALL_CENTER_TICKET_FORM_INPUT_CHECKBOX"
          multiple
          label={title}
          options={optionsOf(attribute)}
          isChosen={(option) => selectedValues.includes(option)}
          onChosen={(option) =>
            onChanged(
              selectedValues.includes(option)
                ? selectedValues.filter((other) => other !== option)
                : [...selectedValues, option],
            )
          }
        />
      );
    }
    case DomainConstants.TICKET_ATTRIBUTE_TYPE_ADDRESSBOX:
      // fieldsOf turns the unknown value into the fields of the address, and `onChanged` receives
      // what the input reports without further conversion.
      return (
        <AddressInput
          look="CALL_CENTER_TICKET_FORM_INPUT_ADDRESS"
          address={fieldsOf(value)}
          texts={getAddressTexts(texts)}
          onChanged={onChanged}
        />
      );
    case DomainConstants.TICKET_ATTRIBUTE_TYPE_APPOINTMENT:
      // Handled like the address: one value holds the date, the time and the notes together.
      return (
        <AppointmentInput
          look="CALL_CENTER_TICKET_FORM_INPUT_APPOINTMENT"
          appointment={fieldsOf(value)}
          texts={getAppointmentTexts(texts)}
          onChanged={onChanged}
        />
      );
    default:
      // For an unknown type, the title is still shown by the parent component, but without an
      // input below it.
      return null;
  }
}
