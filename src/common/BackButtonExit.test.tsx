/*
 * Tests the double press on Back with fake timers, so that the limit can be checked to the
 * millisecond. `pressBack` returns the listener's result: true keeps the application open, false
 * lets the system close it.
 */
import { act, screen } from "@testing-library/react-native";
import { BackHandler, Text } from "react-native";
import { renderScreen } from "../testing/renderScreen";
import { BackButtonExit } from "./BackButtonExit";

const subscribe = jest.spyOn(BackHandler, "addEventListener");
const queryMessage = () => screen.queryByText("Press back again to exit");

const pressBack = () => {
  let isConsumed: boolean | null | undefined;
  act(() => {
    // `lastCall` is read at each press, so a listener that was subscribed again after a render is
    // used.
    isConsumed = subscribe.mock.lastCall?.[1]({} as never);
  });
  return isConsumed;
};

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test("only a second Back press within 1.5 seconds closes the application", () => {
  renderScreen(
    <BackButtonExit>
      <Text>Home</Text>
    </BackButtonExit>,
  );
  const advanceTime = (milliseconds: number) => act(() => jest.advanceTimersByTime(milliseconds));

  expect(pressBack()).toBe(true);
  expect(queryMessage()).toBeOnTheScreen();
  advanceTime(1500);
  expect(queryMessage()).toBeNull();

  expect(pressBack()).toBe(true);
  // One millisecond before the limit, the second press still counts.
  advanceTime(1499);
  expect(pressBack()).toBe(false);
  expect(queryMessage()).toBeNull();
  expect(pressBack()).toBe(true);
});
