/*
 * Runs the ticket form against a sandbox server and checks both what the agent sees and what the
 * server receives. Each test logs in and renders the form through `openForm`, operates it by
 * labels and roles, and then reads the recorded requests. Faults set with `sandbox.control` make a
 * request fail or replace its reply. Results of a submit are awaited through the alerts, because
 * the requests are asynchronous.
 */
import { act, fireEvent, screen, waitFor } from "@testing-library/react-native";
import { RefreshControl } from "kit/platform/input/RefreshControl";
import { BackHandler } from "react-native";
import type { Ticket } from "../../../api/records/callCenter";
import { CallConstants } from "../../../constants/CallConstants";
import { renderScreen } from "../../../testing/renderScreen";
import { prepareSandbox } from "../../../testing/sandbox";
import { CallerContact } from "../CallerContact";
import { customer, getLastAlert, press, showAlert, submitTicket } from "../testing/callScreen";
import { TicketForm } from "./TicketForm";

const sandbox = prepareSandbox();
/**
 * Records the registered listeners, so that a test can call one of them as if the key had been
 * pressed.
 */
const listenToBackKey = jest.spyOn(BackHandler, "addEventListener");
/**
 * Calls the handler that was registered last, which is the second argument of `addEventListener`.
 * Without a registration nothing happens.
 */
const pressBackKey = () => act(() => void listenToBackKey.mock.lastCall?.[1]({} as never));
const ignore = () => {};

async function openForm(phone = "") {
  const session = await sandbox.login("linh");
  const contact = new CallerContact(session.token, phone);
  const call = { type: CallConstants.CALL_TYPE_INBOUND, providerCallId: "in-1", contact };
  renderScreen(
    <TicketForm show call={call} callConnected onCallSubmitted={ignore} onCallRefused={ignore} />,
    session,
  );
}

/**
 * Creations and updates arrive at the same path, so the result lists both in the order of the
 * submits.
 */
const getSentTickets = async (): Promise<Ticket[]> =>
  (await sandbox.received("/tickets")).map(({ body }: { body: Ticket }) => body);

test("the form lists the company's active fields, also if they are loaded only after a retry", async () => {
  // Only one request fails, so the retry gets the definitions.
  await sandbox.control("faults", { path: "/tickets/custom_properties/0", status: 500, count: 1 });
  await openForm();
  fireEvent.changeText(await screen.findByLabelText("Title"), "A question");
  await press("Try again");
  // The number 3 is absent from the expected titles because an inactive attribute is not shown but
  // still takes up its position.
  const titles = await screen.findAllByText(/^\d\. /);
  expect(titles.map(({ props }) => props.children.trim())).toEqual([
    "1. Kênh khách biết đến (*)",
    "2. Hẹn gọi lại",
    "4. Gói đang dùng",
    "5. Nơi ở",
    "6. Số hợp đồng",
  ]);
  // The title was typed before the retry, so loading the definitions again must not reset the
  // inputs.
  expect(screen.getByLabelText("Title")).toHaveDisplayValue("A question");
});

test("each option is sent with its own value, and the contact is searched for if that has not been done", async () => {
  await openForm(customer.phone);
  await submitTicket();
  // Each row holds the options to change before the next submit. Inputs that are not named keep
  // their choice: the last row changes only two, so type and priority stay at 3.
  const laterOptions = [
    ["Random", "Normal", "Processing", "Yes"],
    ["Problem", "High", "Pending"],
    ["Mission", "Emergency", "Closed"],
    ["No", "Cancel"],
  ];
  for (const [index, names] of laterOptions.entries()) {
    // The alert of the previous submit has to appear before the next change. With index 0, this
    // waits for the alert of the first submit.
    await waitFor(() => expect(showAlert).toHaveBeenCalledTimes(index + 1));
    for (const name of names) fireEvent.press(screen.getByRole("radio", { name }));
    await press("Submit");
  }
  await waitFor(() => expect(showAlert).toHaveBeenCalledTimes(5));
  const tickets = await getSentTickets();
  // The form got only a phone number, so the ID proves that the contact was looked up.
  expect(tickets[0]).toMatchObject({ contact_id: customer.id, phone: customer.phone });
  expect(tickets.map((ticket) => [ticket.type, ticket.priority, ticket.status, ticket.is_private])).toEqual([
    [0, 0, 0, 0],
    [1, 1, 1, 1],
    [2, 2, 2, 1],
    [3, 3, 3, 1],
    [3, 3, 4, 0],
  ]);
});

test("pulling the form down asks before it discards changes, and shows the ticket that the server has stored", async () => {
  // Calls the handler of the control directly instead of simulating the gesture.
  const pullDown = () => act(() => void screen.UNSAFE_getByType(RefreshControl).props.onRefresh());
  await openForm();
  await press("Related user");
  await screen.findByRole("button", { name: "Phạm Hoài Nam (1002)" });
  // The back key has to close the list without selecting anybody, so the list is opened again
  // afterwards.
  pressBackKey();
  expect(screen.queryByRole("button", { name: "Phạm Hoài Nam (1002)" })).toBeNull();
  await press("Related user");
  await press("Phạm Hoài Nam (1002)");
  await press("Assign user");
  await press("Lê Thu Thảo (1003)");
  pullDown();
  expect(getLastAlert()).toBe("Are you sure to discard changed and refresh?");

  // The server assigns the ticket to another colleague.
  const storedTicket: Ticket = {
    id: 601,
    subject: "Urgent",
    type: 1,
    priority: 3,
    status: 1,
    is_private: 1,
    note: "Forwarded",
    involves: 1002,
    assigned: 1005,
    attributes: [
      { property_id: 501, data: ["flyer"] },
      { property_id: 504, data: "family" },
    ],
  };
  // The reply differs from the submitted inputs, which shows later whether the form displays the
  // stored ticket or its own values.
  await sandbox.control("faults", { path: "/tickets", reply: { success: true, data: storedTicket } });
  await submitTicket();
  await waitFor(() => expect(getLastAlert()).toBe("Create ticket successfully"));
  expect(await getSentTickets()).toMatchObject([{ subject: "A question", involves: 1002, assigned: 1003 }]);
  // Counted before the refresh, so that exactly one further request can be expected after it.
  const attributeRequests = await sandbox.received("/tickets/custom_properties/0");
  pullDown();
  // The last alert is still the success message: without unsaved changes, the refresh does not
  // ask.
  expect(getLastAlert()).toBe("Create ticket successfully");
  await screen.findByRole("button", { name: "Assign user: Vũ Thanh Hoa (1005)" });
  expect(await sandbox.received("/tickets/custom_properties/0")).toHaveLength(attributeRequests.length + 1);

  expect(screen.getByRole("radio", { name: "Cả nhà" })).toBeChecked();
  // Ticks another option and unticks it again.
  for (const _ of [1, 2]) fireEvent.press(screen.getByRole("checkbox", { name: "Mạng xã hội" }));
  await press("Submit");
  await waitFor(() => expect(getLastAlert()).toBe("Update ticket successfully"));
  const [, update] = await getSentTickets();
  // Ticking and unticking has to lead back to `["flyer"]`, and the update has to carry the ID of
  // the stored ticket.
  expect(update).toEqual(storedTicket);
});
