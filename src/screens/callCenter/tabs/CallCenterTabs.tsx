/*
 * Switches between the ticket form of a call and the two call histories of its contact. The parent
 * owns the choice of the tab, and the contact's id is read from the call and passed to both
 * histories.
 */
import { useSnapshot } from "kit/hooks/useSnapshot";
import { View } from "react-native";
import { FilterSwitch } from "../../../common/FilterSwitch";
import { useTexts } from "../../../languages/useTexts";
import { useTheme } from "../../../themes/useTheme";
import { TicketForm } from "../ticket/TicketForm";
import { CallinHistoryList, CalloutHistoryList } from "./ContactHistoryLists";

export type CallCenterTab = "ticketForm" | "calloutHistory" | "callinHistory";

/**
 * `show` is left out because it is derived from `showing`. The remaining props are those of the
 * ticket form and are passed on to it unchanged.
 */
interface Props extends Omit<React.ComponentProps<typeof TicketForm>, "show"> {
  showing: CallCenterTab;
  onShowingChanged: (tab: CallCenterTab) => void;
  /** A new key resets the ticket form. */
  ticketKey: React.Key;
}

/** The tabs below a call: its ticket and the earlier calls of the contact. Hidden tabs keep their state. */
export function CallCenterTabs({ showing, onShowingChanged, ticketKey, ...form }: Props) {
  const texts = useTexts();
  const theme = useTheme();
  // The contact may be found after the first render. Until then the id is undefined, and the
  // histories stay empty.
  const contactId = useSnapshot(form.call.contact, ({ contact }) => contact?.id);
  // All three parts stay mounted and just receive `show`. Rendering the chosen one alone would
  // lose a half-filled ticket on a change of tab.
  return (
    <View style={theme.CALL_CENTER_CALLIN_TABS_BLOCK_STYLE}>
      <FilterSwitch
        look="CALL_CENTER_FILTER"
        middleStyle={theme.CALL_CENTER_FILTER_BUTTON_MIDDLE_STYLE}
        options={[
          { value: "ticketForm", title: texts.CALL_CENTER_FILTER_BUTTON_TICKET_FORM_TEXT },
          { value: "calloutHistory", title: texts.CALL_CENTER_FILTER_BUTTON_CALLOUT_HISTORY_TEXT },
          { value: "callinHistory", title: texts.CALL_CENTER_FILTER_BUTTON_CALLIN_HISTORY_TEXT },
        ]}
        filter={showing}
        onFilterChanged={onShowingChanged}
      />
      <TicketForm key={ticketKey} show={showing === "ticketForm"} {...form} />
      <CalloutHistoryList show={showing === "calloutHistory"} contactId={contactId} />
      <CallinHistoryList show={showing === "callinHistory"} contactId={contactId} />
    </View>
  );
}
