import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { Emitter } from "kit/sdk/Emitter";
import type { ReactElement } from "react";
import { Alert } from "react-native";
import { SafeAreaProvider } from "react-native-safe-area-context";
import type { CorvexUserInfo } from "../../core/records/users";
import { CorvexSdk } from "../CorvexSdk";
import { preloadScreens } from "../router/CorvexScreens";

// Mocks native modules that are not available in tests, but are imported by the screens of the SDK.
jest.mock("react-native-webrtc", () => ({ RTCView: "RTCView" }));
jest.mock("kit/platform/files/useSoundRecorder", () => {
  const recording = { uri: "file:///voice.m4a", name: "voice.m4a", mimeType: "audio/mp4", size: 9 };
  return { useSoundRecorder: () => ({ start: async () => {}, stop: async () => recording }) };
});

// The first test run on a machine is slow, because it compiles the code of all screens.
beforeAll(preloadScreens, 120_000);

const frame = { x: 0, y: 0, width: 390, height: 844 };
const insets = { top: 0, right: 0, bottom: 0, left: 0 };
export const renderInSafeArea = (element: ReactElement) =>
  render(<SafeAreaProvider initialMetrics={{ frame, insets }}>{element}</SafeAreaProvider>);

/** The id of the user who is logged in. */
export const me = 3;

export const nam: CorvexUserInfo = {
  userId: 7,
  corVexUserId: "u7",
  fullname: "Phạm Hoài Nam",
  status: 0,
  // Five hours ago.
  lastVisitDate: Math.round(Date.now() / 1000) - 5 * 3600,
};

let openedSdk: CorvexSdk | undefined;
// Cancels the timers of sent messages, which would keep the test run alive.
afterEach(() => openedSdk?.Outbox.clear());

/** Renders the screens of the SDK with a fake core. `core` overrides its members, `options` those of the SDK. */
export function openSdk(core: object = {}, options: object = {}): CorvexSdk {
  const loadEmptyPage = async () => ({ done: 1, page: 1, list: [] });
  const succeed = async () => null;
  const CorvexCore = {
    Delegates: {},
    Events: new Emitter(),
    Clock: Date,
    Call: { callData: { webRTC: {} } },
    uniqueId: 5,
    newUniqueId() {
      this.uniqueId += 1;
    },
    authenticatedUser: { userId: me, corVexUserId: "u3" },
    isAuthenticated: true,
    slaveSocketConnected: true,
    getUsersInformation: async () => ({ done: 1, list: [nam] }),
    getUnreadMessages: loadEmptyPage,
    getModifiedMessages: loadEmptyPage,
    getModifiedFiles: loadEmptyPage,
    getModifiedConversations: loadEmptyPage,
    getPaidCallLogs: loadEmptyPage,
    changeApplicationState: succeed,
    changeMessageStatus: succeed,
    toggleAudioState: succeed,
    toggleVideoState: succeed,
    startFreeCall: succeed,
    answerFreeCall: succeed,
    stopFreeCall: succeed,
    startCallout: succeed,
    stopCallout: succeed,
    ...core,
  };
  const sdk = new CorvexSdk({ CorvexCore, ...options } as never);
  openedSdk = sdk;
  renderInSafeArea(sdk.renderScreens());
  return sdk;
}

/** Runs an action, and waits until the fake core has responded and the screens are up to date. */
export const perform = (action: () => unknown): Promise<void> =>
  act(async () => {
    action();
    await new Promise((resolve) => setImmediate(resolve));
  });

/**
 * Makes timers run only in `advanceTime`, until the end of the test. Must be called before a screen opens: unmounting
 * would not clear the screen's real timers.
 */
export const startFakeTimers = () =>
  // React needs the real `setImmediate` to schedule its work, and `People` loads users in a microtask.
  jest.useFakeTimers({ doNotFake: ["setImmediate", "queueMicrotask"] });
afterEach(() => jest.useRealTimers());

export const advanceTime = (milliseconds: number) => act(() => jest.advanceTimersByTimeAsync(milliseconds));

export const pressButton = (name: string, role: "button" | "link" | "switch" | "tab" = "button") =>
  perform(() => fireEvent.press(screen.getByRole(role, { name })));

export const pressText = (text: string) => perform(() => fireEvent.press(screen.getByText(text)));

const showDialog = jest.spyOn(Alert, "alert");

/** Presses OK in the dialog that was opened last. Returns the text of the dialog, or "" if none has opened. */
export async function confirmDialog(): Promise<string> {
  const [, text = "", buttons] = showDialog.mock.lastCall ?? [];
  showDialog.mockClear();
  await perform(() => buttons?.at(-1)?.onPress?.());
  return text;
}

/** Reports a size to all components that render their content only when they know it. */
export async function layOutScreens(): Promise<void> {
  const layout = { x: 0, y: 0, width: frame.width, height: frame.height };
  const hasLayout = ({ props }: { props: { onLayout?: unknown } }) => props.onLayout !== undefined;
  for (const view of screen.root.findAll(hasLayout)) {
    await perform(() => fireEvent(view, "layout", { nativeEvent: { layout } }));
  }
}

interface RenderedElement {
  type: string;
  props: { accessibilityLabel?: string };
  children: (RenderedElement | string)[] | null;
}

const contentOf = (element: RenderedElement | string): string =>
  typeof element === "string" ? element : (element.children ?? []).map(contentOf).join("");

function collectTexts(element: RenderedElement | string): string[] {
  if (typeof element === "string") return [];
  const { type, props, children } = element;
  if (type === "Text") return [contentOf(element)].filter(Boolean);
  return [props.accessibilityLabel ?? [], (children ?? []).flatMap(collectTexts)].flat();
}

/** All texts of the screen on top in their order, including the labels of buttons and pictures. */
export function shownTexts(): string[] {
  const root = screen.toJSON() as unknown as RenderedElement;
  return collectTexts(root.children?.at(-1) ?? "");
}
