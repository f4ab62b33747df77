/*
 * Renders the form for the ticket of a call. `useTicketForm` holds the inputs, loads the
 * definitions of the custom attributes and handles refresh and submit, while the component only
 * maps that state to fields. A change in a field goes to `onInputValueChanged` as an object with
 * just the changed key, and the new value comes back through `inputs`. The fixed fields come
 * first, then the custom attributes as the company has defined them, and the submit button last.
 */
import { Touchable } from "kit/layers/Touchable";
import { KeyboardScrollView } from "kit/platform/input/KeyboardScrollView";
import { RefreshControl } from "kit/platform/input/RefreshControl";
import { Text, View } from "react-native";
import { MiddleBlock } from "../../../common/MiddleBlock";
import { useTexts } from "../../../languages/useTexts";
import { useTheme } from "../../../themes/useTheme";
import { TicketAttributeInput } from "./TicketAttributeInput";
import { TicketChoices, TicketField, TicketTextInput, UserField } from "./TicketFields";
import {
  type ChoiceTexts,
  internalNotesOptions,
  priorityOptions,
  statusOptions,
  typeOptions,
} from "./ticketChoices";
import { type TicketCall, type TicketFormEvents, useTicketForm } from "./useTicketForm";

/**
 * The state of a call's ticket. "refused" means that the server has rejected it. In the states "filed" and "refused",
 * the agent can go on to the next call.
 */
export type TicketState = "open" | "filed" | "refused";

/**
 * The inherited events are not used by the component itself, they are handed to `useTicketForm` as
 * one object.
 */
interface Props extends TicketFormEvents {
  /**
   * If false, nothing is drawn, but the inputs are kept as long as the component stays mounted.
   */
  show: boolean;
  call: TicketCall;
  /** The ticket can be submitted only after the call was connected. */
  callConnected: boolean;
}

