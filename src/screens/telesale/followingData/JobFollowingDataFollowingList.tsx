import { Text, View } from "react-native";
import type { Contact } from "../../../api/records/contact";
import type { EnquiryValues } from "../../../api/records/job";
import { PhoneNumberHelper } from "../../../helpers/PhoneNumberHelper";
import { useTexts } from "../../../languages/useTexts";
import { useTheme } from "../../../themes/useTheme";
import { ContactCard, ContactLine, DataGridLines, LastCallLine, timeText } from "./ContactCard";
import { ContactList, type ContactListProps } from "./ContactList";
import { callStatuses } from "./callStatuses";

interface Target {
  /** The question whose answer the job is after; null while it is not known. */
  targetEnquiry: EnquiryValues | null;
  /** The answer that the job wants. */
  targetResult: string | null | undefined;
}

type Props = ContactListProps & Target;

/** The contacts that the agent has called before. */
export function JobFollowingDataFollowingList({ dataGrid, onItemPressed, targetEnquiry, ...props }: Props) {
  const { targetResult, ...list } = props;
  return (
    <ContactList
      {...list}
      name="following_data_contact_item"
      renderContact={(contact) => (
        <JobFollowingDataFollowingListItem
          contact={contact}
          dataGrid={dataGrid}
          targetEnquiry={targetEnquiry}
          targetResult={targetResult}
          onPressed={onItemPressed}
        />
      )}
    />
  );
}

interface ItemProps extends Target {
  contact: Contact;
  dataGrid: readonly string[];
  onPressed: (contact: Contact) => void;
}

function JobFollowingDataFollowingListItem({ contact, dataGrid, onPressed, ...target }: ItemProps) {
  const texts = useTexts();
  const theme = useTheme();
  const status = callStatuses.find(({ value }) => value === contact.status);
  return (
    <ContactCard
      contact={contact}
      phone={PhoneNumberHelper.mask(contact.phone)}
      picture={
        <View style={theme.TELESALE_JOB_FOLLOWING_DATA_FOLLOWING_CONTACT_ITEM_ATTEMPT_BLOCK_STYLE}>
          <Text style={theme.TELESALE_JOB_FOLLOWING_DATA_FOLLOWING_CONTACT_ITEM_ATTEMPT_TEXT_STYLE}>
            {contact.attempt}
          </Text>
        </View>
      }
      onPressed={onPressed}
    >
      <ContactLine
        label={texts.TELESALE_JOB_FOLLOWING_DATA_CONTACT_LAST_STATUS_TITLE_TEXT}
        value={status && texts[`TELESALE_JOB_FOLLOWING_DATA_CONTACT_CALL_STATUS_${status.name}_TEXT`]}
        valueStyle={[
          theme.TELESALE_JOB_FOLLOWING_DATA_FOLLOWING_CONTACT_ITEM_TEXT_LINES_STATUS_STYLE,
          status &&
            theme[`TELESALE_JOB_FOLLOWING_DATA_FOLLOWING_CONTACT_ITEM_TEXT_CALL_STATUS_${status.name}_STYLE`],
        ]}
      />
      <TargetLine contact={contact} {...target} />
      <ContactLine
        label={texts.TELESALE_JOB_FOLLOWING_DATA_CONTACT_FIRST_CALL_TITLE_TEXT}
        value={timeText(contact.first_call)}
      />
      <LastCallLine contact={contact} />
      <DataGridLines contact={contact} dataGrid={dataGrid} />
    </ContactCard>
  );
}

function TargetLine({ contact, targetEnquiry, targetResult }: Target & { contact: Contact }) {
  const texts = useTexts();
  const theme = useTheme();
  if (!targetEnquiry) return null;
  const answer = String(contact.call_results?.[targetEnquiry.property_code] ?? "");
  const style = !answer
    ? theme.TELESALE_JOB_FOLLOWING_DATA_FOLLOWING_CONTACT_ITEM_TEXT_TARGET_ENQUIRY_UNKNOWN_STYLE
    : answer === targetResult
      ? theme.TELESALE_JOB_FOLLOWING_DATA_FOLLOWING_CONTACT_ITEM_TEXT_TARGET_ENQUIRY_SELECTED_STYLE
      : theme.TELESALE_JOB_FOLLOWING_DATA_FOLLOWING_CONTACT_ITEM_TEXT_TARGET_ENQUIRY_NOT_SELECTED_STYLE;
  return (
    <ContactLine
      label={targetEnquiry.property}
      value={answer || texts.TELESALE_JOB_FOLLOWING_DATA_CONTACT_TARGET_ENQUIRY_UNKNOWN_TEXT}
      valueStyle={[theme.TELESALE_JOB_FOLLOWING_DATA_FOLLOWING_CONTACT_ITEM_TEXT_LINES_STATUS_STYLE, style]}
    />
  );
}
