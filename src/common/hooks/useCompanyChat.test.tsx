/*
 * Presses a chat button against a fake SDK and checks whether a chat or an alert follows. The
 * table in the first test covers the outcomes of the company lookup, including a missing
 * connection and a missing company id. The second test holds the lookup open, changes what is on
 * the screen, and only then lets it fail. In both, the SDK is provided after rendering, so the
 * hook has to pick it up before the button is pressed.
 */
import { NavigationContext } from "@react-navigation/native";
import { act, fireEvent, screen } from "@testing-library/react-native";
import { Alert } from "kit/layers/alert";
import { getNextSequenceNumber, openCalls } from "kit/layers/stackingOrder";
import { Text } from "react-native";
import { provideInstance } from "../../services/waitForInstance";
import { renderScreen } from "../../testing/renderScreen";
import { useCompanyChat } from "./useCompanyChat";

/**
 * Shared by all tests here, so each one clears the recorded calls before it starts.
 */
const alert = jest.spyOn(Alert, "alert").mockReturnValue(() => {});

function ChatButton({ id }: { id?: number }) {
  const startChat = useCompanyChat({
    notReady: "not ready",
    failed: "failed",
    notConnected: "no connection",
  });
  return <Text onPress={() => startChat(id)}>Chat</Text>;
}

/**
 * `createResponse(0)` lists a company whose user id is 0, which means that nobody there uses the
 * chat. `createResponse()` has an empty list, so the company was not found.
 */
const createResponse = (...userIds: number[]) => ({ list: userIds.map((userId) => ({ userId })) });

test.each([
  ["opens the chat", 11, true, createResponse(7), null],
  ["shows a warning if the company has no chat user", 11, true, createResponse(0), ["Warning", "not ready"]],
  [
    "shows an error if the chat service does not find the company",
    11,
    true,
    createResponse(),
    ["Error", "failed"],
  ],
  ["shows an error if the request fails", 11, true, null, ["Error", "failed"]],
  ["shows an error if the company is not loaded", undefined, true, createResponse(7), ["Error", "failed"]],
  ["shows an error without a connection", 11, false, createResponse(7), ["Error", "no connection"]],
])("%s", async (_case, id, slaveSocketConnected, response, expectedAlert) => {
  alert.mockClear();
  const startChat = jest.fn();
  // A null response in the table stands for a request that fails.
  const getUsersInformation = jest.fn(async () => response ?? Promise.reject(new Error("refused")));
  const CorvexCore = { slaveSocketConnected, getUsersInformation, chatConstants: { CHAT_TYPE_USER: 1 } };
  const { instances } = renderScreen(<ChatButton id={id} />, null);
  await act(async () => provideInstance(instances, "CorvexSdk", { CorvexCore, startChat } as never));
  await act(async () => fireEvent.press(screen.getByText("Chat")));
  expect(alert.mock.calls.map(([title, message]) => [title, message])).toEqual(
    expectedAlert ? [expectedAlert] : [],
  );
  // The chat has to open with the user id 7 from the response, not with the company id 11.
  expect(startChat.mock.calls).toEqual(expectedAlert ? [] : [[{ chatType: 1, chatId: 7 }]]);
  // The lookup uses the company id with its prefix, so 11 becomes "company_11".
  if (!expectedAlert) expect(getUsersInformation).toHaveBeenCalledWith({ corVexUserIds: ["company_11"] });
});

test.each([
  ["a call that has started", true],
  ["another screen that has opened", false],
])("an error is not shown on top of %s meanwhile", async (_, isCall) => {
  alert.mockClear();
  // The navigation object reads this variable at each call, so a later assignment changes the
  // focus without a new render.
  let isFocused = true;
  const navigation = { isFocused: () => isFocused } as never;
  let fail = () => {};
  const getUsersInformation = () =>
    new Promise((_, reject) => {
      // Replaced once the request starts, so `fail` has an effect only after the button has been
      // pressed.
      fail = () => reject(new Error("Timed out"));
    });
  const CorvexCore = { slaveSocketConnected: true, getUsersInformation };
  const { instances } = renderScreen(
    <NavigationContext value={navigation}>
      <ChatButton id={11} />
    </NavigationContext>,
  );
  await act(async () => provideInstance(instances, "CorvexSdk", { CorvexCore } as never));
  fireEvent.press(screen.getByText("Chat"));
  let endCall = () => {};
  await act(async () => {
    // The call gets a later sequence number than anything opened before it. Both changes happen
    // before `fail`, because the hook checks the visibility when the response arrives.
    if (isCall) endCall = openCalls.add({ plane: "screen", opened: getNextSequenceNumber() });
    else isFocused = false;
    fail();
  });
  expect(alert).not.toHaveBeenCalled();
  // Ends the call, because `openCalls` lives outside the rendered screen and would keep it for
  // later tests. In the other case this does nothing.
  act(endCall);
});
