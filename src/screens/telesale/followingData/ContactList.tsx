import { LongList } from "kit/layers/LongList";
import type { ReactElement } from "react";
import type { Contact } from "../../../api/records/contact";
import { useTheme } from "../../../themes/useTheme";

export interface ContactListProps {
  contacts: Contact[];
  /** Contact data codes. */
  dataGrid: readonly string[];
  onRefresh: () => void;
  onEndReached?: () => void;
  onItemPressed: (contact: Contact) => void;
}

interface Props extends Pick<ContactListProps, "contacts" | "onRefresh" | "onEndReached"> {
  /** Begins the keys of the rows. */
  name: string;
  renderContact: (contact: Contact) => ReactElement;
}

export function ContactList({ contacts, name, renderContact, ...props }: Props) {
  const theme = useTheme();
  return (
    <LongList
      contentContainerStyle={theme.TELESALE_JOB_FOLLOWING_DATA_FOLLOWING_CONTACTS_LIST_BLOCK_STYLE}
      showsVerticalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      data={contacts}
      keyExtractor={({ id }) => `${name}_${id}`}
      renderItem={({ item }) => renderContact(item)}
      {...props}
    />
  );
}
