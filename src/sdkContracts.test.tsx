/*
 * Checks the behavior that a host application relies on in the chat SDK and the feed SDK. Each row
 * of one table holds a description, an async function and the expected result; the single test
 * body at the end runs the function and compares. Most functions open an SDK with some server
 * operations replaced, drive it through visible texts, buttons or delegate and emitter events, and
 * return what was shown, called or stored. The application state and its listener spy are shared
 * by the cases, so the spy's calls are cleared before each one.
 */
import { act, fireEvent, screen } from "@testing-library/react-native";
import type { ChatMessage } from "corvex/sdk/core/records/chat";
import type { CorvexSdk } from "corvex/sdk/ui/CorvexSdk";
import {
  me,
  nam,
  openSdk,
  perform,
  pressButton,
  pressText,
  renderInSafeArea,
  shownTexts,
} from "corvex/sdk/ui/testing/openSdk";
import { DateTimeFormatter } from "corvex/sdk/ui/tools/DateTimeFormatter";
import { getDocumentAsync } from "expo-document-picker";
import { pickDocument } from "kit/platform/files/pickDocument";
import { AppState, type AppStateStatus } from "react-native";
import { createTesselSdk } from "./common/createTesselSdk";
import { createAppStore } from "./store/createAppStore";

// Native modules that the SDK's screens import.
jest.mock("kit/platform/files/describeFile", () => ({ describeFile: async () => ({ size: 9 }) }));
// The mock has no result of its own, so a case that picks a document has to set one first.
jest.mock("expo-document-picker", () => ({ getDocumentAsync: jest.fn() }));
// Replaces the drawing surface with a component that renders nothing but still fills the ref with
// toPng, so a finished drawing can be exported. React is required inside the factory because Jest
// hoists jest.mock above the imports.
jest.mock("kit/platform/files/SketchPicture", () => {
  const { useImperativeHandle } = jest.requireActual("react");
  const SketchPicture = ({ ref }: { ref: unknown }) => {
    useImperativeHandle(ref, () => ({ toPng: async () => "iVBORw0KGgo=" }));
    return null;
  };
  return { SketchPicture };
});

/**
 * The spy still calls the real addEventListener and records its arguments, which gives
 * changeAppState the listeners to run. Without the clearing, it would also run listeners from
 * earlier cases.
 */
const addAppStateListener = jest.spyOn(AppState, "addEventListener");
beforeEach(() => addAppStateListener.mockClear());

/** Moves the application to the foreground or the background. */
const changeAppState = (state: AppStateStatus) =>
  perform(() => {
    // The state is set before the listeners run, so code that reads AppState.currentState inside a
    // listener sees the new value.
    AppState.currentState = state;
    for (const [, onChange] of addAppStateListener.mock.calls) onChange(state as never);
  });

const userChat = { chatType: 1, chatId: nam.userId };
/**
 * The ID doubles as the minute of creation: months count from 0, so message 1 is created on
 * 2026/05/17 at 09:01. That makes IDs and times rise together.
 */
const createMessage = (msgId: number, senderId = nam.userId): ChatMessage => ({
  ...userChat,
  senderId,
  receiverId: me,
  msgId,
  type: 1,
  text: `Alo ${msgId}`,
  status: 2,
  deleted: 0,
  created: new Date(2026, 4, 17, 9, msgId).getTime(),
  modified: Date.now(),
});

/**
 * A grant and a release at one point stand for a stroke. The exported picture comes from the
 * mocked toPng, so the coordinates don't influence it.
 */
async function draw() {
  const canvas = screen.getByLabelText("Drawing area");
  fireEvent(canvas, "responderGrant", { nativeEvent: { locationX: 1, locationY: 1 } });
  fireEvent(canvas, "responderRelease");
  await pressButton("Done");
}

/**
 * The screens name their selection callback differently. Each case therefore renames onChosen to
 * the name its screen expects and passes the other two callbacks on unchanged.
 */
interface HostCallbacks {
  onChosen: () => undefined;
  onDoneClose: () => void;
  onBackButtonPressed: () => void;
}

