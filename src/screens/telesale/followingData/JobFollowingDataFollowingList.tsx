/*
 * Shows the followed contacts as cards with the number of attempts, the last status, the answer to
 * the target enquiry, the call times and the data chosen by the job. The list component passes the
 * target down to its items, and an item turns it into a coloured line. Rows are laid out by
 * ContactList and drawn by ContactCard, which the pool list uses too.
 */
import { Text, View } from "react-native";
import type { Contact } from "../../../api/records/contact";
import type { EnquiryValues } from "../../../api/records/job";
import { PhoneNumberHelper } from "../../../helpers/PhoneNumberHelper";
import { useTexts } from "../../../languages/useTexts";
import { useTheme } from "../../../themes/useTheme";
import { ContactCard, dataGridLines, lastCallLine, timeText } from "./ContactCard";
import { ContactList, type ContactListProps } from "./ContactList";
import { callStatuses, callStatusTexts } from "./callStatuses";

interface Target {
  /** The enquiry whose answer matters most to the job; null if the job has none, or until it is loaded. */
  targetEnquiry: EnquiryValues | null;
  /** The answer that the job aims for. It is highlighted. */
  targetResult: string | null | undefined;
}

type Props = ContactListProps & Target;

/** The contacts that the agent follows. */
export function JobFollowingDataFollowingList({ dataGrid, onItemPressed, targetEnquiry, ...props }: Props) {
  // Takes targetResult out of the rest, because ContactList hands unknown props on to LongList.
  const { targetResult, ...list } = props;
  const theme = useTheme();
  return (
    <ContactList
      {...list}
      name="following_data_contact_item"
      contentContainerStyle={theme.TELESALE_JOB_FOLLOWING_DATA_FOLLOWING_CONTACTS_LIST_BLOCK_STYLE}
      renderContact={(contact, isFirst) => (
        <JobFollowingDataFollowingListItem
          contact={contact}
          isFirst={isFirst}
          dataGrid={dataGrid}
          targetEnquiry={targetEnquiry}
          targetResult={targetResult}
          onPressed={onItemPressed}
        />
      )}
    />
  );
}

/**
 * The target is passed along with the contact because the colour of the answer depends on both.
 */
interface ItemProps extends Target {
  contact: Contact;
  isFirst: boolean;
  dataGrid: readonly string[];
  onPressed: (contact: Contact) => void;
}

/**
 * Takes apart what it needs for the lines and leaves isFirst and onPressed in card for
 * ContactCard.
 */
function JobFollowingDataFollowingListItem({ contact, dataGrid, ...props }: ItemProps) {
  const { targetEnquiry, targetResult, ...card } = props;
  const texts = useTexts();
  const theme = useTheme();
  // Undefined for a status that is not in callStatuses. The line then shows its label without a
  // value.
  const status = callStatuses.find(({ value }) => value === contact.status);
  // The base style of the coloured values. It comes first in the style arrays, so the more
  // specific style wins where both set a property.
  const badge = theme.TELESALE_JOB_FOLLOWING_DATA_FOLLOWING_CONTACT_ITEM_TEXT_LINES_STATUS_STYLE;

  // Gives an array of one line or none, so that it can be spread into the lines below.
  const targetLines = () => {
    if (!targetEnquiry) return [];
    // String lets a numeric answer be compared with the text in targetResult: 5 becomes "5". A
    // missing answer becomes an empty string.
    const answer = String(contact.call_results?.[targetEnquiry.property_code] ?? "");
    // The empty answer is tested first, so it gets the unknown style whatever the target is. With
    // the target "A", the answer "A" is selected and "B" is not.
    const style = !answer
      ? theme.TELESALE_JOB_FOLLOWING_DATA_FOLLOWING_CONTACT_ITEM_TEXT_TARGET_ENQUIRY_UNKNOWN_STYLE
      : answer === targetResult
        ? theme.TELESALE_JOB_FOLLOWING_DATA_FOLLOWING_CONTACT_ITEM_TEXT_TARGET_ENQUIRY_SELECTED_STYLE
        : theme.TELESALE_JOB_FOLLOWING_DATA_FOLLOWING_CONTACT_ITEM_TEXT_TARGET_ENQUIRY_NOT_SELECTED_STYLE;
    const value = answer || texts.TELESALE_JOB_FOLLOWING_DATA_CONTACT_TARGET_ENQUIRY_UNKNOWN_TEXT;
    return [{ label: targetEnquiry.property, value, valueStyle: [badge, style] }];
  };

  // The phone number is masked for display, while a press still hands over the contact with its
  // full number. A contact that was never called shows a bare label for the first call but an
  // unknown text for the last one.
  return (
    <ContactCard
      {...card}
      look="TELESALE_JOB_FOLLOWING_DATA_FOLLOWING_CONTACT_ITEM"
      contact={contact}
      phone={PhoneNumberHelper.mask(contact.phone)}
      picture={
        <View style={theme.TELESALE_JOB_FOLLOWING_DATA_FOLLOWING_CONTACT_ITEM_ATTEMPT_BLOCK_STYLE}>
          <Text style={theme.TELESALE_JOB_FOLLOWING_DATA_FOLLOWING_CONTACT_ITEM_ATTEMPT_TEXT_STYLE}>
            {contact.attempt}
          </Text>
        </View>
      }
      lines={[
        {
          label: texts.TELESALE_JOB_FOLLOWING_DATA_CONTACT_LAST_STATUS_TITLE_TEXT,
          value: status && callStatusTexts(texts)[status.name],
          valueStyle: status && [
            badge,
            theme[`TELESALE_JOB_FOLLOWING_DATA_FOLLOWING_CONTACT_ITEM_TEXT_CALL_STATUS_${status.name}_STYLE`],
          ],
        },
        ...targetLines(),
        {
          label: texts.TELESALE_JOB_FOLLOWING_DATA_CONTACT_FIRST_CALL_TITLE_TEXT,
          value: timeText(contact.first_call),
        },
        lastCallLine(texts, contact),
        ...dataGridLines(texts, contact, dataGrid),
      ]}
    />
  );
}
