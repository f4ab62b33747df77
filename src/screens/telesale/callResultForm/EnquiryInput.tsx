/*
 * Shows one question of a script step with the input that fits its type. The answer is read from
 * the form's shared result under the enquiry's id and handed down to the input. A change goes back
 * through `onEnquiryValueChanged`, so this code holds no copy of the answer.
 */
import { useSnapshot } from "kit/hooks/useSnapshot";
import { Text, TextInput, View } from "react-native";
import type { Enquiry, EnquiryOption } from "../../../api/records/job";
import { AddressInput } from "../../../common/fields/AddressInput";
import { type Appointment, AppointmentInput } from "../../../common/fields/AppointmentInput";
import { Choices } from "../../../common/fields/Choices";
import type { NameWith } from "../../../themes/ThemeStyles";
import { useTheme } from "../../../themes/useTheme";
import type { AddressAnswer, EnquiryAnswer, OptionValue } from "./answers";
import { useForm } from "./formContext";
import { OrderInput } from "./OrderInput";

interface Props {
  look: NameWith<"ENQUIRY_TITLE_STYLE">;
  enquiry: Enquiry;
}

/** An enquiry of the script with the input for its type. `number` is its position in the step, from 1. */
export function EnquiryInput({ look, enquiry, number }: Props & { number: number }) {
  const theme = useTheme();
  const { result } = useForm();
  // Undefined while unanswered, because `mapEnquiries` sets no key for an empty value.
  // `mapStoredResults` can also give null, for an order of nothing.
  const answer = useSnapshot(result, (state) => state.enquiries[enquiry.id]);
  // A required second question with the title Age becomes "2. Age (*)". The text also goes to
  // inputs as their label.
  const title = `${number}. ${enquiry.title} ${enquiry.required ? "(*)" : ""}`;
  return (
    <View style={theme[`${look}_ENQUIRY_BLOCK_STYLE`]}>
      <View style={theme[`${look}_ENQUIRY_CONTENT_BLOCK_STYLE`]}>
        <Text style={theme[`${look}_ENQUIRY_TITLE_STYLE`]}>{title}</Text>
        <AnswerInput look={look} enquiry={enquiry} title={title} answer={answer} />
      </View>
    </View>
  );
}

interface AnswerProps extends Props {
  title: string;
  answer: EnquiryAnswer | undefined;
}

function AnswerInput({ look, enquiry, title, answer }: AnswerProps) {
  const theme = useTheme();
  const { result, text } = useForm();
  // The inputs below share this function. It adds the enquiry, so that the result knows which
  // answer has changed.
  const onChanged = (value: EnquiryAnswer) => result.onEnquiryValueChanged(enquiry, value);
  switch (enquiry.type) {
    // The contact's data can hold a number, which the field needs as text: 0 shows as "0", and
    // just a missing answer as an empty field.
    case "text":
      return (
        <TextInput
          {...theme[`${look}_ENQUIRY_INPUT_PROP_STYLE`]}
          style={theme[`${look}_ENQUIRY_INPUT_STYLE`]}
          accessibilityLabel={title}
          autoCapitalize="none"
          value={String(answer ?? "")}
          onChangeText={onChanged}
        />
      );
    // Strict equality compares the type too: the answer "2" does not mark an option with the value
    // 2.
    case "combobox":
      return (
        <Choices
          look={`${look}_ENQUIRY_COMBOBOX`}
          label={title}
          options={optionsOf(enquiry.predata)}
          isChosen={(value) => value === answer}
          onChosen={onChanged}
        />
      );
    // An answer that is not a list, such as undefined before the first tick, leaves the boxes
    // empty.
    case "checkbox":
      return (
        <Choices
          multiple
          look={`${look}_ENQUIRY_CHECKBOX`}
          label={title}
          options={optionsOf(enquiry.predata)}
          isChosen={(value) => Array.isArray(answer) && (answer as OptionValue[]).includes(value)}
          onChosen={onChanged}
        />
      );
    // Adding a country is reported like any other change of the address. An unanswered enquiry
    // starts from an empty object.
    case "addressbox":
      return (
        <AddressInput
          look={`${look}_ENQUIRY_ADDRESS`}
          address={(answer ?? {}) as AddressAnswer}
          texts={text.address}
          onChanged={onChanged}
          onCountryAdded={onChanged}
        />
      );
    case "appointment":
      return (
        <AppointmentInput
          look={`${look}_ENQUIRY_APPOINTMENT`}
          appointment={(answer ?? {}) as Appointment}
          texts={text.appointment}
          onChanged={onChanged}
        />
      );
    // The answer is passed on without a fallback, so undefined (unanswered) and null (nothing
    // ordered) stay distinct.
    case "order":
      return <OrderInput look={`${look}_ENQUIRY`} enquiry={enquiry} title={title} answer={answer} />;
  }
}

/**
 * If `predata` is missing or not a list, the choice has no options, and `map` does not throw.
 */
const optionsOf = (options: EnquiryOption[] | null | undefined) =>
  (Array.isArray(options) ? options : []).map(({ value, text }) => ({ value, title: text }));