/**
 * Opens a screen of the chat SDK and selects something on it. Returns the names of the host application's callbacks
 * that have run, and the number of screens that are still open, because the host has to close them itself.
 */
const pickOnScreen =
  (open: (sdk: CorvexSdk, host: HostCallbacks) => void, pick: () => Promise<void>) => async () => {
    const sdk = openSdk({}, { getInitialMembers: async () => ["u7"] });
    const finishedCallbacks: string[] = [];
    // The void operator discards the new length that push returns, so the callback returns
    // undefined, as the type of onChosen requires.
    const recordCallback = (callbackName: string) => () => void finishedCallbacks.push(callbackName);
    const host = {
      onChosen: recordCallback("chosen"),
      onDoneClose: recordCallback("done"),
      onBackButtonPressed: recordCallback("left"),
    };
    await perform(() => open(sdk, host));
    await pick();
    // The navigation length is read after the pick, so it shows whether the SDK has closed the
    // screen on its own.
    return [finishedCallbacks, sdk.getSnapshot().navigation.length];
  };
/**
 * The order matters: the selection is reported before the request to close. The 1 is the screen
 * that is still open, and "left" is absent because the back button was not used.
 */
const closedByHost = [["chosen", "done"], 1];

/**
 * Month, day, hour, minute and second all have one digit, so missing padding would show in the
 * result.
 */
const time = new Date(2019, 2, 5, 8, 5, 9);
/**
 * Returns a function instead of a result, because the table runs its entries later. The date is of
 * unknown type so that a case can pass text such as "never".
 */
const format =
  (pattern: string, date: unknown = time) =>
  async () =>
    new DateTimeFormatter().formatDate(date as Date, pattern);

