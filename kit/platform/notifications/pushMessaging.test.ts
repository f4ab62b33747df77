/*
 * Tests the phone version of push messaging against a mock of expo-notifications that imitates
 * Android's rule about channels. Importing the module registers its notification handler with the
 * mock, and the first test calls that handler directly.
 */
import * as Notifications from "expo-notifications";
import { pushMessaging } from "./pushMessaging";

// As on Android: without a notification channel, the phone denies the permission without a dialog.
jest.mock("expo-notifications", () => {
  let hasChannel = false;
  return {
    AndroidImportance: {},
    setNotificationHandler: jest.fn(),
    setNotificationChannelAsync: async () => {
      // The channel appears only in a later turn of the event loop. If requestPermission did not
      // await its creation, hasChannel would still be false and the promise would reject.
      await new Promise((resolve) => setImmediate(resolve));
      hasChannel = true;
    },
    requestPermissionsAsync: async () => ({ granted: hasChannel }),
  };
});

/**
 * Registration happens during the import, so the first recorded call already exists here.
 */
const [handler] = jest.mocked(Notifications.setNotificationHandler).mock.calls[0] ?? [];

test.each([
  ["shows a message with a title", { title: "Việc mới", body: null }, true],
  ["shows a message with a text", { title: null, body: "Có việc mới" }, true],
  ["does not show a message without title and text", { title: null, body: null }, false],
])("the open application %s", async (_, content, isShown) => {
  const shown = await handler?.handleNotification({ request: { content } } as Notifications.Notification);
  expect(shown).toMatchObject({
    shouldShowBanner: isShown,
    shouldShowList: isShown,
    shouldPlaySound: isShown,
  });
});

test("the permission for notifications is requested once there is a notification channel", async () => {
  await expect(pushMessaging.requestPermission("")).resolves.toBeUndefined();
});
