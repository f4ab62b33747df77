/*
 * Renders the call log with logged-in sandbox data and checks it from the agent's side. The first
 * test replaces the server's reply with calls of different outcomes, flattens each row into one
 * line of text and then presses all rows. The second uses the sandbox's own calls to check the
 * filter of the surrounding screen.
 */
import { basename } from "node:path";
import { fireEvent, screen, within } from "@testing-library/react-native";
import { RouteNames } from "../../../constants/RouteNames";
import { renderScreen } from "../../../testing/renderScreen";
import { prepareSandbox } from "../../../testing/sandbox";
import { CallCallCenterScreen } from "./CallCallCenterScreen";
import { CallCenterCallsList } from "./CallCenterCallsList";

const sandbox = prepareSandbox();

test("each call shows its numbers, agent and time, and a press opens the screen to call the customer", async () => {
  // 1,800,000,000 seconds is 08:00 UTC on 15 January 2027. The rows show 15:00, so the test
  // expects a time zone seven hours ahead. The outgoing calls are 3,600 seconds later, at 16:00.
  const incoming = { type: "inbound", to: "0280000001", call_at: 1_800_000_000 };
  const outgoing = { type: "outbound", from: "0280000002", agent_fullname: "Linh", call_at: 1_800_003_600 };
  const calls = [
    { ...incoming, id: 1, status: "missed", from: "" },
    { ...incoming, id: 2, status: "success", from: "0120000007", agent_fullname: "Nam" },
    { ...outgoing, id: 3, status: "reject", to: "0120000008" },
    { ...outgoing, id: 4, status: "success", to: "0120000009" },
    { ...outgoing, id: 5, status: "not_answer", to: "0120000010" },
    { ...incoming, id: 6, status: "hangup", from: "0120000011" },
  ];
  // The current page is also the last one, so these six calls are the whole log.
  const reply = { success: true, data: { data: calls, current_page: 1, last_page: 1 } };
  await sandbox.control("faults", { path: "/cc/calls", reply });
  const { instances } = renderScreen(<CallCenterCallsList filter="allCalls" />, await sandbox.login("linh"));
  const navigate = jest.spyOn(instances.NavigationService, "navigate").mockReturnValue();
  await screen.findByText("Anonymous");
  const [{ query }] = await sandbox.received("/cc/calls");
  // Both times are in seconds.
  expect(query).toMatchObject({ from_time: "-1000", to_time: expect.stringMatching(/^\d{10}$/) });

  const rows = screen.getAllByRole("button", { name: /Call/ });
  const rowTexts = rows.map((row) => {
    // The icon is the labelled element in the row. Its `testUri` is the path of the image file in
    // tests, of which the name is enough here.
    const { source, accessibilityLabel } = within(row).getByLabelText(/./).props;
    const texts = within(row)
      .getAllByText(/./)
      .map(({ props }) => props.children.replace("\u00A0", " "));
    return [basename(source.testUri), accessibilityLabel, ...texts].join(", ");
  });
  // The icon's arrow follows the direction of the call and its colour the outcome. "hangup" is
  // shown like "not_answer".
  expect(rowTexts).toEqual([
    "call_in_red.png, Miss calls, Anonymous, Call to 0280000001 - 2027/01/15 15:00",
    "call_in_green.png, Success, 0120000007, (Nam), Call to 0280000001 - 2027/01/15 15:00",
    "call_out_red.png, Reject, 0120000008, (Linh), Call from 0280000002 - 2027/01/15 16:00",
    "call_out_green.png, Success, 0120000009, (Linh), Call from 0280000002 - 2027/01/15 16:00",
    "call_out_yellow.png, Not answer, 0120000010, (Linh), Call from 0280000002 - 2027/01/15 16:00",
    "call_in_yellow.png, Not answer, 0120000011, Call to 0280000001 - 2027/01/15 15:00",
  ]);
  // The customer who hides the number cannot be called back.
  for (const row of rows) fireEvent.press(row);
  // The number to call is the other side of each call: `from` for incoming ones and `to` for
  // outgoing ones.
  expect(navigate.mock.calls).toEqual(
    ["0120000007", "0120000008", "0120000009", "0120000010", "0120000011"].map((toPhoneNumber) => [
      RouteNames.NAVIGATION_SCREEN_CALL_CENTER_CALLOUT,
      { toPhoneNumber },
    ]),
  );
});

test("the log shows the missed calls first, and all calls after a press on All", async () => {
  renderScreen(<CallCallCenterScreen />, await sandbox.login("linh"));
  // A set ignores how many calls share an outcome, so the test does not depend on the amount of
  // sandbox data.
  const getOutcomes = async () => {
    const icons = await screen.findAllByLabelText(/^(Miss calls|Success|Not answer|Reject)$/);
    return new Set(icons.map(({ props }) => props.accessibilityLabel));
  };
  expect(await getOutcomes()).toEqual(new Set(["Miss calls"]));
  fireEvent.press(screen.getByRole("tab", { name: "All" }));
  // The old rows disappear with the press because the list gets a new key. The search therefore
  // waits for the new ones.
  expect(await getOutcomes()).toContain("Success");
});
