import { act, fireEvent, render, screen } from "@testing-library/react-native";
import type { CorvexUserInfo } from "corvex/sdk/core/records/users";
import { CorvexSdk } from "corvex/sdk/ui/CorvexSdk";
import { DateTimeFormatter } from "corvex/sdk/ui/tools/DateTimeFormatter";
import { getDocumentAsync } from "expo-document-picker";
import { pickDocument } from "kit/platform/files/pickDocument";
import { Emitter } from "kit/sdk/Emitter";
import type { ReactElement } from "react";
import { SafeAreaProvider } from "react-native-safe-area-context";
import { createTesselSdk } from "./common/createTesselSdk";
import { createAppStore } from "./store/createAppStore";

// Native modules that the SDK's screens import.
jest.mock("react-native-webrtc", () => ({}));
jest.mock("kit/platform/files/useSoundRecorder", () => ({}));
jest.mock("kit/platform/files/describeFile", () => ({ describeFile: async () => ({ size: 9 }) }));
jest.mock("expo-document-picker", () => ({ getDocumentAsync: jest.fn() }));
jest.mock("kit/platform/files/SketchPicture", () => {
  const { useImperativeHandle } = jest.requireActual("react");
  const SketchPicture = ({ ref }: { ref: unknown }) => {
    useImperativeHandle(ref, () => ({ toPng: async () => "iVBORw0KGgo=" }));
    return null;
  };
  return { SketchPicture };
});

const frame = { x: 0, y: 0, width: 390, height: 844 };
const insets = { top: 0, right: 0, bottom: 0, left: 0 };
const renderInSafeArea = (element: ReactElement) =>
  render(<SafeAreaProvider initialMetrics={{ frame, insets }}>{element}</SafeAreaProvider>);

const nam: CorvexUserInfo = {
  userId: 7,
  corVexUserId: "u7",
  fullname: "Phạm Hoài Nam",
  status: 1,
  lastVisitDate: 1,
};

/** Renders the screens of the chat SDK with a fake core. `core` overrides its members. */
function renderChats(core: object = {}) {
  const page = async () => ({ done: 1, page: 1, list: [] });
  const CorvexCore = {
    Delegates: {},
    Events: new Emitter(),
    Clock: Date,
    newUniqueId() {},
    uniqueId: 5,
    authenticatedUser: { userId: 3, corVexUserId: "u3" },
    isAuthenticated: true,
    slaveSocketConnected: true,
    getUsersInformation: async () => ({ done: 1, list: [nam] }),
    getUnreadMessages: page,
    getModifiedMessages: page,
    getModifiedFiles: page,
    ...core,
  };
  const sdk = new CorvexSdk({ CorvexCore, getInitialMembers: async () => ["u7"] } as never);
  renderInSafeArea(sdk.renderScreens());
  return sdk;
}

const press = async (text: string) => {
  const found = await screen.findByText(text);
  await act(async () => fireEvent.press(found));
};
const pressButton = async (name: string) => {
  const found = await screen.findByRole("button", { name });
  await act(async () => fireEvent.press(found));
};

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
    const sdk = renderChats();
    const finishedCallbacks: string[] = [];
    const recordCallback = (callbackName: string) => () => void finishedCallbacks.push(callbackName);
    const host = {
      onChosen: recordCallback("chosen"),
      onDoneClose: recordCallback("done"),
      onBackButtonPressed: recordCallback("left"),
    };
    await act(async () => open(sdk, host));
    await pick();
    return [finishedCallbacks, sdk.getSnapshot().navigation.length];
  };
const closedByHost = [["chosen", "done"], 1];

const time = new Date(2019, 2, 5, 8, 5, 9);
const format =
  (pattern: string, date: unknown = time) =>
  async () =>
    new DateTimeFormatter().formatDate(date as Date, pattern);

