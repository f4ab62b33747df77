import { useRecord } from "kit/hooks/useRecord";
import { useSnapshot } from "kit/hooks/useSnapshot";
import { Touchable } from "kit/layers/Touchable";
import { KeyboardScrollView } from "kit/platform/input/KeyboardScrollView";
import { RefreshControl } from "kit/platform/input/RefreshControl";
import { useState } from "react";
import { Text, View } from "react-native";
import { createTicket, getTicketAttributes, updateTicket } from "../../../api/callCenter";
import type { Ticket } from "../../../api/records/callCenter";
import { RefusedError } from "../../../api/request";
import { getUsers } from "../../../api/users";
import { useAppEmit } from "../../../CoreInstances";
import { useAction } from "../../../common/hooks/useAction";
import { useAlerts } from "../../../common/hooks/useAlerts";
import { MiddleBlock } from "../../../common/MiddleBlock";
import { CallConstants } from "../../../constants/CallConstants";
import { EventNames } from "../../../constants/EventNames";
import { useTexts } from "../../../languages/useTexts";
import { useToken } from "../../../store/hooks";
import { useTheme } from "../../../themes/useTheme";
import type { CallerContact } from "../CallerContact";
import { TicketAttributeInput } from "./TicketAttributeInput";
import { TicketChoices, TicketField, TicketTextInput, UserField } from "./TicketFields";
import {
  type ChoiceTexts,
  internalNotesOptions,
  priorityOptions,
  statusOptions,
  typeOptions,
} from "./ticketChoices";
import {
  emptyInputs,
  findFault,
  storedInputs,
  type TicketInputs,
  type TicketRole,
  toTicketFields,
} from "./ticketInputs";

/** The call that the ticket is about. */
interface TicketCall {
  /** One of the `CALL_TYPE_` values. */
  type: string;
  /** The line's name for the call; the server knows the call by it. */
  providerCallId: string;
  contact: CallerContact;
}

/** What has become of a call's ticket. One that the server refuses keeps nobody from going on. */
export type Filing = "open" | "filed" | "refused";

interface Props {
  show: boolean;
  call: TicketCall;
  /** Only then there is something to file. */
  callConnected: boolean;
  /** Called once, when the ticket exists. */
  onCallSubmitted: () => void;
  /** The server wants no ticket of a caller whom nobody could identify. */
  onCallRefused: () => void;
}

