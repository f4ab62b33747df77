import { act, fireEvent, screen } from "@testing-library/react-native";
import { Alert } from "kit/layers/alert";
import { nextMoment, openCalls } from "kit/layers/places";
import { Text } from "react-native";
import { handOver } from "../../services/waitForInstance";
import { renderScreen } from "../../testing/renderScreen";
import { useCompanyChat } from "./useCompanyChat";

const alert = jest.spyOn(Alert, "alert").mockReturnValue(() => {});

function Company({ id }: { id?: number }) {
  const startChat = useCompanyChat({
    notReady: "not ready",
    failed: "failed",
    notConnected: "no connection",
  });
  return <Text onPress={() => startChat(id)}>Chat</Text>;
}

const found = (...userIds: number[]) => ({ list: userIds.map((userId) => ({ userId })) });

test.each([
  ["found", 11, true, found(7), null],
  ["without anybody who chats", 11, true, found(0), ["Warning", "not ready"]],
  ["unknown to the chat service", 11, true, found(), ["Error", "failed"]],
  ["not to be asked for", 11, true, null, ["Error", "failed"]],
  ["not loaded", undefined, true, found(7), ["Error", "failed"]],
  ["out of reach", 11, false, found(7), ["Error", "no connection"]],
])("a company that is %s", async (_case, id, slaveSocketConnected, answer, told) => {
  alert.mockClear();
  const startChat = jest.fn();
  const getUsersInformation = jest.fn(async () => answer ?? Promise.reject(new Error("refused")));
  const CorvexCore = { slaveSocketConnected, getUsersInformation, chatConstants: { CHAT_TYPE_USER: 1 } };
  const { instances } = renderScreen(<Company id={id} />, null);
  await act(async () => handOver(instances, "CorvexSdk", { CorvexCore, startChat } as never));
  await act(async () => fireEvent.press(screen.getByText("Chat")));
  expect(alert.mock.calls.map(([title, message]) => [title, message])).toEqual(told ? [told] : []);
  expect(startChat.mock.calls).toEqual(told ? [] : [[{ chatType: 1, chatId: 7 }]]);
  if (!told) expect(getUsersInformation).toHaveBeenCalledWith({ corVexUserIds: ["company_11"] });
});

test("what goes wrong after a call has come is not told over that call", async () => {
  alert.mockClear();
  let fail = () => {};
  const getUsersInformation = () =>
    new Promise((_, reject) => {
      fail = () => reject(new Error("Time is up"));
    });
  const CorvexCore = { slaveSocketConnected: true, getUsersInformation };
  const { instances } = renderScreen(<Company id={11} />, null);
  await act(async () => handOver(instances, "CorvexSdk", { CorvexCore } as never));
  fireEvent.press(screen.getByText("Chat"));
  await act(async () => {
    openCalls.add({ plane: "screen", opened: nextMoment() });
    fail();
  });
  expect(alert).not.toHaveBeenCalled();
});
