import * as Notifications from "expo-notifications";
import "./pushMessaging";

jest.mock("expo-notifications", () => ({ setNotificationHandler: jest.fn() }));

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
