/*
 * Checks which of its two forms the message screen takes. With a web link it shows the page and
 * keeps the message in a dialog; with other links or none it shows the message itself. The
 * notification is passed in through a route context.
 */
import { NavigationRouteContext } from "@react-navigation/native";
import { act, fireEvent, screen } from "@testing-library/react-native";
import { BackHandler } from "react-native";
import { WebView } from "react-native-webview";
import { RouteNames } from "../../../constants/RouteNames";
import { renderScreen } from "../../../testing/renderScreen";
import { NotificationMessageScreen } from "./NotificationMessageScreen";

const name = RouteNames.NAVIGATION_SCREEN_TELESALE_NOTIFICATION_MESSAGE;

const openNotification = (url?: string) => {
  const notification = { id: 1, type: 9, sent_at: 0, message: "New rates", url };
  return renderScreen(
    <NavigationRouteContext value={{ key: name, name, params: { notification } }}>
      <NotificationMessageScreen />
    </NavigationRouteContext>,
  );
};

test("shows a notification's page, on top of which its message opens", () => {
  // The spy must be in place before the dialog opens, to record the back handler that it
  // registers.
  const subscribe = jest.spyOn(BackHandler, "addEventListener");
  openNotification("https://kestrel.example/rates");
  expect(screen.UNSAFE_getByType(WebView).props.source).toEqual({ uri: "https://kestrel.example/rates" });
  expect(screen.queryByText("New rates")).toBeNull();
  fireEvent.press(screen.getByRole("button", { name: "Message" }));
  expect(screen.getByText("New rates")).toBeOnTheScreen();
  fireEvent.press(screen.getByRole("button", { name: "Close" }));
  expect(screen.queryByText("New rates")).toBeNull();
  fireEvent.press(screen.getByRole("button", { name: "Message" }));
  // Calls the handler registered last, as a press of the Android back button would. If none was
  // registered, nothing closes and the next line fails.
  act(() => void subscribe.mock.lastCall?.[1]({} as never));
  expect(screen.queryByText("New rates")).toBeNull();
});

// No link, an empty one, and two schemes that are not for web pages.
test.each([undefined, "", "tel:0901234567", "javascript:alert(1)"])(
  "shows the message if the notification's link is %j",
  (url) => {
    openNotification(url);
    expect(screen.getByText("New rates")).toBeOnTheScreen();
    expect(screen.UNSAFE_queryByType(WebView)).toBeNull();
  },
);
