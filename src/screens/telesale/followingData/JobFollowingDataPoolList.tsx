import { Image } from "react-native";
import type { Contact } from "../../../api/records/contact";
import { PhoneNumberHelper } from "../../../helpers/PhoneNumberHelper";
import { ValidationHelper } from "../../../helpers/ValidationHelper";
import { useTexts } from "../../../languages/useTexts";
import { useTheme } from "../../../themes/useTheme";
import { ContactCard, ContactLine, DataGridLines, LastCallLine, timeText } from "./ContactCard";
import { ContactList, type ContactListProps } from "./ContactList";

/** The contacts that nobody has taken yet. */
export function JobFollowingDataPoolList({ dataGrid, onItemPressed, ...list }: ContactListProps) {
  return (
    <ContactList
      {...list}
      name="pool_data_contact_item"
      renderContact={(contact) => (
        <JobFollowingDataPoolListItem contact={contact} dataGrid={dataGrid} onPressed={onItemPressed} />
      )}
    />
  );
}

interface ItemProps {
  contact: Contact;
  dataGrid: readonly string[];
  onPressed: (contact: Contact) => void;
}

function JobFollowingDataPoolListItem({ contact, dataGrid, onPressed }: ItemProps) {
  const texts = useTexts();
  const theme = useTheme();
  const isPhone = ValidationHelper.checkPhoneNumber(contact.phone);
  return (
    <ContactCard
      contact={contact}
      phone={isPhone ? PhoneNumberHelper.mask(contact.phone) : "?"}
      picture={
        <Image
          source={theme.IMAGE_CONTACT_AVATAR}
          style={theme.TELESALE_JOB_FOLLOWING_DATA_POOL_CONTACT_ITEM_IMAGE_BLOCK_STYLE}
        />
      }
      onPressed={onPressed}
    >
      <DataGridLines contact={contact} dataGrid={dataGrid} />
      <LastCallLine contact={contact} />
      <ContactLine
        label={texts.TELESALE_JOB_FOLLOWING_DATA_CONTACT_RECEIVED_AT_TITLE_TEXT}
        value={timeText(contact.receive_at)}
      />
    </ContactCard>
  );
}
