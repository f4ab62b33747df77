/*
 * Lists the earlier calls of a contact in two variants, outgoing and incoming, which share one
 * paged list and one row layout. A variant supplies the type to request, the prefixes of its theme
 * styles and a `describe` function that turns a call into the content of its row. The shared list
 * loads the pages for the contact and combines a call with its description, and the row component
 * draws the result in three lines.
 */
import { type ListPart, usePagedList } from "kit/hooks/usePagedList";
import { Image, type StyleProp, Text, type TextStyle, View } from "react-native";
import { getContactCalls } from "../../../api/calls";
import type { ContactCallHistoryEntry } from "../../../api/records/call";
import { PagedRows } from "../../../common/PagedRows";
import { DomainConstants } from "../../../constants/DomainConstants";
import { DateTimeHelper } from "../../../helpers/DateTimeHelper";
import { useTexts } from "../../../languages/useTexts";
import { useToken } from "../../../store/hooks";
import type { NameWith } from "../../../themes/ThemeStyles";
import { useTheme } from "../../../themes/useTheme";
import { type CallOutcome, getCallOutcome, getConversationOutcome } from "./historyOutcomes";

interface Props {
  /** Whether the list is visible. It also loads while hidden. */
  show: boolean;
  /** undefined until the contact is found. */
  contactId: number | undefined;
}

/** The earlier calls to the contact, with their results. */
export function CalloutHistoryList(props: Props) {
  // The result comes from conversation_status, not from the status of the call, and the duration
  // is shown whatever the result. The detail names the job, for example "Insurance (101)"; a
  // missing title or job id leaves its place empty.
  const texts = useTexts();
  const theme = useTheme();
  return (
    <ContactHistoryList
      {...props}
      look="CALL_CENTER_CALLOUT_HISTORY"
      statusLook="CALL_CENTER_CALLOUT_HISTORY_LIST_ITEM_CONVERSATION_STATUS"
      type={DomainConstants.CALL_TYPE_CALLOUT_NUMBER}
      emptyText={texts.CALL_CENTER_CALLOUT_HISTORY_EMPTY_TEXT}
      describe={(call) => ({
        outcome: getConversationOutcome(call.conversation_status),
        showsDuration: true,
        icon: "IMAGE_PORTFOLIO",
        detailText: `${call.title ?? ""} (${call.job_id ?? ""})`,
        detailStyle: theme.CALL_CENTER_CALLOUT_HISTORY_LIST_ITEM_JOB_TEXT_STYLE,
      })}
    />
  );
}

/** The earlier calls from the contact, each with the time that the contact had to wait. */
export function CallinHistoryList(props: Props) {
  // The duration appears for successful calls alone, so a rejected call with a duration of 65
  // seconds does not show "(01:05)". A missing waiting time counts as 0 and is shown as "0s" after
  // the text.
  const texts = useTexts();
  const theme = useTheme();
  return (
    <ContactHistoryList
      {...props}
      look="CALL_CENTER_CALLIN_HISTORY"
      statusLook="CALL_CENTER_CALLIN_HISTORY_LIST_ITEM_CALL_STATUS"
      type={DomainConstants.CALL_TYPE_CALLIN_NUMBER}
      emptyText={texts.CALL_CENTER_CALLIN_HISTORY_EMPTY_TEXT}
      describe={(call) => ({
        outcome: getCallOutcome(call.status),
        showsDuration: call.status === DomainConstants.JOB_CALL_STATUS_SUCCESS,
        icon: "IMAGE_HOUR_GLASS",
        detailText: `${texts.CALL_CENTER_CALLIN_HISTORY_WAIT_TEXT} ${call.waiting_duration ?? 0}s`,
        detailStyle: theme.CALL_CENTER_CALLIN_HISTORY_LIST_ITEM_WAIT_TEXT_STYLE,
      })}
    />
  );
}

/**
 * Prefixes of theme keys. The status has its own, because its styles are named differently in the
 * two variants.
 */
interface Looks {
  look: NameWith<"LIST_ITEM_DURATION_TEXT_STYLE">;
  statusLook: NameWith<"UNSUCCESS_STYLE">;
}

/**
 * The part of a row in which the variants differ. The date and the layout are the same for both
 * and come from the call itself.
 */
interface RowContent {
  /** null if this version of the application does not know the status. */
  outcome: CallOutcome | null;
  showsDuration: boolean;
  icon: "IMAGE_PORTFOLIO" | "IMAGE_HOUR_GLASS";
  detailText: string;
  detailStyle: StyleProp<TextStyle>;
}

