/*
 * Renders a host with a plain screen, opens and closes named layers through its `LayerStack`, and
 * checks which names remain accessible. The names double as owners: the content of a layer closes
 * itself by passing its own name to `clearContent`. Calls are simulated by a component that
 * registers itself while it is not over, and back presses by running the listener that was
 * registered last. Some tests inspect the rendered tree instead, to find out whether presses reach
 * the screen or the layer.
 */
import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { Animated, BackHandler, Keyboard, StyleSheet, Text, TextInput } from "react-native";
import { LayerHost } from "./LayerHost";
import { LayerStack } from "./LayerStack";
import { OutsidePressArea } from "./OutsidePressArea";
import { useRegisterCallScreen } from "./stackingOrder";

const subscribe = jest.spyOn(BackHandler, "addEventListener");
/**
 * The second argument of `addEventListener` is the handler. Reading `lastCall` at the time of the
 * press picks up a handler that was registered again after a render.
 */
const pressBack = () => act(() => void subscribe.mock.lastCall?.[1]({} as never));

const backdropStyle = { backgroundColor: "black" };
const names = ["Screen", "Guide", "Popup", "List", "Question"];
/** The names that are visible and accessible. */
const getVisibleNames = () =>
  names.filter((name) => screen.queryByText(name, { includeHiddenElements: false }));

/** The screen of a call, which can stay open after the call. */
function Call({ isOver }: { isOver: boolean }) {
  // The hook is called in both cases, as React requires, and receives whether the call is still
  // running.
  useRegisterCallScreen(!isOver);
  return null;
}

function renderHost() {
  const stack = new LayerStack();
  const createTree = (call: "none" | "ringing" | "over") => (
    <LayerHost
      stack={stack}
      planes={["form", "sheet"]}
      backdropStyle={[StyleSheet.absoluteFill, backdropStyle]}
      statusBar={null}
      renderFallback={(close) => <Text onPress={close}>Broken</Text>}
    >
      <Text>Screen</Text>
      {call === "none" ? null : <Call isOver={call === "over"} />}
    </LayerHost>
  );
  const { rerender } = render(createTree("none"));
  const show = (name: string, plane?: "form") => {
    const close = () => stack.clearContent(name);
    const content = (
      <>
        <OutsidePressArea onPressed={close} />
        <Text>{name}</Text>
        <TextInput testID={name} />
      </>
    );
    act(() => stack.setContent(content, name, plane));
  };
  const setCall = (call: Parameters<typeof createTree>[0]) => rerender(createTree(call));
  return { stack, show, setCall };
}

test("only the topmost layer is accessible, and each owner closes its own", () => {
  const { stack, show } = renderHost();
  const dismissKeyboard = jest.spyOn(Keyboard, "dismiss");
  show("List");
  // The keyboard would cover the layer.
  expect(dismissKeyboard).toHaveBeenCalledTimes(1);
  show("Guide", "form");
  // "Guide" opened later but lies below "List": the order follows the planes, not the time of
  // opening.
  expect(getVisibleNames()).toEqual(["List"]);
  show("Question");
  expect(getVisibleNames()).toEqual(["Question"]);
  act(() => stack.clearContent("List"));
  expect(getVisibleNames()).toEqual(["Question"]);
  pressBack();
  // "List" was closed while "Question" was showing, so the back button reveals "Guide" and not
  // "List".
  expect(getVisibleNames()).toEqual(["Guide"]);
  act(() => stack.clearContent());
  // Without a name, `clearContent` leaves the form of another owner open.
  expect(getVisibleNames()).toEqual(["Guide"]);
  const [outsideArea] = screen.UNSAFE_getByType(OutsidePressArea).findAllByProps({ tabIndex: -1 });
  fireEvent.press(outsideArea as TestInstance);
  expect(getVisibleNames()).toEqual(["Screen"]);
});

type TestInstance = typeof screen.UNSAFE_root;

/** Whether a view on top of the screen receives its presses, even if that view is transparent. */
function isScreenCovered(): boolean {
  const getStyle = ({ props }: TestInstance) => StyleSheet.flatten(props.style) ?? {};
  // Walks up to the root, because `display: "none"` on an ancestor hides a view as well.
  const isDisplayed = (view: TestInstance | null): boolean =>
    !view || (getStyle(view).display !== "none" && isDisplayed(view.parent));
  // The check for a string type keeps host views and skips components, which may carry the same
  // style without being a view themselves. Opacity is not considered, so a fully transparent view
  // counts too.
  const receivesPresses = (view: TestInstance) =>
    typeof view.type === "string" &&
    getStyle(view).position === "absolute" &&
    view.props.pointerEvents !== "none" &&
    isDisplayed(view);
  return screen.UNSAFE_root.findAll(receivesPresses).length > 0;
}

