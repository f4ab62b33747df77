/*
 * Checks the two history tabs against the sandbox server: how the rows describe the calls and
 * which pages are requested. The same six calls are served to both tabs, so the differences in the
 * expected rows come from the lists themselves.
 */
import { act, fireEvent, screen, waitFor, within } from "@testing-library/react-native";
import { useState } from "react";
import { FlatList } from "react-native";
import type { ContactCallHistoryEntry } from "../../../api/records/call";
import { CallConstants } from "../../../constants/CallConstants";
import { renderScreen } from "../../../testing/renderScreen";
import { prepareSandbox } from "../../../testing/sandbox";
import { CallerContact } from "../CallerContact";
import { customer } from "../testing/callScreen";
import { type CallCenterTab, CallCenterTabs } from "./CallCenterTabs";

/**
 * Shared by the tests here; it supplies the server whose replies are set and whose requests are
 * read back.
 */
const sandbox = prepareSandbox();
const ignore = () => {};

/**
 * CallCenterTabs does not hold the chosen tab itself, so this wrapper keeps it in its state.
 * Without it, pressing a tab would change nothing.
 */
function Tabs({ contact }: { contact: CallerContact }) {
  const [showing, setShowing] = useState<CallCenterTab>("ticketForm");
  return (
    <CallCenterTabs
      showing={showing}
      onShowingChanged={setShowing}
      ticketKey=""
      call={{ type: CallConstants.CALL_TYPE_INBOUND, providerCallId: "in-1", contact }}
      callConnected
      onCallSubmitted={ignore}
      onCallRefused={ignore}
    />
  );
}

test("the tabs beside the ticket list the earlier calls with the customer, page by page", async () => {
  // Pairs of conversation status and call status. Callout shows the first and Callin the second,
  // so the fifth call reads "Reject" in one tab and "Unknown" in the other.
  const statuses: [string | null, string][] = [
    ["bangoilaisau", "success"],
    ["dongytraodoi", "reject"],
    ["khongnoigi", "not_answer"],
    ["khongconhucau", "cancel"],
    ["saidoituong", "error"],
    [null, "success"],
  ];
  // The calls are one hour apart. All have a duration of 65 seconds, shown as 01:05, although
  // Callin shows it just for successful calls. 1800000000 is 08:00 UTC on 15 January 2027, and the
  // expected 15:00 is seven hours ahead of that.
  const calls = statuses.map(([conversation_status, status], index): Partial<ContactCallHistoryEntry> => {
    const call = { id: index, job_id: 101, title: "Insurance", duration: 65, waiting_duration: 12 };
    return { ...call, call_at: 1_800_000_000 + index * 3600, conversation_status, status };
  });
  // With page 1 of 2, the list has a next page to ask for when its end is reached.
  const reply = { success: true, calls: { data: calls, current_page: 1, last_page: 2 } };
  // The reply must be in place before the contact is found, because the lists load as soon as they
  // get its id.
  await sandbox.control("faults", { path: "/jobs/all/calls", reply });
  const session = await sandbox.login("linh");
  const contact = new CallerContact(session.token, customer.phone);
  renderScreen(<Tabs contact={contact} />, session);
  // The tabs are rendered while the contact is still unknown, so this also covers the change from
  // no contact to a found one.
  await act(() => contact.find());
  // Reads the rows of a tab as strings. It waits for a date to appear, then reports the end of the
  // list by hand, since no scrolling takes place in the test. The split relies on call times at
  // full hours: "15:00, " ends a row, while the duration "(01:05), " does not.
  const readTab = async (name: string) => {
    fireEvent.press(screen.getByRole("tab", { name }));
    await screen.findAllByText(/2027/);
    const list = screen.UNSAFE_getByType(FlatList);
    act(() => list.props.onEndReached());
    const texts = within(list).getAllByText(/./);
    const text = texts.map(({ props }) => props.children.replace("\u00A0", " ")).join(", ");
    // Each row ends with the time of the call.
    return text.split(/(?<=\d:00), /);
  };
  expect(await readTab("Callout")).toEqual([
    "Busy, (01:05), Insurance (101), 2027/01/15 15:00",
    "Can talk, (01:05), Insurance (101), 2027/01/15 16:00",
    "No signal, (01:05), Insurance (101), 2027/01/15 17:00",
    "No need, (01:05), Insurance (101), 2027/01/15 18:00",
    "Reject, (01:05), Insurance (101), 2027/01/15 19:00",
    "Unknown, (01:05), Insurance (101), 2027/01/15 20:00",
  ]);
  expect(await readTab("Callin")).toEqual([
    "Success, (01:05), Wait 12s, 2027/01/15 15:00",
    "Reject, Wait 12s, 2027/01/15 16:00",
    "Not answer, Wait 12s, 2027/01/15 17:00",
    "Cancel, Wait 12s, 2027/01/15 18:00",
    "Unknown, Wait 12s, 2027/01/15 19:00",
    "Success, (01:05), Wait 12s, 2027/01/15 20:00",
  ]);
  // The requests for the second pages may still be under way. They are sorted because both lists
  // load independently, hidden or not, and their order is not fixed.
  await waitFor(async () => {
    const requests: { query: Record<string, string> }[] = await sandbox.received("/jobs/all/calls");
    const pages = requests.map(
      ({ query: { contact_id, history, type, page } }) =>
        `${contact_id}: history ${history}, type ${type}, page ${page}`,
    );
    expect(pages.sort()).toEqual([
      `${customer.id}: history 1, type 1, page 1`,
      `${customer.id}: history 1, type 1, page 2`,
      `${customer.id}: history 1, type 2, page 1`,
      `${customer.id}: history 1, type 2, page 2`,
    ]);
  });
});