test.each<[promise: string, keep: () => Promise<unknown>, expected: unknown]>([
  [
    "showSelectMembers reports the selection, and the host closes the screen",
    pickOnScreen(
      (sdk, { onChosen: onSelectDone, ...host }) =>
        sdk.showSelectMembers({ headerTitle: "", onSelectDone, ...host }),
      async () => {
        await press(nam.fullname);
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
      () => press(nam.fullname),
    ),
    closedByHost,
  ],
  [
    "showGroupInputName reports the name, and the host closes the screen",
    pickOnScreen(
      (sdk, { onChosen: onInputDone, ...host }) => sdk.showGroupInputName({ onInputDone, ...host }),
      async () => {
        fireEvent.changeText(await screen.findByLabelText("Group name"), "Chim Cắt");
        await press("Done");
      },
    ),
    closedByHost,
  ],
  [
    "showSelectPhoneNumber reports the number, and the host closes the screen",
    pickOnScreen(
      (sdk, { onChosen: onSelectDone, ...host }) =>
        sdk.showSelectPhoneNumber({ phoneNumbers: ["02873000111"], onSelectDone, ...host }),
      () => press("02873000111"),
    ),
    closedByHost,
  ],
  [
    "showSketchDrawing reports the picture, and the host closes the screen",
    pickOnScreen(
      (sdk, { onChosen: onImageBase64StringGenerated, ...host }) =>
        sdk.showSketchDrawing({ onImageBase64StringGenerated, ...host }),
      async () => {
        const canvas = await screen.findByLabelText("Drawing area");
        fireEvent(canvas, "responderGrant", { nativeEvent: { locationX: 1, locationY: 1 } });
        fireEvent(canvas, "responderRelease");
        await pressButton("Done");
      },
    ),
    closedByHost,
  ],
  [
    "showSelectMember works without members",
    async () => {
      const sdk = renderChats();
      await act(async () => sdk.showSelectMember({ headerTitle: "", onSelectDone: () => {} }));
      return Boolean(await screen.findByText("No Member"));
    },
    true,
  ],
  [
    "showSelectPhoneNumber works without phone numbers",
    async () => {
      const sdk = renderChats();
      await act(async () => sdk.showSelectPhoneNumber({ onSelectDone: () => {} }));
      return Boolean(await screen.findByText("Cancel"));
    },
    true,
  ],
  [
    "a press on a chat's title passes the chat partner to the host",
    async () => {
      const sdk = renderChats();
      const onChatTargetPressed = jest.fn();
      await act(async () => sdk.startChat({ chatType: 1, chatId: nam.userId, onChatTargetPressed }));
      await press(nam.fullname);
      return onChatTargetPressed.mock.lastCall;
    },
    [{ chatType: 1, chatId: nam.userId, chatTarget: nam }],
  ],
  ["DateTimeFormatter formats a date by a pattern", format("YYYY/MM/DD HH:mm:ss"), "2019/03/05 08:05:09"],
  [
    "DateTimeFormatter pads only double letters, and replaces only the first occurrence",
    format("D/M D"),
    "5/3 D",
  ],
  ["DateTimeFormatter returns an empty string for an invalid date", format("YYYY", "never"), ""],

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
      let list = [createLogEntry(2), createLogEntry(1)];
      let resolveResponse = () => {};
      let response = Promise.resolve();
      const sdk = renderChats({
        getPaidCallLogs: async () => {
          await response;
          return { done: 1, list };
        },
      });
      const getShownNumbers = () => screen.queryAllByText(/^\d$/).map(({ props }) => props.children);
      await act(async () => sdk.showCallLogs());
      await screen.findByText("1");
      list = [createLogEntry(3), createLogEntry(2)];
      response = new Promise((resolve) => {
        resolveResponse = resolve;
      });
      const user = { userId: 3, corVexUserId: "u3", fullname: "" };
      await act(async () =>
        sdk.EventEmitter.emit("EVENT_NAME_ON_AUTO_RECONNECTED", { error: null, result: user }),
      );
      const before = getShownNumbers();
      await act(async () =>
        sdk.EventEmitter.emit("EVENT_NAME_PAID_CALL_LOG_RETURN", {
          error: null,
          result: createLogEntry(4) as never,
        }),
      );
      await act(async () => resolveResponse());
      return [before, getShownNumbers()];
    },
    [
      ["2", "1"],
      ["4", "3", "2"],
    ],
  ],
  [
    "an empty file is neither uploaded nor sent",
    async () => {
      const send = jest.fn();
      const { Outbox } = renderChats({ newMessage: send });
      const chat = { chatType: 1, chatId: nam.userId };
      const file = { name: "a.txt", length: 0, type: 8, url: "file:///a.txt" };
      await Outbox.send(chat, { file }, send);
      return [send.mock.calls, Outbox.getMessages(chat).map(({ status }) => status)];
    },
    [[], [-1]],
  ],
  [
    "pickDocument reads the size of a file if the picker does not provide it",
    async () => {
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
      Object.assign(sdk.TesselCore, { accessToken: "token", connectedUser: {} });
      renderInSafeArea(sdk.renderFeedDetailsComponent({}));
      return Boolean(await screen.findByText("Not found"));
    },
    true,
  ],
])("%s", async (_, run, expected) => {
  expect(await run()).toEqual(expected);
});
