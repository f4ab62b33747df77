import { render, screen } from "@testing-library/react-native";
import { Emitter } from "kit/sdk/Emitter";
import type { LastChatMessage } from "../../core/records/chat";
import { CorvexSdk } from "../CorvexSdk";
import { CorvexSdkContext } from "../useCorvexSdk";
import { ConversationLastMessageBlockComponent } from "./ConversationLastMessageBlockComponent";

// Mocks native modules that are not available in tests, but are imported by the screens of the SDK.
jest.mock("react-native-webrtc", () => ({}));
jest.mock("kit/platform/files/useSoundRecorder", () => ({}));

const me = 3;

test.each<[string, Partial<LastChatMessage>, marked: boolean]>([
  ["You: Em ơi", { type: 1, text: "Em ơi" }, true],
  ["You: [Sticker]", { type: 2, sticker: {} }, true],
  ["You: [File]", { type: 3, file: { type: 1 } }, true],
  ["You: [Location]", { type: 4, location: {} }, true],
  ["You:[ Cancel ]", { type: 1, text: "Em ơi", status: 6 }, false],
  ["You joined group", { type: 10, joined: { groupId: 12, joinId: me } }, false],
  // A type that this version does not support.
  ["You", { type: 0 }, false],
])("the last message of a conversation is shown as '%s'", (line, message, isMarked) => {
  const CorvexCore = { Delegates: {}, Events: new Emitter(), Clock: Date, authenticatedUser: { userId: me } };
  const lastMessage = { chatType: 1, chatId: 7, senderId: me, status: 1, ...message } as LastChatMessage;
  render(
    <CorvexSdkContext value={new CorvexSdk({ CorvexCore } as never)}>
      <ConversationLastMessageBlockComponent lastMessage={lastMessage} />
    </CorvexSdkContext>,
  );
  expect(screen.getByText(line)).toBeTruthy();
  expect(screen.queryAllByLabelText("Sent")).toHaveLength(isMarked ? 1 : 0);
});
