/*
 * Runs the attachment options for pictures, files, voice notes and locations against a whole SDK,
 * and checks what reaches `newMessage` of the core. Pickers, upload, position and address lookup
 * are mocked. `openAttachments` opens a chat and its box; a test then presses an option and
 * performs the steps that follow it. Further tests cover sends that are stopped, with the alert
 * that the user sees and the state that must remain.
 */
import { fireEvent, screen } from "@testing-library/react-native";
import { getCurrentPosition } from "kit/platform/device/getCurrentPosition";
import { pickDocument } from "kit/platform/files/pickDocument";
import { pickPicture, pickPictures } from "kit/platform/files/pickMedia";
import type { ContentByKind } from "../../core/records/chat";
import {
  advanceTime,
  confirmDialog,
  openSdk,
  perform,
  pressButton,
  pressText,
  startFakeTimers,
} from "../testing/openSdk";

// The pickers have no default result, so a test must set one before it presses an option that uses
// them.
jest.mock("kit/platform/files/pickDocument", () => ({ pickDocument: jest.fn() }));
jest.mock("kit/platform/files/pickMedia", () => ({ pickPicture: jest.fn(), pickPictures: jest.fn() }));
// The URL ends with the id of the message, which shows for which message a file was uploaded.
jest.mock("kit/platform/files/sendForm", () => ({
  sendForm: async (_url: string, _headers: object, { msgId }: { msgId: string }) =>
    JSON.stringify({ status: 1000, data: `https://files.example.com/${msgId}` }),
}));
jest.mock("kit/platform/device/getCurrentPosition", () => ({
  getCurrentPosition: jest.fn(async () => ({ lat: 10.8, lng: 106.7 })),
}));
// The third argument of setTimeout is passed to `resolve`. The 200 ms leave a gap in which a test
// can move the map before the address arrives.
jest.mock("kit/platform/device/findAddress", () => ({
  findAddress: () => new Promise((resolve) => setTimeout(resolve, 200, "12 Lê Lợi")),
}));

const chat = { chatType: 1, chatId: 7 };
const createPicture = (name: string) => ({
  uri: `file:///${name}`,
  name,
  mimeType: "image/png",
  size: 9,
  width: 640,
  height: 480,
});
const document = { uri: "file:///a.pdf", name: "a.pdf", mimeType: "application/pdf", size: 9 };

/**
 * `core` adds to or replaces parts of the core, for example `isAuthenticated: false` for a chat
 * without a connection.
 */
async function openAttachments(core: object = {}) {
  const newMessage = jest.fn(async () => {});
  const sdk = openSdk({ newMessage, ...core }, { mapTiles: "/{z}/{x}/{y}" });
  await perform(() => sdk.startChat(chat));
  await pressButton("Attach");
  return { sdk, newMessage };
}

/**
 * The messages of a newly opened SDK get ids from 6 here, so the second picture of one selection
 * has 7.
 */
const sentPicture = (name: string, msgId: number) => ({
  msgId,
  file: { name, length: 9, type: 1, url: `https://files.example.com/${msgId}`, width: 640, height: 480 },
});

/** Drags the map from the first position to all others. */
async function moveMap(...positions: number[]) {
  for (const [index, pageX] of positions.entries()) {
    const name = index === 0 ? "responderGrant" : "responderMove";
    await perform(() => fireEvent(screen.getByLabelText("Map"), name, { nativeEvent: { pageX, pageY: 0 } }));
  }
}

/**
 * Stopping does not send the note: it waits for the third press.
 */
async function recordVoice() {
  await pressButton("Start recording");
  await pressButton("Stop recording");
  await pressButton("Send recording");
}

