import { fireEvent, screen } from "@testing-library/react-native";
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

jest.mock("kit/platform/files/pickDocument", () => ({ pickDocument: jest.fn() }));
jest.mock("kit/platform/files/pickMedia", () => ({ pickPicture: jest.fn(), pickPictures: jest.fn() }));
jest.mock("kit/platform/files/sendForm", () => ({
  sendForm: async (_url: string, _headers: object, { msgId }: { msgId: string }) =>
    JSON.stringify({ status: 1000, data: `https://files.example.com/${msgId}` }),
}));
jest.mock("kit/platform/device/getCurrentPosition", () => ({
  getCurrentPosition: async () => ({ lat: 10.8, lng: 106.7 }),
}));
jest.mock("kit/platform/device/findAddress", () => ({ findAddress: async () => "12 Lê Lợi" }));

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

async function openAttachments(core: object = {}) {
  const newMessage = jest.fn(async () => {});
  const sdk = openSdk({ newMessage, ...core }, { mapTiles: "/{z}/{x}/{y}" });
  await perform(() => sdk.startChat(chat));
  await pressButton("Attach");
  return { sdk, newMessage };
}

const sentPicture = (name: string, msgId: number) => ({
  msgId,
  file: { name, length: 9, type: 1, url: `https://files.example.com/${msgId}`, width: 640, height: 480 },
});

async function recordVoice() {
  await pressButton("Start recording");
  await pressButton("Stop recording");
  await pressButton("Send recording");
}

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
            name: expect.stringMatching(/^audio-record-[\d-]+\.m4a$/),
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
        await advanceTime(1000);
        await pressButton("Send");
      },
      [{ msgId: 6, location: { address: "12 Lê Lợi", latitude: 10.8, longitude: 106.7 } }],
    ],
    [
      "Location",
      async () => {
        fireEvent.changeText(screen.getByLabelText("Address"), "Tầng 3");
        await advanceTime(1000);
        await pressButton("Send");
      },
      [{ msgId: 6, location: { address: "Tầng 3", latitude: 10.8, longitude: 106.7 } }],
    ],
  ],
)("%s sends what the user has selected", async (option, steps, sent) => {
  jest.mocked(pickPictures).mockResolvedValue([createPicture("1.png"), createPicture("2.png")]);
  jest.mocked(pickPicture).mockResolvedValue(createPicture("3.png"));
  jest.mocked(pickDocument).mockResolvedValue(document);
  startFakeTimers();
  const { sdk, newMessage } = await openAttachments();
  await pressText(option);
  await steps();
  expect(newMessage.mock.calls).toEqual(sent.map((message) => [{ ...chat, ...message }]));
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
  expect(sdk.Outbox.getMessages(chat)).toEqual([]);
});

test("without a connection a location is not sent, and its map stays open", async () => {
  const { sdk } = await openAttachments({ isAuthenticated: false });
  await pressText("Location");
  await pressButton("Send");
  expect(await confirmDialog()).toBe("Can't send message, please try again later.");
  expect(sdk.getSnapshot().navigation).toHaveLength(2);
});
