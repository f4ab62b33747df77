/*
 * Tests that `ScreenBoundary` replaces a crashing screen with an error message, and that its Back
 * button both navigates back and renders the screen again.
 */
import { fireEvent, screen } from "@testing-library/react-native";
import { Text } from "react-native";
import { renderScreen } from "../testing/renderScreen";
import { ScreenBoundary } from "./ScreenBoundary";

/**
 * `trim` throws while this is null; the cast only hides that from TypeScript.
 */
let title: string | null = null;
const Greeting = () => <Text>{(title as string).trim()}</Text>;

test("a screen that fails to render shows a Back button, which also retries the rendering", () => {
  // React logs rendering errors to the console, which would clutter the test output.
  const consoleError = jest.spyOn(console, "error").mockImplementation(() => {});
  const { instances } = renderScreen(
    <ScreenBoundary>
      <Greeting />
    </ScreenBoundary>,
  );
  const goBack = jest.spyOn(instances.NavigationService, "goBack");
  expect(screen.getByText("Something went wrong. Please try again later.")).toBeOnTheScreen();
  // Removes the cause before the press, so the retry can succeed.
  title = "Chào Linh";
  fireEvent.press(screen.getByRole("button", { name: "Back" }));
  expect(goBack).toHaveBeenCalled();
  expect(screen.getByText("Chào Linh")).toBeOnTheScreen();
  consoleError.mockRestore();
});