// Each row has the option, the steps after it and the expected messages. The rows leave out the
// chat key, which the test adds to each message.
test.each<[option: string, steps: () => Promise<void>, sent: (Partial<ContentByKind> & { msgId: number })[]]>(
  [
    ["Gallery", async () => {}, [sentPicture("1.png", 6), sentPicture("2.png", 7)]],
    ["Camera", async () => {}, [sentPicture("3.png", 6)]],
    [
      "File",
      async () => {},
      [{ msgId: 6, file: { name: "a.pdf", length: 9, type: 7, url: "https://files.example.com/6" } }],
    ],
    [
      "Voice",
      recordVoice,
      [
        {
          msgId: 6,
          file: {
            name: "audio-record-2026-05-17-08-05-09.m4a",
            length: 9,
            type: 2,
            url: "https://files.example.com/6",
          },
        },
      ],
    ],
    [
      "Location",
      async () => {
        // Long enough for the address lookup to finish, so the sent location carries its result.
        await advanceTime(1000);
        await pressButton("Send");
      },
      [{ msgId: 6, location: { address: "12 Lê Lợi", latitude: 10.8, longitude: 106.7 } }],
    ],
    [
      "Location",
      async () => {
        // The user moves the map while the address of the first place is loading.
        await advanceTime(600);
        // The drag is 90 to the side with pageY fixed at 0, so only the longitude changes and the
        // expected text still starts with 10.80000.
        await moveMap(0, 90);
        // Enough for the lookup of the first place to finish. Its address must not be sent with
        // the new place, which gets its coordinates as text instead.
        await advanceTime(200);
        await pressButton("Send");
      },
      [
        {
          msgId: 6,
          location: expect.objectContaining({ address: expect.stringMatching(/^10\.80000, 106\./) }),
        },
      ],
    ],
    [
      "Location",
      async () => {
        // The typed address has to survive both the moves and any lookup that ends during the wait
        // below.
        fireEvent.changeText(screen.getByLabelText("Address"), "Tầng 3");
        // The user moves the map and moves it back.
        await moveMap(50, 140, 50);
        // The map went 90 one way and 90 back. The sums may differ in the last digits, which is
        // why the coordinates are compared with closeTo.
        await advanceTime(1000);
        await pressButton("Send");
      },
      [
        {
          msgId: 6,
          location: {
            address: "Tầng 3",
            latitude: expect.closeTo(10.8, 8),
            longitude: expect.closeTo(106.7, 8),
          },
        },
      ],
    ],
  ],
)("%s sends what the user has selected", async (option, steps, sent) => {
  jest.mocked(pickPictures).mockResolvedValue([createPicture("1.png"), createPicture("2.png")]);
  jest.mocked(pickPicture).mockResolvedValue(createPicture("3.png"));
  jest.mocked(pickDocument).mockResolvedValue(document);
  startFakeTimers();
  // Months count from 0, so 4 is May, which appears as 05 in the name of the voice note.
  jest.setSystemTime(new Date(2026, 4, 17, 8, 5, 9));
  const { sdk, newMessage } = await openAttachments();
  await pressText(option);
  await steps();
  expect(newMessage.mock.calls).toEqual(sent.map((message) => [{ ...chat, ...message }]));
  // Only the chat is left: the map of a location must have closed after the send.
  expect(sdk.getSnapshot().navigation).toHaveLength(1);
});

test("a recorded voice note stays when the user opens the stickers", async () => {
  await openAttachments();
  await pressText("Voice");
  await pressButton("Start recording");
  await pressButton("Stop recording");
  await pressButton("Sticker");
  expect(screen.getByRole("button", { name: "Send recording" })).toBeOnTheScreen();
});

test("pictures are not sent if one of them is too large", async () => {
  const largePicture = { ...createPicture("2.png"), size: 20_000_001 };
  jest.mocked(pickPictures).mockResolvedValue([createPicture("1.png"), largePicture]);
  const { sdk } = await openAttachments();
  await pressText("Gallery");
  expect(await confirmDialog()).toBe("File size can' be bigger than 20 MB");
  // The sizes of all files are checked before the first one is queued, so even the small picture
  // leaves no message.
  expect(sdk.Outbox.getMessages(chat)).toEqual([]);
});

test("a location can be selected even if the phone does not know its position", async () => {
  // Applies to one call only; later calls get the position of the mock above.
  jest.mocked(getCurrentPosition).mockResolvedValueOnce(null);
  const { newMessage } = await openAttachments();
  await pressText("Location");
  expect(await confirmDialog()).toBe("Can't get current location, please try again later");
  fireEvent.changeText(screen.getByLabelText("Address"), "Chợ Bến Thành");
  await pressButton("Send");
  // The test fixes the typed address but not where the map starts without a position, so any
  // numbers will do.
  const location = { address: "Chợ Bến Thành", latitude: expect.any(Number), longitude: expect.any(Number) };
  expect(newMessage.mock.calls).toEqual([[{ ...chat, msgId: 6, location }]]);
});

describe.each(["Gallery", "Camera", "File"])("%s", (option) => {
  // The cast gives the three pickers one type, so that a loop can prepare all of them whichever
  // option runs.
  const pickers = [pickPictures, pickPicture, pickDocument].map((pick) => jest.mocked(pick as jest.Mock));

  test("sends nothing without a connection, and says so", async () => {
    // The gallery picker resolves to an array and the others to a single file.
    for (const pick of pickers) pick.mockResolvedValue(pick === pickPictures ? [document] : document);
    const { sdk } = await openAttachments({ isAuthenticated: false });
    await pressText(option);
    expect(await confirmDialog()).toBe("Can't send message, please try again later.");
    expect(sdk.Outbox.getMessages(chat)).toEqual([]);
  });

  test("reports a file that cannot be read", async () => {
    for (const pick of pickers) pick.mockRejectedValue(new Error("No such file"));
    await openAttachments();
    await pressText(option);
    expect(await confirmDialog()).toBe("Something went wrong, please try again later");
  });
});

test("without a connection a location is not sent, and its map stays open", async () => {
  const { sdk } = await openAttachments({ isAuthenticated: false });
  await pressText("Location");
  await pressButton("Send");
  expect(await confirmDialog()).toBe("Can't send message, please try again later.");
  // The chat and the map above it: the refused location must not close the map.
  expect(sdk.getSnapshot().navigation).toHaveLength(2);
});
