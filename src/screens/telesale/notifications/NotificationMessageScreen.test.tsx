import { NavigationRouteContext } from "@react-navigation/native";
import { screen } from "@testing-library/react-native";
import { WebView } from "react-native-webview";
import { RouteNames } from "../../../constants/RouteNames";
import { renderScreen } from "../../../testing/renderScreen";
import { NotificationMessageScreen } from "./NotificationMessageScreen";

test.each([
  ["https://kestrel.example/spring", [{ uri: "https://kestrel.example/spring" }], false],
  ["javascript:alert(1)", [], true],
  ["", [], true],
])("for the URL '%s', a notification shows its page or its text", (url, pages, hasText) => {
  const name = RouteNames.NAVIGATION_SCREEN_TELESALE_NOTIFICATION_MESSAGE;
  const notification = { id: 1, type: 9, message: "Spring has come", url, sent_at: 1798850000 };
  renderScreen(
    <NavigationRouteContext value={{ key: name, name, params: { notification } }}>
      <NotificationMessageScreen />
    </NavigationRouteContext>,
  );
  expect(screen.UNSAFE_queryAllByType(WebView).map(({ props }) => props.source)).toEqual(pages);
  expect(screen.queryAllByText("Spring has come")).toHaveLength(hasText ? 1 : 0);
});
