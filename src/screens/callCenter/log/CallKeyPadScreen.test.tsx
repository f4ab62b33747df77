/*
 * Drives the key pad through its buttons and checks what reaches the navigation and the alert.
 */
import { fireEvent, screen } from "@testing-library/react-native";
import { RouteNames } from "../../../constants/RouteNames";
import { renderScreen } from "../../../testing/renderScreen";
import { getLastAlert, press } from "../testing/callScreen";
import { CallKeyPadScreen } from "./CallKeyPadScreen";

test("a long press on Clear deletes the whole number, and the plus sign is only accepted before a number", async () => {
  const { instances } = renderScreen(<CallKeyPadScreen />);
  const navigate = jest.spyOn(instances.NavigationService, "navigate").mockReturnValue();
  // The number is "12" before the long press. A normal press would leave "1", and the plus sign
  // would then be ignored.
  for (const key of ["1", "2"]) await press(key);
  fireEvent(screen.getByRole("button", { name: "Clear" }), "longPress");
  await press("+");
  await press("Continue");
  expect(getLastAlert()).toBe("Phone number can't be left blank");
  // The lone "+" is still there, so 3 makes "+3" and the second plus changes nothing.
  await press("3");
  await press("+");
  await press("Continue");
  const route = RouteNames.NAVIGATION_SCREEN_CALL_CENTER_CALLOUT;
  expect(navigate.mock.calls).toEqual([[route, { toPhoneNumber: "+3" }]]);
});
