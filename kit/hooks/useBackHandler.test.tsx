/*
 * Checks the order in which back handlers run and that a consumed press goes no further. A mock of
 * `BackHandler` collects the listeners, `pressBack` plays the part of Android, and each `Handler`
 * component records its name when called. The test renders one tree with handlers in several
 * planes and a screen, then changes visibility, focus and consumption between presses.
 */
import { NavigationContext } from "@react-navigation/native";
import { act, render } from "@testing-library/react-native";
import type { ReactNode } from "react";
import { BackHandler } from "react-native";
import { type Plane, PlaneContext } from "../layers/stackingOrder";
import { useBackHandler } from "./useBackHandler";

/** The listeners that Android notifies, the latest first, until one consumes the press. */
let listeners: (() => boolean | null | undefined)[] = [];
jest.spyOn(BackHandler, "addEventListener").mockImplementation((_, handler) => {
  // Wraps the handler in a new function, so that `remove` takes out just this registration, even
  // if the same handler was added twice.
  const listener = () => handler({} as never);
  listeners = [listener, ...listeners];
  return {
    remove: () => {
      listeners = listeners.filter((other) => other !== listener);
    },
  };
});
const calledHandlers: string[] = [];

const pressBack = () => {
  calledHandlers.length = 0;
  let isConsumed = false;
  act(() => {
    // `some` stops at the first listener that returns true, as Android does.
    isConsumed = listeners.some((listener) => listener());
  });
  // Returns a copy, because the next press empties the shared array.
  return { calledHandlers: [...calledHandlers], isConsumed };
};

interface Props {
  name: string;
  consumes?: boolean;
  children?: ReactNode;
}

function Handler({ name, consumes = false, children }: Props) {
  useBackHandler(() => {
    // Recorded before the result is returned, so a handler that consumes the press is listed too.
    calledHandlers.push(name);
    return consumes;
  });
  return children;
}

const inPlane = (plane: Plane, content: ReactNode, isShown = true) => (
  <PlaneContext key={plane} value={{ plane, isShown }}>
    {content}
  </PlaneContext>
);

/** Creates a screen inside a mock navigator. `focus` sets whether the screen has the focus. */
function createScreen() {
  // Changing this variable renders nothing. The hook must therefore ask for the focus at the time
  // of the press.
  let focused = true;
  const navigation = { isFocused: () => focused };
  return {
    focus: (isFocused: boolean) => {
      focused = isFocused;
    },
    wrap: (content: ReactNode) => (
      <NavigationContext value={navigation as never}>{content}</NavigationContext>
    ),
  };
}

test("the handlers run from the topmost down, until one consumes the press", () => {
  const screen = createScreen();
  const createTree = (consumes: boolean, isChatShown = true) => (
    <Handler name="application">
      {inPlane("alert", <Handler name="alert" />)}
      {inPlane("sheet", <Handler name="sheet" />)}
      {inPlane("chat", <Handler name="chat">{<Handler name="box" />}</Handler>, isChatShown)}
      {screen.wrap(<Handler name="screen" consumes={consumes} />)}
    </Handler>
  );
  const { rerender, unmount } = render(createTree(false));
  const all = ["alert", "sheet", "box", "chat", "screen", "application"];
  expect(pressBack()).toEqual({ calledHandlers: all, isConsumed: false });

  // Hides the chat and the screen, and shows them again. Their handlers must run in the same order as before.
  rerender(createTree(false, false));
  screen.focus(false);
  expect(pressBack().calledHandlers).toEqual(["alert", "sheet", "application"]);
  rerender(createTree(false));
  screen.focus(true);
  // The chat's handlers were removed and added again, so they now come after "application" in
  // order of registration. Only sorting by position puts them back before "screen".
  expect(pressBack().calledHandlers).toEqual(all);

  rerender(createTree(true));
  // The screen consumes the press, so "application", the last name, is missing.
  expect(pressBack()).toEqual({ calledHandlers: all.slice(0, -1), isConsumed: true });
  unmount();
  expect(pressBack()).toEqual({ calledHandlers: [], isConsumed: false });
});
