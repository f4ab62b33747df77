import { useRecord } from "kit/hooks/useRecord";
import { useSnapshot } from "kit/hooks/useSnapshot";
import { useState } from "react";
import { createTicket, getTicketAttributes, updateTicket } from "../../../api/callCenter";
import type { Ticket } from "../../../api/records/callCenter";
import { RefusedError } from "../../../api/request";
import { getUsers } from "../../../api/users";
import { useAppEmit } from "../../../CoreInstances";
import { useAction } from "../../../common/hooks/useAction";
import { useAlerts } from "../../../common/hooks/useAlerts";
import { CallConstants } from "../../../constants/CallConstants";
import { EventNames } from "../../../constants/EventNames";
import { useTexts } from "../../../languages/useTexts";
import { useToken } from "../../../store/hooks";
import type { CallerContact } from "../CallerContact";
import {
  emptyInputs,
  type TicketInputs,
  type TicketRole,
  toTicketFields,
  toTicketInputs,
  validateTicket,
} from "./ticketInputs";

/** The call that the ticket is about. */
export interface TicketCall {
  /** One of the `CALL_TYPE_` values. */
  type: string;
  /** The ID of the call on the SIP line. The server identifies the call by it. */
  providerCallId: string;
  contact: CallerContact;
}

export interface TicketFormEvents {
  /** Runs once, after the ticket has been created. */
  onCallSubmitted: () => void;
  /**
   * Runs if the server rejects the ticket of a call without a contact record. The agent can then go on without a
   * ticket.
   */
  onCallRefused: () => void;
}

/** The inputs of a call's ticket form, and its requests. The first submit creates the ticket, later ones update it. */
export function useTicketForm(call: TicketCall, { onCallSubmitted, onCallRefused }: TicketFormEvents) {
  const texts = useTexts();
  const { showError, showInformation, confirm } = useAlerts();
  const emit = useAppEmit();
  const token = useToken();
  const contact = useSnapshot(call.contact, (state) => state.contact);
  const definitions = useRecord(async () => (await getTicketAttributes(token)).custom_attributes);
  const [ticket, setTicket] = useState<Ticket | null>(null);
  const [inputs, setInputs] = useState(emptyInputs);
  const [formDirty, setFormDirty] = useState(false);

  const titlePrefix =
    call.type === CallConstants.CALL_TYPE_INBOUND
      ? texts.CALL_CENTER_TICKET_FORM_FIELD_TITLE_CALL_FROM_TEXT
      : texts.CALL_CENTER_TICKET_FORM_FIELD_TITLE_CALL_TO_TEXT;
  const title = inputs.title ?? (contact ? `${titlePrefix} ${contact.fullname}` : "");

  const onInputValueChanged = (changes: Partial<TicketInputs>) => {
    setInputs((previous) => ({ ...previous, ...changes }));
    setFormDirty(true);
  };

  /** Loads the name of a colleague. A stored ticket contains only the `uid`. */
  const loadUser = async (role: TicketRole, uid: string | number) => {
    const { users } = await getUsers(token, { page: 1, limit: 1, uid });
    const user = users.data[0];
    if (!user) return;
    setInputs((previous) => (previous[role]?.uid === uid ? { ...previous, [role]: user } : previous));
  };

  const refreshForm = () => {
    const storedInputs = ticket
      ? toTicketInputs(ticket, [inputs.relatedUser, inputs.assignUser])
      : emptyInputs;
    setInputs(storedInputs);
    setFormDirty(false);
    for (const role of ["relatedUser", "assignUser"] as const) {
      const user = storedInputs[role];
      if (user && !user.fullname) loadUser(role, user.uid).catch(() => {});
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

  /**
   * Updates the ticket. If that fails, shows an error and resolves with null. `onError` of the action below cannot show
   * it, because it does not run if the next incoming call has unmounted the form.
   */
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
      const storedTicket = ticket ? await update(ticket, fields) : await create(fields);
      if (!storedTicket) return;
      setTicket(storedTicket);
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
    const error = validateTicket(title, inputs, definitions.record ?? [], texts);
    if (error) showError(error);
    else submission.run();
  };

  return { title, inputs, definitions, onInputValueChanged, onRefresh, onSubmitButtonPressed };
}
