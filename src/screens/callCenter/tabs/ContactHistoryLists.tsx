import { type ListPart, usePagedList } from "kit/hooks/usePagedList";
import type { ReactElement } from "react";
import { Image, Text, View } from "react-native";
import { getContactCalls } from "../../../api/calls";
import type { ContactCallHistoryEntry } from "../../../api/records/call";
import { PagedRows } from "../../../common/PagedRows";
import { DomainConstants } from "../../../constants/DomainConstants";
import { DateTimeHelper } from "../../../helpers/DateTimeHelper";
import { useTexts } from "../../../languages/useTexts";
import { useToken } from "../../../store/hooks";
import { useTheme } from "../../../themes/useTheme";
import { type CallOutcome, callOutcome, conversationOutcome } from "./historyOutcomes";

interface Props {
  /** Loads on while it does not show. */
  show: boolean;
  /** undefined as long as nobody knows who the contact is. */
  contactId: number | undefined;
}

/** What became of the calls to the contact. */
export function CalloutHistoryList(props: Props) {
  const texts = useTexts();
  return (
    <ContactHistoryList
      {...props}
      type={DomainConstants.CALL_TYPE_CALLOUT_NUMBER}
      emptyText={texts.CALL_CENTER_CALLOUT_HISTORY_EMPTY_TEXT}
      renderCall={(call) => (
        <HistoryCall
          call={call}
          outcome={conversationOutcome(call.conversation_status)}
          showsDuration
          about={{ icon: "IMAGE_PORTFOLIO", text: `${call.title ?? ""} (${call.job_id ?? ""})` }}
        />
      )}
    />
  );
}

/** When the contact has called, and for how long it had to wait. */
export function CallinHistoryList(props: Props) {
  const texts = useTexts();
  return (
    <ContactHistoryList
      {...props}
      type={DomainConstants.CALL_TYPE_CALLIN_NUMBER}
      emptyText={texts.CALL_CENTER_CALLIN_HISTORY_EMPTY_TEXT}
      renderCall={(call) => (
        <HistoryCall
          call={call}
          outcome={callOutcome(call.status)}
          showsDuration={call.status === DomainConstants.JOB_CALL_STATUS_SUCCESS}
          about={{
            icon: "IMAGE_HOUR_GLASS",
            text: `${texts.CALL_CENTER_CALLIN_HISTORY_WAIT_TEXT} ${call.waiting_duration ?? 0}s`,
          }}
        />
      )}
    />
  );
}

interface ListProps extends Props {
  type: 1 | 2;
  emptyText: string;
  renderCall: (call: ContactCallHistoryEntry) => ReactElement;
}

const noCalls: ListPart<ContactCallHistoryEntry, number> = { rows: [], next: null };

function ContactHistoryList({ show, contactId, type, emptyText, renderCall }: ListProps) {
  const theme = useTheme();
  const token = useToken();
  const list = usePagedList<ContactCallHistoryEntry>(async (page) => {
    if (contactId === undefined) return noCalls;
    return (await getContactCalls(token, { limit: 10, page, type, contact_id: contactId })).calls;
  }, contactId);
  if (!show) return null;
  return (
    <PagedRows
      list={list}
      emptyText={emptyText}
      contentStyle={theme.CALL_CENTER_HISTORY_LIST_BLOCK_STYLE}
      rowKey={({ id }) => String(id)}
      renderRow={renderCall}
    />
  );
}

interface HistoryCallProps {
  call: ContactCallHistoryEntry;
  /** null for one that this version does not know. */
  outcome: CallOutcome | null;
  showsDuration: boolean;
  about: { icon: "IMAGE_PORTFOLIO" | "IMAGE_HOUR_GLASS"; text: string };
}

function HistoryCall({ call, outcome, showsDuration, about }: HistoryCallProps) {
  const texts = useTexts();
  const theme = useTheme();
  return (
    <View style={theme.CALL_CENTER_HISTORY_LIST_ITEM_BLOCK_STYLE}>
      <View style={theme.CALL_CENTER_HISTORY_LIST_ITEM_LINE_STYLE}>
        <Image
          source={theme.IMAGE_CONVERSATION}
          style={theme.CALL_CENTER_HISTORY_LIST_ITEM_LINE_IMAGE_STYLE}
        />
        {outcome ? (
          <Text
            style={[
              theme.CALL_CENTER_HISTORY_LIST_ITEM_STATUS_TEXT_STYLE,
              theme[`CALL_CENTER_HISTORY_LIST_ITEM_STATUS_${outcome.kind}_STYLE`],
            ]}
          >
            {texts[outcome.text]}
          </Text>
        ) : null}
        {showsDuration ? (
          <Text style={theme.CALL_CENTER_HISTORY_LIST_ITEM_LINE_TEXT_STYLE}>
            {`(${DateTimeHelper.toClockString(call.duration ?? 0)})`}
          </Text>
        ) : null}
      </View>
      <HistoryLine {...about} />
      <HistoryLine icon="IMAGE_ALARM" text={DateTimeHelper.toListText(call.call_at ?? 0, texts)} />
    </View>
  );
}

function HistoryLine({
  icon,
  text,
}: {
  icon: "IMAGE_ALARM" | HistoryCallProps["about"]["icon"];
  text: string;
}) {
  const theme = useTheme();
  return (
    <View style={theme.CALL_CENTER_HISTORY_LIST_ITEM_LINE_STYLE}>
      <Image source={theme[icon]} style={theme.CALL_CENTER_HISTORY_LIST_ITEM_LINE_IMAGE_STYLE} />
      <Text style={theme.CALL_CENTER_HISTORY_LIST_ITEM_LINE_TEXT_STYLE}>{text}</Text>
    </View>
  );
}
