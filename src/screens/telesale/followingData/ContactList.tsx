import { LongList } from "kit/layers/LongList";
import type { ReactElement } from "react";
import type { StyleProp, ViewStyle } from "react-native";
import type { Contact } from "../../../api/records/contact";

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
  contentContainerStyle: StyleProp<ViewStyle>;
  renderContact: (contact: Contact, isFirst: boolean) => ReactElement;
}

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
