import { NavigationContext } from "@react-navigation/native";
import { act, render } from "@testing-library/react-native";
import type { ReactNode } from "react";
import { BackHandler } from "react-native";
import { useBackHandler } from "./useBackHandler";

const subscribe = jest.spyOn(BackHandler, "addEventListener");
const asked: string[] = [];

const pressBack = () => {
  asked.length = 0;
  let isConsumed: boolean | null | undefined;
  act(() => {
    isConsumed = subscribe.mock.lastCall?.[1]({} as never);
  });
  return { asked: [...asked], isConsumed };
};

interface Props {
  name: string;
  consumes?: boolean;
  kind?: "application" | "sdk";
}

function Handler({ name, consumes = false, kind }: Props) {
  useBackHandler(() => {
    asked.push(name);
    return consumes;
  }, kind);
  return null;
}

/** A screen as a navigator shows it, which can lose the focus and get it back. */
function createScreen() {
  const listeners: Record<string, Set<() => void>> = { focus: new Set(), blur: new Set() };
  const navigation = {
    isFocused: () => true,
    addListener: (event: "focus" | "blur", listener: () => void) => {
      listeners[event]?.add(listener);
      return () => listeners[event]?.delete(listener);
    },
  };
  return {
    tell: (event: "focus" | "blur") => {
      for (const listener of listeners[event] ?? []) listener();
    },
    draw: (content: ReactNode) => (
      <NavigationContext value={navigation as never}>{content}</NavigationContext>
    ),
  };
}

test("asks from the top to the bottom, up to the first that takes the press", () => {
  const screen = createScreen();
  const { rerender, unmount } = render(
    <>
      {screen.draw(<Handler name="screen" />)}
      <Handler name="application" kind="application" />
      <Handler name="sheet" />
      <Handler name="chat" kind="sdk" />
      <Handler name="alert" />
    </>,
  );
  expect(pressBack()).toEqual({
    asked: ["alert", "sheet", "chat", "screen", "application"],
    isConsumed: false,
  });

  // A screen that comes to the front under a sheet stays under it.
  screen.tell("blur");
  screen.tell("focus");
  expect(pressBack().asked).toEqual(["alert", "sheet", "chat", "screen", "application"]);

  rerender(
    <>
      {screen.draw(<Handler name="screen" consumes />)}
      <Handler name="application" kind="application" />
    </>,
  );
  expect(pressBack()).toEqual({ asked: ["screen"], isConsumed: true });
  screen.tell("blur");
  expect(pressBack().asked).toEqual(["application"]);
  unmount();
  expect(pressBack()).toEqual({ asked: [], isConsumed: false });
});
