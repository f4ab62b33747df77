import { Text, View } from "react-native";
import type { AddressLevel } from "../../../api/records/application";
import type { TicketAttribute } from "../../../api/records/callCenter";
import { useAlerts } from "../../../common/hooks/useAlerts";
import { usePickers } from "../../../common/hooks/usePickers";
import { DomainConstants } from "../../../constants/DomainConstants";
import { DateTimeHelper } from "../../../helpers/DateTimeHelper";
import { useTexts } from "../../../languages/useTexts";
import { useTheme } from "../../../themes/useTheme";
import { PickerRow, TextRow } from "../../telesale/callResultForm/InputRow";
import { TicketChoices, TicketTextInput } from "./TicketFields";
import { fieldsOf, optionsOf, ticked } from "./ticketInputs";

interface Props {
  attribute: TicketAttribute;
  /** Its place among all attributes, also those that do not show. */
  number: number;
  value: unknown;
  onChanged: (value: unknown) => void;
}

/** Something that the company wants to know, with the input of its type. */
export function TicketAttributeInput({ attribute, number, value, onChanged }: Props) {
  const theme = useTheme();
  const title = `${number}. ${attribute.title} ${attribute.required ? "(*)" : ""}`;
  return (
    <View>
      <Text style={theme.CALL_CENTER_TICKET_FORM_INPUT_TITLE_SECONDARY_STYLE}>{title}</Text>
      <ValueInput attribute={attribute} title={title} value={value} onChanged={onChanged} />
    </View>
  );
}

function ValueInput({ attribute, title, value, onChanged }: Omit<Props, "number"> & { title: string }) {
  switch (attribute.type) {
    case DomainConstants.TICKET_ATTRIBUTE_TYPE_TEXT:
      return <TicketTextInput label={title} value={String(value ?? "")} onChangeText={onChanged} />;
    case DomainConstants.TICKET_ATTRIBUTE_TYPE_COMBOBOX:
      return (
        <TicketChoices
          long
          label={title}
          options={optionsOf(attribute)}
          isChosen={(option) => option === value}
          onChosen={onChanged}
        />
      );
    case DomainConstants.TICKET_ATTRIBUTE_TYPE_CHECKBOX: {
      const chosen = ticked(value);
      return (
        <TicketChoices
          long
          multiple
          label={title}
          options={optionsOf(attribute)}
          isChosen={(option) => chosen.includes(option)}
          onChosen={(option) =>
            onChanged(
              chosen.includes(option) ? chosen.filter((other) => other !== option) : [...chosen, option],
            )
          }
        />
      );
    }
    case DomainConstants.TICKET_ATTRIBUTE_TYPE_ADDRESSBOX:
      return <AddressInput address={fieldsOf(value)} onChanged={onChanged} />;
    case DomainConstants.TICKET_ATTRIBUTE_TYPE_APPOINTMENT:
      return <AppointmentInput appointment={fieldsOf(value)} onChanged={onChanged} />;
    default:
      return null;
  }
}

interface AddressInputProps {
  address: Partial<Record<AddressLevel | "address", string>>;
  onChanged: (address: object) => void;
}

function AddressInput({ address, onChanged }: AddressInputProps) {
  const texts = useTexts();
  const { showError } = useAlerts();
  const { pickAddress } = usePickers();

  // Nobody picks the country: an address that came without one is in this one.
  const country = address.country || DomainConstants.TICKET_ATTRIBUTE_TYPE_ADDRESSBOX_VALUE_DEFAULT_COUNTRY;
  const levels = [
    {
      field: "province",
      label: texts.CALL_CENTER_TICKET_FORM_ATTRIBUTE_ADDRESS_FIELD_PROVINCE_TEXT,
      parent: country,
      parentMissing: texts.CALL_CENTER_TICKET_FORM_ATTRIBUTE_ADDRESS_FIELD_COUNTRY_ERROR_EMPTY_TEXT,
    },
    {
      field: "district",
      label: texts.CALL_CENTER_TICKET_FORM_ATTRIBUTE_ADDRESS_FIELD_DISTRICT_TEXT,
      parent: address.province,
      parentMissing: texts.CALL_CENTER_TICKET_FORM_ATTRIBUTE_ADDRESS_FIELD_PROVINCE_ERROR_EMPTY_TEXT,
    },
    {
      field: "ward",
      label: texts.CALL_CENTER_TICKET_FORM_ATTRIBUTE_ADDRESS_FIELD_WARD_TEXT,
      parent: address.district,
      parentMissing: texts.CALL_CENTER_TICKET_FORM_ATTRIBUTE_ADDRESS_FIELD_DISTRICT_ERROR_EMPTY_TEXT,
    },
  ] as const;

  const onAttributeAddressBoxPressed = async ({ field, parent, parentMissing }: (typeof levels)[number]) => {
    if (!parent) {
      showError(parentMissing);
      return;
    }
    const preData = { ...address, country };
    const picked = await pickAddress({ selectField: field, preData, selectedValue: address[field] });
    if (picked) onChanged(picked);
  };

  return (
    <View>
      {levels.map((level) => (
        <PickerRow
          key={level.field}
          label={level.label}
          value={address[level.field]}
          onPress={() => onAttributeAddressBoxPressed(level)}
        />
      ))}
      <TextRow
        label={texts.CALL_CENTER_TICKET_FORM_ATTRIBUTE_ADDRESS_FIELD_ADDRESS_TEXT}
        value={address.address}
        onChangeText={(street) => onChanged({ ...address, address: street })}
      />
    </View>
  );
}

interface AppointmentInputProps {
  appointment: { date?: string; time?: string; notes?: string };
  onChanged: (appointment: object) => void;
}

function AppointmentInput({ appointment, onChanged }: AppointmentInputProps) {
  const texts = useTexts();
  const { pickDate, pickTime } = usePickers();

  const onDatePressed = async () => {
    const date = await pickDate({
      initialDate: appointment.date,
      errorText: texts.CALL_CENTER_TICKET_FORM_ATTRIBUTE_APPOINTMENT_FIELD_DATE_ERROR_PICKER_TEXT,
    });
    if (date) onChanged({ ...appointment, date: DateTimeHelper.toDateString(date) });
  };
  const onTimePressed = async () => {
    const time = await pickTime({
      initialTime: appointment.time,
      errorText: texts.CALL_CENTER_TICKET_FORM_ATTRIBUTE_APPOINTMENT_FIELD_TIME_ERROR_PICKER_TEXT,
    });
    if (time) onChanged({ ...appointment, time: DateTimeHelper.toTimeString(time) });
  };

  return (
    <View>
      <PickerRow
        label={texts.CALL_CENTER_TICKET_FORM_ATTRIBUTE_APPOINTMENT_FIELD_DATE_TEXT}
        value={appointment.date}
        onPress={onDatePressed}
      />
      <PickerRow
        label={texts.CALL_CENTER_TICKET_FORM_ATTRIBUTE_APPOINTMENT_FIELD_TIME_TEXT}
        value={appointment.time}
        onPress={onTimePressed}
      />
      <TextRow
        multiline
        label={texts.CALL_CENTER_TICKET_FORM_ATTRIBUTE_APPOINTMENT_FIELD_NOTES_TEXT}
        value={appointment.notes}
        onChangeText={(notes) => onChanged({ ...appointment, notes })}
      />
    </View>
  );
}