// Every entry is run by the same test body, so a case has to return its observation rather than
// assert it.
test.each<[promise: string, keep: () => Promise<unknown>, expected: unknown]>([
  [
    "showSelectMembers reports the selection, and the host closes the screen",
    pickOnScreen(
      (sdk, { onChosen: onSelectDone, ...host }) =>
        sdk.showSelectMembers({ headerTitle: "", onSelectDone, ...host }),
      async () => {
        // With several members possible, a press only marks one, and Done completes the selection.
        // The single-member case below completes with the press alone.
        await pressText(nam.fullname);
        await pressButton("Done");
      },
    ),
    closedByHost,
  ],
  [
    "showSelectMember reports the selection, and the host closes the screen",
    pickOnScreen(
      (sdk, { onChosen: onSelectDone, ...host }) =>
        sdk.showSelectMember({ headerTitle: "", members: [nam], onSelectDone, ...host }),
      () => pressText(nam.fullname),
    ),
    closedByHost,
  ],
  [
    "showGroupInputName reports the name, and the host closes the screen",
    pickOnScreen(
      (sdk, { onChosen: onInputDone, ...host }) => sdk.showGroupInputName({ onInputDone, ...host }),
      async () => {
        fireEvent.changeText(screen.getByLabelText("Group name"), "Chim Cắt");
        await pressText("Done");
      },
    ),
    closedByHost,
  ],
  [
    "showSelectPhoneNumber reports the number, and the host closes the screen",
    pickOnScreen(
      (sdk, { onChosen: onSelectDone, ...host }) =>
        sdk.showSelectPhoneNumber({ phoneNumbers: ["02873000111"], onSelectDone, ...host }),
      () => pressText("02873000111"),
    ),
    closedByHost,
  ],
  [
    "showSketchDrawing reports the picture, and the host closes the screen",
    pickOnScreen(
      (sdk, { onChosen: onImageBase64StringGenerated, ...host }) =>
        sdk.showSketchDrawing({ onImageBase64StringGenerated, ...host }),
      draw,
    ),
    closedByHost,
  ],
  [
    "showSelectMember works without members",
    async () => {
      // getByText throws if the text is missing, so a failure appears as a rejection, not as
      // false.
      const sdk = openSdk();
      await perform(() => sdk.showSelectMember({ headerTitle: "", onSelectDone: () => {} }));
      return Boolean(screen.getByText("No Member"));
    },
    true,
  ],
  [
    "showSelectPhoneNumber works without phone numbers",
    async () => {
      const sdk = openSdk();
      await perform(() => sdk.showSelectPhoneNumber({ onSelectDone: () => {} }));
      return Boolean(screen.getByText("Cancel"));
    },
    true,
  ],
  [
    "a press on a chat's title passes the chat partner to the host",
    async () => {
      const sdk = openSdk();
      const onChatTargetPressed = jest.fn();
      await perform(() => sdk.startChat({ ...userChat, onChatTargetPressed }));
      await pressText(nam.fullname);
      // lastCall is the list of arguments of the latest call, hence the array around the expected
      // object. It is undefined if the host was not called, which also fails the comparison.
      return onChatTargetPressed.mock.lastCall;
    },
    [{ ...userChat, chatTarget: nam }],
  ],
  ["DateTimeFormatter formats a date by a pattern", format("YYYY/MM/DD HH:mm:ss"), "2019/03/05 08:05:09"],
  [
    "DateTimeFormatter pads only double letters, and replaces only the first occurrence",
    format("D/M D"),
    "5/3 D",
  ],
  ["DateTimeFormatter returns an empty string for an invalid date", format("YYYY", "never"), ""],

  [
    "a chat shows the other user's last visit, and when each message was written",
    async () => {
      // Message 2 is the user's own and message 1 is from the chat partner. Only the received one
      // is expected with a time, a name and an avatar letter; the own one has its delivery state
      // instead.
      const getModifiedMessages = async () => ({ done: 1, list: [createMessage(2, me), createMessage(1)] });
      const sdk = openSdk({ getModifiedMessages });
      await perform(() => sdk.startChat(userChat));
      return shownTexts();
    },
    [
      ...["Back", "P", nam.fullname, "Last seen 5 hours ago", "Voice call", "Video call"],
      ...["Alo 2", "Delivered", "✓"],
      ...["2026/05/17 09:01", "P", nam.fullname, "Alo 1"],
      ...["Sticker", "Attach", "Enter text...", "Send"],
    ],
  ],
  [
    "a profile shows the user's last visit",
    async () => {
      const sdk = openSdk();
      await perform(() => sdk.showUser({ userId: nam.userId }));
      return shownTexts();
    },
    [
      ...["User Information", "Back", "P", nam.fullname, "Last seen 5 hours ago"],
      ...["Start chat", "Voice call", "Video call"],
    ],
  ],
  ...(["a chat", "a profile"] as const).map((place): [string, () => Promise<unknown>, unknown] => [
    `the buttons of ${place} start a voice call and a video call`,
    async () => {
      const startFreeCall = jest.fn(async () => null);
      const sdk = openSdk({ startFreeCall });
      for (const name of ["Voice call", "Video call"]) {
        await perform(() => (place === "a chat" ? sdk.startChat(userChat) : sdk.showUser(nam)));
        await pressButton(name);
        // Closes the screen so that the next pass presses its button on a newly opened one.
        await perform(() => sdk.dismiss());
      }
      // Holds one argument list for each call, in order, so a call started twice or with the wrong
      // media type would fail.
      return startFreeCall.mock.calls;
    },
    [[{ mediaType: 1, toUserId: nam.userId }], [{ mediaType: 2, toUserId: nam.userId }]],
  ]),
  [
    "the server is notified when the application moves to the background and back",
    async () => {
      const changeApplicationState = jest.fn();
      // The SDK has to be opened before the state changes, because changeAppState reaches only
      // listeners that are already registered.
      openSdk({ changeApplicationState });
      await changeAppState("background");
      await changeAppState("active");
      return changeApplicationState.mock.calls;
    },
    [[{ state: 1 }], [{ state: 2 }]],
  ],
  [
    "a received message is reported as delivered, and as seen while its chat is open in the foreground",
    async () => {
      // Collects the status reports in the order in which they are made, so the comparison covers
      // their sequence as well as their content.
      const steps: unknown[] = [];
      const group = { type: 0, groupId: 12, name: "Chim Cắt", adminId: me, memberIds: [me], members: [nam] };
      const sdk = openSdk({
        changeMessageStatus: async ({ messageStatus, ...message }: { messageStatus: number }) =>
          void steps.push([messageStatus === 3 ? "seen" : "delivered", message]),
        getDetailsGroup: async () => group,
      });
      // Delivers a message through the SDK's delegate, as if it came from the server. The group's
      // chatType and chatId have to follow the spread, or those of the user chat would remain.
      const receive = (msgId: number) =>
        perform(() => {
          const message = { ...createMessage(msgId), chatType: 2, chatId: 12 };
          sdk.CorvexCore.Delegates.onHasNewMessage(null, message);
        });
      await changeAppState("active");
      await receive(1);
      // Message 1 arrived before the chat was opened and is expected only as delivered. Message 2
      // arrives with the chat open, so it is expected as delivered and then as seen.
      await perform(() => sdk.startChat({ chatType: 2, chatId: 12 }));
      await receive(2);
      await changeAppState("background");
      await receive(3);
      // Marks the return to the foreground. Message 3 must be reported as seen after this marker,
      // which shows that an open chat in the background does not count as seen.
      steps.push("back");
      await changeAppState("active");
      return steps;
    },
    [
      ["delivered", { chatType: 2, chatId: 12, messageSenderId: nam.userId, msgId: 1 }],
      ["delivered", { chatType: 2, chatId: 12, messageSenderId: nam.userId, msgId: 2 }],
      ["seen", { chatType: 2, chatId: 12, messageSenderId: nam.userId, msgId: 2 }],
      ["delivered", { chatType: 2, chatId: 12, messageSenderId: nam.userId, msgId: 3 }],
      "back",
      ["seen", { chatType: 2, chatId: 12, messageSenderId: nam.userId, msgId: 3 }],
    ],
  ],
  [
    "without a connection a drawing is not sent, and stays open",
    async () => {
      const sdk = openSdk({ isAuthenticated: false });
      await perform(() => sdk.startChat(userChat));
      await pressButton("Attach");
      await pressText("Drawing");
      await draw();
      // Both screens must remain, with the drawing on top of the chat, so the agent's picture is
      // not lost.
      return sdk.getSnapshot().navigation.map((entry) => entry.screen);
    },
    ["ChatComponent", "SketchDrawingComponent"],
  ],
  [
    "a logout closes all screens and removes the user's data",
    async () => {
      // The failing newMessage keeps the message in the outbox. Otherwise there might be nothing
      // left there for the logout to remove.
      const sdk = openSdk({ newMessage: async () => Promise.reject(new Error("No connection")) });
      // A function rather than a value, because the same three counts are taken before and after
      // the logout. The first must be [1, 1, 1], or the zeros afterwards would prove nothing.
      const state = () => [
        sdk.getSnapshot().navigation.length,
        sdk.Outbox.getMessages(userChat).length,
        sdk.People.getSnapshot().users.size,
      ];
      await perform(() => sdk.startChat(userChat));
      await act(() => sdk.Outbox.send(userChat, { text: "Alo" }));
      const before = state();
      await perform(() => sdk.CorvexCore.Delegates.onDisconnectReturn(null, null));
      return [before, state()];
    },
    [
      [1, 1, 1],
      [0, 0, 0],
    ],
  ],

  [
    "after a reconnect the call log is reloaded, and keeps calls that were reported meanwhile",
    async () => {
      const call = { callType: 2, callStatus: 0, duration: 1 };
      const createLogEntry = (callId: number) => ({
        ...call,
        callId,
        recordTime: callId,
        fromPhoneNumber: `${callId}`,
      });
      // The server's list and the promise that delays it are variables, so the case can change
      // both between the first load and the reload.
      let list = [createLogEntry(2), createLogEntry(1)];
      let resolveResponse = () => {};
      let response = Promise.resolve();
      const sdk = openSdk({
        getPaidCallLogs: async () => {
          await response;
          return { done: 1, list };
        },
      });
      // Each call's phone number is its one-digit ID, so this pattern picks out the calls, in the
      // order shown. queryAllByText returns an empty list instead of throwing if there are none.
      const getShownNumbers = () => screen.queryAllByText(/^\d$/).map(({ props }) => props.children);
      await perform(() => sdk.showCallLogs());
      list = [createLogEntry(3), createLogEntry(2)];
      // Holds back the next response until resolveResponse runs. The Promise constructor calls its
      // function at once, so the resolver is set before the reconnect is reported.
      response = new Promise((resolve) => {
        resolveResponse = resolve;
      });
      const user = { userId: 3, corVexUserId: "u3", fullname: "" };
      await act(async () =>
        sdk.EventEmitter.emit("EVENT_NAME_ON_AUTO_RECONNECTED", { error: null, result: user }),
      );
      const shown = [getShownNumbers()];
      // Call 4 is reported while the reload is still waiting, so it is missing from the server's
      // list of 3 and 2.
      await act(async () =>
        sdk.EventEmitter.emit("EVENT_NAME_PAID_CALL_LOG_RETURN", {
          error: null,
          result: createLogEntry(4) as never,
        }),
      );
      shown.push(getShownNumbers());
      // Now the reload ends. The result has to be 4, 3, 2: call 4 is kept although the response
      // lacks it, and call 1 disappears because the new list no longer contains it.
      await perform(() => resolveResponse());
      return [...shown, getShownNumbers()];
    },
    [
      ["2", "1"],
      ["4", "2", "1"],
      ["4", "3", "2"],
    ],
  ],
  [
    "an empty file is neither uploaded nor sent",
    async () => {
      const send = jest.fn();
      const { Outbox } = openSdk({ newMessage: send });
      const chat = { chatType: 1, chatId: nam.userId };
      const file = { name: "a.txt", length: 0, type: 8, url: "file:///a.txt" };
      // The same mock serves as newMessage and as the third argument of send, so an empty list of
      // calls rules out the use of either. The message itself stays in the outbox with status -1.
      await Outbox.send(chat, { file }, send);
      return [send.mock.calls, Outbox.getMessages(chat).map(({ status }) => status)];
    },
    [[], [-1]],
  ],
  [
    "pickDocument reads the size of a file if the picker does not provide it",
    async () => {
      // The size of null makes pickDocument fall back to the mocked describeFile, which supplies
      // the 9. The asset has no MIME type either, so the generic one is expected.
      const asset = { uri: "file:///a.txt", name: "a.txt", size: null };
      jest.mocked(getDocumentAsync).mockResolvedValue({ canceled: false, assets: [asset] } as never);
      return pickDocument();
    },
    { uri: "file:///a.txt", name: "a.txt", size: 9, mimeType: "application/octet-stream" },
  ],

  [
    "getCoreInstances of the feed SDK returns its services, constants and tools",
    async () => {
      const { getCoreInstances } = createTesselSdk(createAppStore());
      const { eventNameConstant, Language, Theme, TesselCore, Delegate, EventEmitter, ...tools } =
        getCoreInstances();
      const { DateFormatter, FileHandler } = tools;
      return {
        parts: [Language, Theme, TesselCore, Delegate, EventEmitter, DateFormatter].every(Boolean),
        names: Object.keys(eventNameConstant).length,
        files: ["/a/b.png", "b.png", "/a/"].map(FileHandler.getNameFromPath),
      };
    },
    { parts: true, names: 4, files: ["b.png", "b.png", ""] },
  ],
  [
    "renderFeedDetailsComponent without a feed key shows an error",
    async () => {
      const sdk = createTesselSdk(createAppStore());
      // Sets the token and the user directly, so the component can be rendered without connecting
      // first.
      Object.assign(sdk.TesselCore, { accessToken: "token", connectedUser: {} });
      renderInSafeArea(sdk.renderFeedDetailsComponent({}));
      // The error appears asynchronously, so findByText keeps looking for up to ten seconds and
      // rejects if it doesn't come.
      return Boolean(await screen.findByText("Not found", undefined, { timeout: 10_000 }));
    },
    true,
  ],
])("%s", async (_, run, expected) => {
  expect(await run()).toEqual(expected);
});
