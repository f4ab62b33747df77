import { useSnapshot } from "kit/hooks/useSnapshot";
import { Text, TextInput, View } from "react-native";
import type { Enquiry, EnquiryOption } from "../../../api/records/job";
import { AddressInput } from "../../../common/fields/AddressInput";
import { type Appointment, AppointmentInput } from "../../../common/fields/AppointmentInput";
import { Choices } from "../../../common/fields/Choices";
import { useTheme } from "../../../themes/useTheme";
import type { AddressAnswer, EnquiryAnswer, OptionValue } from "./answers";
import { useForm } from "./formContext";
import { OrderInput } from "./OrderInput";

/** One question of the script with the input of its type. `number` is its place in the step. */
export function EnquiryInput({ enquiry, number }: { enquiry: Enquiry; number: number }) {
  const theme = useTheme();
  const { result } = useForm();
  const answer = useSnapshot(result, (state) => state.enquiries[enquiry.id]);
  const title = `${number}. ${enquiry.title} ${enquiry.required ? "(*)" : ""}`;
  return (
    <View>
      <Text style={theme.TELESALE_JOB_CALL_FORM_PART_SCRIPT_STEP_ENQUIRY_TITLE_STYLE}>{title}</Text>
      <AnswerInput enquiry={enquiry} title={title} answer={answer} />
    </View>
  );
}

interface Props {
  enquiry: Enquiry;
  title: string;
  answer: EnquiryAnswer | undefined;
}

function AnswerInput({ enquiry, title, answer }: Props) {
  const theme = useTheme();
  const { result, text } = useForm();
  const onChanged = (value: EnquiryAnswer) => result.onEnquiryValueChanged(enquiry, value);
  switch (enquiry.type) {
    case "text":
      return (
        <TextInput
          {...theme.TELESALE_JOB_CALL_FORM_PART_INPUT_PROP_STYLE}
          style={theme.TELESALE_JOB_CALL_FORM_PART_SCRIPT_STEP_ENQUIRY_INPUT_STYLE}
          accessibilityLabel={title}
          autoCapitalize="none"
          value={String(answer ?? "")}
          onChangeText={onChanged}
        />
      );
    case "combobox":
      return (
        <Choices
          label={title}
          options={optionsOf(enquiry.predata)}
          isChosen={(value) => value === answer}
          onChosen={onChanged}
        />
      );
    case "checkbox":
      return (
        <Choices
          multiple
          label={title}
          options={optionsOf(enquiry.predata)}
          isChosen={(value) => Array.isArray(answer) && (answer as OptionValue[]).includes(value)}
          onChosen={onChanged}
        />
      );
    case "addressbox":
      return (
        <AddressInput
          address={(answer ?? {}) as AddressAnswer}
          texts={text.address}
          onChanged={onChanged}
          onCountryAdded={onChanged}
        />
      );
    case "appointment":
      return (
        <AppointmentInput
          appointment={(answer ?? {}) as Appointment}
          texts={text.appointment}
          onChanged={onChanged}
        />
      );
    case "order":
      return <OrderInput enquiry={enquiry} title={title} answer={answer} />;
  }
}

const optionsOf = (options: EnquiryOption[] | null | undefined) =>
  (Array.isArray(options) ? options : []).map(({ value, text }) => ({ value, title: text }));
