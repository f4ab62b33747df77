/*
 * Wraps LongList with the settings that the contact lists share, while the caller decides how a
 * row looks.
 */
import { LongList } from "kit/layers/LongList";
import type { ReactElement } from "react";
import type { StyleProp, ViewStyle } from "react-native";
import type { Contact } from "../../../api/records/contact";

export interface ContactListProps {
  contacts: Contact[];
  /** The codes of the contact data to show. */
  dataGrid: readonly string[];
  onRefresh: () => void;
  /**
   * Optional, since a list may already hold its rows in full.
   */
  onEndReached?: () => void;
  onItemPressed: (contact: Contact) => void;
}

interface Props extends Pick<ContactListProps, "contacts" | "onRefresh" | "onEndReached"> {
  /** The prefix of the row keys. */
  name: string;
  contentContainerStyle: StyleProp<ViewStyle>;
  /**
   * isFirst is true for index 0.
   */
  renderContact: (contact: Contact, isFirst: boolean) => ReactElement;
}

/**
 * A row key joins name and id, such as pool_data_contact_item_7, so ids must be unique within
 * contacts.
 */
export function ContactList({ contacts, name, renderContact, ...props }: Props) {
  return (
    <LongList
      showsVerticalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      data={contacts}
      keyExtractor={({ id }) => `${name}_${id}`}
      renderItem={({ item, index }) => renderContact(item, index === 0)}
      {...props}
    />
  );
}
