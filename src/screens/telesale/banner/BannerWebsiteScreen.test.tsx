/*
 * Renders the banner page with a hand-made route instead of a navigator, and checks the title, the
 * address given to the web view and the Back button.
 */
import { NavigationRouteContext } from "@react-navigation/native";
import { fireEvent, screen } from "@testing-library/react-native";
import { WebView } from "react-native-webview";
import { RouteNames } from "../../../constants/RouteNames";
import { renderScreen } from "../../../testing/renderScreen";
import { BannerWebsiteScreen } from "./BannerWebsiteScreen";

test("shows the page of the pressed banner, and Back leads to the previous screen", () => {
  // The screen reads its parameters under this route name. The name also serves as the route's
  // `key`, which has to be set but is not checked.
  const name = RouteNames.NAVIGATION_SCREEN_TELESALE_BANNER_WEBSITE;
  const params = { title: "Spring", url: "https://kestrel.example/spring" };
  const { instances } = renderScreen(
    <NavigationRouteContext value={{ key: name, name, params }}>
      <BannerWebsiteScreen />
    </NavigationRouteContext>,
  );
  expect(screen.getByText("Spring")).toBeOnTheScreen();
  expect(screen.UNSAFE_getByType(WebView).props.source).toEqual({ uri: params.url });
  const goBack = jest.spyOn(instances.NavigationService, "goBack");
  fireEvent.press(screen.getByRole("button", { name: "Back" }));
  expect(goBack).toHaveBeenCalledTimes(1);
});
