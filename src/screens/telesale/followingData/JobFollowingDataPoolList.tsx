/*
 * Shows the contacts of the pool as cards with an avatar, the data chosen by the job, the last
 * call and the time of receipt. It follows the same path as the list of followed contacts, through
 * ContactList to ContactCard, but needs no status or target answer.
 */
import { Image } from "react-native";
import type { Contact } from "../../../api/records/contact";
import { PhoneNumberHelper } from "../../../helpers/PhoneNumberHelper";
import { ValidationHelper } from "../../../helpers/ValidationHelper";
import { useTexts } from "../../../languages/useTexts";
import { useTheme } from "../../../themes/useTheme";
import { ContactCard, dataGridLines, lastCallLine, timeText } from "./ContactCard";
import { ContactList, type ContactListProps } from "./ContactList";

/** The contacts that are not assigned to an agent. */
export function JobFollowingDataPoolList({ dataGrid, onItemPressed, ...list }: ContactListProps) {
  const theme = useTheme();
  return (
    <ContactList
      {...list}
      name="pool_data_contact_item"
      contentContainerStyle={theme.TELESALE_JOB_FOLLOWING_DATA_POOL_CONTACTS_LIST_BLOCK_STYLE}
      renderContact={(contact, isFirst) => (
        <JobFollowingDataPoolListItem
          contact={contact}
          isFirst={isFirst}
          dataGrid={dataGrid}
          onPressed={onItemPressed}
        />
      )}
    />
  );
}

interface ItemProps {
  contact: Contact;
  isFirst: boolean;
  dataGrid: readonly string[];
  /**
   * Gets the contact with its full phone number, as the mask applies to the card text alone.
   */
  onPressed: (contact: Contact) => void;
}

/**
 * The data chosen by the job comes first here, whereas the followed contacts show it last.
 */
function JobFollowingDataPoolListItem({ contact, dataGrid, ...props }: ItemProps) {
  const texts = useTexts();
  const theme = useTheme();
  // A number that fails the check is shown as a question mark instead of being masked.
  const isPhone = ValidationHelper.checkPhoneNumber(contact.phone);
  return (
    <ContactCard
      {...props}
      look="TELESALE_JOB_FOLLOWING_DATA_POOL_CONTACT_ITEM"
      contact={contact}
      phone={isPhone ? PhoneNumberHelper.mask(contact.phone) : "?"}
      picture={
        <Image
          source={theme.IMAGE_CONTACT_AVATAR}
          style={theme.TELESALE_JOB_FOLLOWING_DATA_POOL_CONTACT_ITEM_IMAGE_BLOCK_STYLE}
        />
      }
      lines={[
        ...dataGridLines(texts, contact, dataGrid),
        lastCallLine(texts, contact),
        {
          label: texts.TELESALE_JOB_FOLLOWING_DATA_CONTACT_RECEIVED_AT_TITLE_TEXT,
          value: timeText(contact.receive_at),
        },
      ]}
    />
  );
}