/** What became of a call. Sent once it creates the ticket; from then on it changes that ticket. */
export function TicketForm({ show, call, callConnected, onCallSubmitted, onCallRefused }: Props) {
  const texts = useTexts();
  const theme = useTheme();
  const { showError, showInformation, confirm } = useAlerts();
  const emit = useAppEmit();
  const token = useToken();
  const contact = useSnapshot(call.contact, (state) => state.contact);
  const definitions = useRecord(async () => (await getTicketAttributes(token)).custom_attributes);
  const [ticket, setTicket] = useState<Ticket | null>(null);
  const [inputs, setInputs] = useState(emptyInputs);
  const [formDirty, setFormDirty] = useState(false);

  const titleStart =
    call.type === CallConstants.CALL_TYPE_INBOUND
      ? texts.CALL_CENTER_TICKET_FORM_FIELD_TITLE_CALL_FROM_TEXT
      : texts.CALL_CENTER_TICKET_FORM_FIELD_TITLE_CALL_TO_TEXT;
  const title = inputs.title ?? (contact ? `${titleStart} ${contact.fullname}` : "");

  const onInputValueChanged = (changes: Partial<TicketInputs>) => {
    setInputs((before) => ({ ...before, ...changes }));
    setFormDirty(true);
  };

  /** Somebody else may have given the ticket to a colleague whom the form has not seen yet. */
  const findUser = async (role: TicketRole, uid: string | number) => {
    const { users } = await getUsers(token, { page: 1, limit: 1, uid });
    const user = users.data[0];
    if (!user) return;
    setInputs((before) => (before[role]?.uid === uid ? { ...before, [role]: user } : before));
  };

  const refreshForm = () => {
    const fresh = ticket ? storedInputs(ticket, [inputs.relatedUser, inputs.assignUser]) : emptyInputs;
    setInputs(fresh);
    setFormDirty(false);
    for (const role of ["relatedUser", "assignUser"] as const) {
      const user = fresh[role];
      if (user && !user.fullname) findUser(role, user.uid).catch(() => {});
    }
    definitions.refresh();
  };
  const onRefresh = () => {
    if (formDirty) confirm(texts.CALL_CENTER_TICKET_FORM_REFRESH_CONFIRMATION_TEXT, refreshForm);
    else refreshForm();
  };

  const create = async (fields: ReturnType<typeof toTicketFields>) => {
    const callerId = (await call.contact.find())?.id;
    try {
      const { data } = await createTicket(token, {
        sip_call_id: call.providerCallId,
        contact_id: callerId,
        phone: call.contact.phone,
        ...fields,
      });
      return data;
    } catch (error) {
      if (!callerId && error instanceof RefusedError) onCallRefused();
      throw error;
    }
  };

  /** Answers null when that fails, which the agent is told also when the next customer has rung by then. */
  const update = ({ id }: Ticket, fields: ReturnType<typeof toTicketFields>) =>
    updateTicket(token, { id, ...fields }).then(
      ({ data }) => data,
      () => {
        showError(texts.CALL_CENTER_TICKET_FORM_UPDATE_TICKET_ERROR_TEXT);
        return null;
      },
    );

  const submission = useAction(
    async () => {
      const fields = toTicketFields(title, inputs, definitions.record, ticket);
      const stored = ticket ? await update(ticket, fields) : await create(fields);
      if (!stored) return;
      setTicket(stored);
      setFormDirty(false);
      showInformation(
        ticket
          ? texts.CALL_CENTER_TICKET_FORM_UPDATE_TICKET_SUCCESS_TEXT
          : texts.CALL_CENTER_TICKET_FORM_CREATE_TICKET_SUCCESS_TEXT,
      );
      if (!ticket) onCallSubmitted();
    },
    {
      loading: { look: "CALL_CENTER", text: texts.LOADING_TEXT },
      onError: () => {
        emit(EventNames.EVENT_NAME_AUTHENTICATION_IN_DOUBT);
        showError(texts.CALL_CENTER_TICKET_FORM_CREATE_TICKET_ERROR_TEXT);
      },
    },
  );

  const onSubmitButtonPressed = () => {
    const fault = findFault(title, inputs, definitions.record ?? [], texts);
    if (fault) showError(fault);
    else submission.run();
  };

  if (!show) return null;
  if (definitions.loading) return <MiddleBlock text={texts.LOADING_TEXT} />;

  const titled = (choices: ChoiceTexts) => choices.map(({ value, text }) => ({ value, title: texts[text] }));
  const choice = (key: "type" | "priority" | "status", label: string, choices: ChoiceTexts) => (
    <TicketField label={`${label} (*)`}>
      <TicketChoices
        label={label}
        options={titled(choices)}
        isChosen={(value) => value === inputs[key]}
        onChosen={(value) => onInputValueChanged({ [key]: value })}
      />
    </TicketField>
  );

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
            onChangeText={(typed) => onInputValueChanged({ title: typed })}
          />
        </TicketField>
        {choice("type", texts.CALL_CENTER_TICKET_FORM_FIELD_TYPE_TEXT, typeOptions)}
        {choice("priority", texts.CALL_CENTER_TICKET_FORM_FIELD_PRIORITY_TEXT, priorityOptions)}
        {choice("status", texts.CALL_CENTER_TICKET_FORM_FIELD_STATUS_TEXT, statusOptions)}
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
            options={titled(internalNotesOptions)}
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