/**
 * `type` goes to the server as it is, so it must match the `describe` given with it.
 */
interface ListProps extends Props, Looks {
  type: 1 | 2;
  emptyText: string;
  describe: (call: ContactCallHistoryEntry) => RowContent;
}

/**
 * The answer while there is no contact: no rows and no next page, so the list does not ask for
 * more.
 */
const noCalls: ListPart<ContactCallHistoryEntry, number> = { rows: [], next: null };

function ContactHistoryList({ show, contactId, type, emptyText, describe, ...looks }: ListProps) {
  const theme = useTheme();
  const token = useToken();
  // The id is also passed to the hook, as the list belongs to one contact: it has to load again
  // when the id changes from undefined to a number.
  const list = usePagedList<ContactCallHistoryEntry>(async (page) => {
    // Compared with undefined and not tested for truth, so that an id of 0 would still be
    // requested. Without this check, a request would go out with no contact to restrict it.
    if (contactId === undefined) return noCalls;
    return (await getContactCalls(token, { limit: 10, page, type, contact_id: contactId })).calls;
  }, contactId);
  // This must stay below the hooks, which have to run in every render. Hiding removes just the
  // view; the loaded pages belong to this component and are there when the tab is shown again.
  if (!show) return null;
  return (
    <View style={theme[`${looks.look}_BLOCK_STYLE`]}>
      <PagedRows
        list={list}
        emptyText={emptyText}
        contentStyle={theme[`${looks.look}_LIST_BLOCK_STYLE`]}
        rowKey={({ id }) => String(id)}
        renderRow={(call, isFirst) => (
          <HistoryCall {...looks} call={call} isFirst={isFirst} {...describe(call)} />
        )}
      />
    </View>
  );
}

interface HistoryCallProps extends Looks, RowContent {
  call: ContactCallHistoryEntry;
  isFirst: boolean;
}

/**
 * `props` holds what remains of the row content: the duration flag, the icon and the detail.
 */
function HistoryCall({ look, statusLook, call, isFirst, outcome, ...props }: HistoryCallProps) {
  const texts = useTexts();
  const theme = useTheme();
  // The keys are put together from the prefix: "CALL_CENTER_CALLIN_HISTORY" leads to
  // "CALL_CENTER_CALLIN_HISTORY_LIST_ITEM_LINE_STYLE". Renaming a style in the theme therefore
  // affects these templates, too.
  const lineStyle = theme[`${look}_LIST_ITEM_LINE_STYLE`];
  const imageStyle = theme[`${look}_LIST_ITEM_LINE_IMAGE_STYLE`];
  const textStyle = theme[`${look}_LIST_ITEM_LINE_TEXT_STYLE`];
  // Without an outcome, the first line keeps its icon and, if wanted, the duration. The style for
  // the kind of outcome comes last, since later styles override earlier ones. A missing duration
  // is shown as that of 0 seconds.
  return (
    <View style={[theme[`${look}_LIST_ITEM_BLOCK_STYLE`], isFirst && theme[`${look}_LIST_ITEM_FIRST_STYLE`]]}>
      <View style={theme[`${look}_LIST_ITEM_CONTENT_BLOCK_STYLE`]}>
        <View style={[lineStyle, theme[`${look}_LIST_ITEM_LINE_FIRST_STYLE`]]}>
          <Image source={theme.IMAGE_CONVERSATION} style={imageStyle} />
          {outcome ? (
            <Text
              style={[
                textStyle,
                theme[`${statusLook}_TEXT_STYLE`],
                theme[`${statusLook}_${outcome.kind}_STYLE`],
              ]}
            >
              {texts[outcome.text]}
            </Text>
          ) : null}
          {props.showsDuration ? (
            <Text style={[textStyle, theme[`${look}_LIST_ITEM_DURATION_TEXT_STYLE`]]}>
              {`(${DateTimeHelper.toClockString(call.duration ?? 0)})`}
            </Text>
          ) : null}
        </View>
        <View style={lineStyle}>
          <Image source={theme[props.icon]} style={imageStyle} />
          <Text style={[textStyle, props.detailStyle]}>{props.detailText}</Text>
        </View>
        <View style={lineStyle}>
          <Image source={theme.IMAGE_ALARM} style={imageStyle} />
          <Text style={[textStyle, theme[`${look}_LIST_ITEM_DATE_TEXT_STYLE`]]}>
            {DateTimeHelper.toListText(call.call_at ?? 0, texts)}
          </Text>
        </View>
      </View>
    </View>
  );
}