/** The ticket of a call. The first submit creates it, later ones update it. */
export function TicketForm({ show, call, callConnected, ...events }: Props) {
  const texts = useTexts();
  const theme = useTheme();
  // `title` is the text to display. It is separate from `inputs.title`, which is null until the
  // agent has typed one.
  const { title, inputs, definitions, onInputValueChanged, onRefresh, onSubmitButtonPressed } = useTicketForm(
    call,
    events,
  );

  // This has to stay below the hooks: React needs the same hooks in each render, and the hidden
  // form keeps its state through them.
  if (!show) return null;
  // Loading replaces the whole form, whereas a failure only adds a block with a retry button
  // between the fields. The agent can therefore fill in the fixed fields even without the
  // definitions.
  if (definitions.loading) return <MiddleBlock text={texts.LOADING_TEXT} />;

  // The choices contain keys of texts, which are resolved here on each render with the texts of
  // the current language.
  const toOptions = (choices: ChoiceTexts) =>
    choices.map(({ value, text }) => ({ value, title: texts[text] }));
  // An input that is still null equals no option, so nothing appears chosen at first. The
  // comparison is strict because 0 is a valid value: null does not match it, but a chosen 0 does.
  // The mark for required fields is added only to the visible heading.
  const renderChoiceField = (key: "type" | "priority" | "status", label: string, choices: ChoiceTexts) => (
    <TicketField label={`${label} (*)`}>
      <TicketChoices
        label={label}
        options={toOptions(choices)}
        isChosen={(value) => value === inputs[key]}
        onChosen={(value) => onInputValueChanged({ [key]: value })}
      />
    </TicketField>
  );

  // Attributes are numbered by their position among all definitions, before inactive ones are
  // skipped: active, inactive, active gives the numbers 1 and 3. A change of one attribute passes
  // a copy of the whole `attributes` object, so the values of the others have to be spread into
  // it. `keyboardShouldPersistTaps` lets a tap reach a button or an option while the keyboard is
  // open, instead of only closing the keyboard. The submit button stays disabled until the call
  // was connected, but the fields can be filled in before.
  return (
    <View style={theme.CALL_CENTER_TICKET_FORM_BLOCK_STYLE}>
      <KeyboardScrollView
        style={theme.CALL_CENTER_TICKET_FORM_SCROLL_BLOCK_STYLE}
        contentContainerStyle={theme.CALL_CENTER_TICKET_FORM_SCROLL_CONTAINER_STYLE}
        bottomOffset={24}
        keyboardShouldPersistTaps="handled"
        showsVerticalScrollIndicator={false}
        refreshControl={<RefreshControl refreshing={false} onRefresh={onRefresh} />}
      >
        <TicketField label={`${texts.CALL_CENTER_TICKET_FORM_FIELD_TITLE_TEXT} (*)`}>
          <TicketTextInput
            label={texts.CALL_CENTER_TICKET_FORM_FIELD_TITLE_TEXT}
            value={title}
            onChangeText={(text) => onInputValueChanged({ title: text })}
          />
        </TicketField>
        {renderChoiceField("type", texts.CALL_CENTER_TICKET_FORM_FIELD_TYPE_TEXT, typeOptions)}
        {renderChoiceField("priority", texts.CALL_CENTER_TICKET_FORM_FIELD_PRIORITY_TEXT, priorityOptions)}
        {renderChoiceField("status", texts.CALL_CENTER_TICKET_FORM_FIELD_STATUS_TEXT, statusOptions)}
        <UserField
          label={texts.CALL_CENTER_TICKET_FORM_FIELD_RELATED_USER_TEXT}
          user={inputs.relatedUser}
          onSelected={(relatedUser) => onInputValueChanged({ relatedUser })}
        />
        <UserField
          label={texts.CALL_CENTER_TICKET_FORM_FIELD_ASSIGN_USER_TEXT}
          user={inputs.assignUser}
          onSelected={(assignUser) => onInputValueChanged({ assignUser })}
        />
        <TicketField label={texts.CALL_CENTER_TICKET_FORM_FIELD_IS_INTERNAL_NOTES_TEXT}>
          <TicketChoices
            label={texts.CALL_CENTER_TICKET_FORM_FIELD_IS_INTERNAL_NOTES_TEXT}
            options={toOptions(internalNotesOptions)}
            isChosen={(value) => value === inputs.internalNotes}
            onChosen={(internalNotes) => onInputValueChanged({ internalNotes })}
          />
        </TicketField>
        <TicketField label={texts.CALL_CENTER_TICKET_FORM_FIELD_NOTES_TEXT}>
          <TicketTextInput
            multiline
            label={texts.CALL_CENTER_TICKET_FORM_FIELD_NOTES_TEXT}
            value={inputs.notes}
            onChangeText={(notes) => onInputValueChanged({ notes })}
          />
        </TicketField>
        {definitions.failed ? (
          <MiddleBlock
            text={texts.ALERT_MESSAGE_ERROR_GENERAL_TEXT}
            buttonText={texts.COMMON_TRY_AGAIN_BUTTON_TITLE_TEXT}
            onButtonPressed={definitions.reload}
          />
        ) : null}
        {definitions.record?.length ? (
          <TicketField label={texts.CALL_CENTER_TICKET_FORM_FIELD_ATTRIBUTES_TEXT} />
        ) : null}
        {definitions.record?.map((attribute, position) =>
          attribute.active ? (
            <TicketAttributeInput
              key={attribute.id}
              attribute={attribute}
              number={position + 1}
              value={inputs.attributes[attribute.property_id]}
              onChanged={(value) =>
                onInputValueChanged({
                  attributes: { ...inputs.attributes, [attribute.property_id]: value },
                })
              }
            />
          ) : null,
        )}
        <Touchable
          disabled={!callConnected}
          style={[
            theme.CALL_CENTER_TICKET_FORM_BUTTON_BLOCK_STYLE,
            !callConnected && theme.CALL_CENTER_TICKET_FORM_BUTTON_DISABLE_STYLE,
          ]}
          onPress={onSubmitButtonPressed}
        >
          <Text style={theme.CALL_CENTER_TICKET_FORM_BUTTON_TEXT_STYLE}>
            {texts.CALL_CENTER_TICKET_FORM_BUTTON_SUBMIT_TEXT}
          </Text>
        </Touchable>
      </KeyboardScrollView>
    </View>
  );
}