test("the screen can be pressed before a layer opens and after it has closed", () => {
  const { stack, show } = renderHost();
  expect(isScreenCovered()).toBe(false);
  show("List");
  expect(isScreenCovered()).toBe(true);
  act(() => stack.clearContent("List"));
  expect(isScreenCovered()).toBe(false);
});

test("an incoming call hides all open layers, which keep their state", () => {
  const { show, setCall } = renderHost();
  show("Guide", "form");
  show("List");
  fireEvent.changeText(screen.getByTestId("List"), "half a name");
  setCall("ringing");
  expect(getVisibleNames()).toEqual(["Screen"]);
  // The back button does not close hidden layers.
  pressBack();
  // Forms open by themselves, so they wait until the call is over.
  show("Popup", "form");
  expect(getVisibleNames()).toEqual(["Screen"]);
  show("Question");
  // A layer opened during the call does show, unlike the form, and the back button closes it.
  expect(getVisibleNames()).toEqual(["Question"]);
  pressBack();
  expect(getVisibleNames()).toEqual(["Screen"]);
  setCall("over");
  // "Popup" may show now too, but its form plane is below "List".
  expect(getVisibleNames()).toEqual(["List"]);
  setCall("ringing");
  expect(getVisibleNames()).toEqual(["Screen"]);
  // Here the call component unmounts while still ringing, which must end the call just as `isOver`
  // does.
  setCall("none");
  expect(getVisibleNames()).toEqual(["List"]);
  expect(screen.getByTestId("List")).toHaveDisplayValue("half a name");
});

test("a new layer becomes opaque on a dimmed backdrop, which disappears with it", () => {
  // Phones animate with native code, which tests do not have. Here, each animation ends at once.
  const animate = jest.spyOn(Animated, "timing").mockImplementation((value, { toValue }) => {
    // Sets the final value as soon as the animation starts, so the opacity can be checked without
    // waiting.
    const start = () => (value as Animated.Value).setValue(toValue as number);
    return { start, stop() {}, reset() {} };
  });
  const { stack, show } = renderHost();
  // Matching the host type "View" counts a backdrop once, although the components around it may
  // have the same style.
  const isBackdrop = ({ type, props }: TestInstance) =>
    type === "View" && StyleSheet.flatten(props.style)?.backgroundColor === backdropStyle.backgroundColor;
  const isOpaque = ({ props }: TestInstance) => StyleSheet.flatten(props.style).opacity === 1;
  const countDimmed = () => screen.root.findAll(isBackdrop).filter(isOpaque).length;
  show("List");
  expect(screen.getByText("List")).toBeVisible();
  expect(countDimmed()).toBe(1);
  act(() => stack.clearContent("List"));
  expect(countDimmed()).toBe(0);
  // Later tests would otherwise run with the replaced animation as well.
  animate.mockRestore();
});

test("a new layer ignores the second press of a double press, but not later ones, even if the clock was set back", () => {
  jest.useFakeTimers();
  const { show } = renderHost();
  show("List");
  const isListPressable = () => {
    const views = [screen.getByText("List")];
    // The loop also visits the parents that it appends, so `views` ends up holding the text and
    // its ancestors up to the root.
    for (const { parent } of views) if (parent) views.push(parent);
    // An ancestor whose capture handler returns true takes the press before it reaches the text.
    return !views.some(({ props }) => props.onStartShouldSetResponderCapture?.());
  };
  expect(isListPressable()).toBe(false);
  // Sets the clock back by three hours, or 10,800,000 ms, without running timers. After the 300 ms
  // below, the time since opening computed from the clock would be about -10,799,700 ms, so a
  // plain "less than the limit" check would keep blocking presses.
  jest.setSystemTime(Date.now() - 3 * 3_600_000);
  jest.advanceTimersByTime(300);
  expect(isListPressable()).toBe(true);
  jest.useRealTimers();
});

test("a layer that fails to render can be closed and does not affect the screen", () => {
  // React logs errors that a boundary catches, which would clutter the test output.
  const consoleError = jest.spyOn(console, "error").mockImplementation(() => {});
  const { stack } = renderHost();
  const Faulty = () => {
    throw new Error("An unexpected record");
  };
  act(() => stack.setContent(<Faulty />));
  // The fallback text receives `close` as its press handler, so this press removes the faulty
  // content.
  fireEvent.press(screen.getByText("Broken"));
  expect(screen.queryByText("Broken")).toBeNull();
  expect(getVisibleNames()).toEqual(["Screen"]);
  consoleError.mockRestore();
});
