/*
 * Runs the route tree of the application with empty screens and checks which screens are open
 * after each navigation. `Application` connects the tree to the `NavigationService` and copies
 * every reported state to `state`, which the tests read through `getOpenScreens`. Tests that
 * navigate must call `start` first: it renders the tree, waits for the tab bar and then moves to
 * the area under test. Two other tests only inspect the route tree and render nothing.
 */
import { createStaticNavigation, type NavigationState, type PartialState } from "@react-navigation/native";
import { act, screen, waitFor } from "@testing-library/react-native";
import { pressFilterProps } from "kit/platform/input/pressFilter";
import type { ComponentType } from "react";
import { ScreenStackItem } from "react-native-screens";
import { useCoreInstances } from "../CoreInstances";
import { type RouteName, RouteNames } from "../constants/RouteNames";
import { renderScreen } from "../testing/renderScreen";
import { findRoute } from "./findRoute";
import type { TargetScreen } from "./RouteParams";
import { allRoutes } from "./routes/allRoutes";
import { tabRoutes } from "./routes/tabs";

// Replaces all screens with empty ones: only the navigation is tested.
jest.mock("./stack", () => ({ ...jest.requireActual("./stack"), screen: () => () => null }));
// The empty component keeps the given name as `displayName`, which a test below compares with the
// name of the route.
jest.mock("./workScreen", () => ({
  workScreen: (name: string) => Object.assign(() => null, { displayName: name }),
}));
// `allRoutes` imports this screen directly and not through `screen` or `workScreen`, so it needs a
// mock of its own.
jest.mock("../screens/SplashScreen", () => ({ SplashScreen: () => null }));

/**
 * The state of a nested navigator can be partial until that navigator has rendered, so both forms
 * are accepted.
 */
type State = NavigationState | PartialState<NavigationState>;

const Screens = createStaticNavigation(allRoutes);
/**
 * The last state that the container reported. The tests share this variable, so read it after a
 * navigation and copy what is needed before the next one.
 */
let state: State | undefined;

function Application() {
  const { NavigationService } = useCoreInstances()();
  const onStateChange = (next: State | undefined) => {
    state = next;
  };
  // The ref hands the container to the service, so that `navigate`, `resetTo` and `goBack` in the
  // tests act on this tree.
  return <Screens ref={NavigationService.setNavigator} onStateChange={onStateChange} />;
}

/**
 * Walks the tree depth first. An entry with a `config` is a navigator and is replaced by its own
 * screens; any other entry becomes a pair of name and component. Names of groups, such as
 * NAVIGATION_SCREEN_TELESALE_JOB, are therefore not in the result.
 */
const findScreens = ({ config }: typeof allRoutes): [RouteName, ComponentType][] =>
  Object.entries<object>(config.screens ?? {}).flatMap(([name, entry]) =>
    "config" in entry
      ? findScreens(entry as typeof allRoutes)
      : [[name as RouteName, entry as ComponentType] as const],
  );

const screensOf = (routes: typeof allRoutes) => findScreens(routes).map(([name]) => name);

/** The names of all open screens, from bottom to top. */
const getOpenScreens = ({ routes = [] }: Partial<State> = {}): string[] =>
  routes.flatMap(({ name, state: inner }) => (inner ? getOpenScreens(inner) : [name]));

/**
 * Returns the service and an `open` helper. The helper navigates inside `act`, so React has
 * applied the change when it reads the active route, and a test can compare its result with the
 * target at once.
 */
async function start(area: RouteName) {
  const { NavigationService } = renderScreen(<Application />).instances;
  const open = (...target: TargetScreen) => {
    act(() => NavigationService.navigate(...target));
    return NavigationService.getActiveRouteName();
  };
  // Opens the tabs first and waits for them, because the tab bar is lazy-loaded.
  act(() => NavigationService.resetTo(RouteNames.NAVIGATION_SCREEN_TELESALE));
  await waitFor(() =>
    expect(NavigationService.getActiveRouteName()).toBe(RouteNames.NAVIGATION_SCREEN_TELESALE_TABS_HOME),
  );
  // The area is opened only after the wait: otherwise the tab bar could still be loading when a
  // test reads the active route.
  act(() => NavigationService.resetTo(area));
  return { navigation: NavigationService, open };
}

// The two starting points lie in different areas, an application screen and a call within the
// working area, so the test shows that a target opens from outside its own navigator too.
test.each([
  RouteNames.NAVIGATION_SCREEN_APPLICATION_VIDEO_RECORDIND,
  RouteNames.NAVIGATION_SCREEN_TELESALE_JOB_CALL,
])("every screen can be opened from %s", async (from) => {
  const { navigation, open } = await start(from);
  for (const to of screensOf(allRoutes)) {
    // The cast is needed because the names come from a list, without the parameters that some
    // routes require. The empty screens do not read them.
    expect(open(to as never)).toBe(to);
    // Returns to the start before the next target, so that each screen is opened from the same
    // position.
    act(() => navigation.resetTo(from));
    expect(navigation.getActiveRouteName()).toBe(from);
  }
});

test("every name of a route belongs to a screen or a group of screens", () => {
  // `findRoute` matches groups as well as screens. Comparing the filtered list with an empty one
  // makes a failure print the names that are not in the tree.
  expect(Object.values(RouteNames).filter((name) => !findRoute(allRoutes, name))).toEqual([]);
});

test("each route opens the screen of the same name", () => {
  // This route is spelled PREAPARE but its screen is JobCallPrepareScreen, so the two can never
  // match and the route is left out.
  const misspelledRoutes = ["JOB_CALL_PREAPARE"];
  const workScreens = findScreens(allRoutes).flatMap(([route, { displayName: screen }]) => {
    // NAVIGATION_SCREEN_TELESALE_JOB_DETAIL becomes JOB_DETAIL here, and the loop below turns that
    // into JOBDETAILSCREEN, which equals JobDetailScreen in capitals.
    const name = route.replace(/^NAVIGATION_SCREEN_(TELESALE_)?/, "");
    // Components without a `displayName` do not come from the `workScreen` mock and have no name
    // to compare.
    return screen && !misspelledRoutes.includes(name) ? [[name, screen] as const] : [];
  });
  // Guards the loop: if the mock no longer set `displayName`, the list would be empty and the test
  // would pass without checking anything.
  expect(workScreens.length).toBeGreaterThan(20);
  for (const [name, screen] of workScreens) {
    expect(screen.toUpperCase()).toBe(`${name.replaceAll("_", "")}SCREEN`);
  }
});

test("opening a tab closes the screens on top of the tab bar, and adds no second tab bar", async () => {
  const { navigation, open } = await start(RouteNames.NAVIGATION_SCREEN_TELESALE);
  open(RouteNames.NAVIGATION_SCREEN_TELESALE_JOB_DETAIL, { jobId: 1 });
  open(RouteNames.NAVIGATION_SCREEN_TELESALE_COMPANY_DETAIL, { companyId: 1 });
  open(RouteNames.NAVIGATION_SCREEN_CALL_CENTER_CALLOUT, { toPhoneNumber: "0120000001" });
  open(RouteNames.NAVIGATION_SCREEN_TELESALE_TABS_JOB);
  // A tab navigator keeps all its tabs in its state, so the flat list shows each tab once. An
  // additional name would be a screen left on top, and repeated names a second tab bar.
  expect(getOpenScreens(state)).toEqual(screensOf(tabRoutes));
  // The tab navigator handles Back first: from the job tab it returns to the home tab. Only the
  // next Back finds nothing left to close.
  act(() => void navigation.goBack());
  expect(navigation.getActiveRouteName()).toBe(RouteNames.NAVIGATION_SCREEN_TELESALE_TABS_HOME);
  // Then Android closes the application.
  expect(navigation.goBack()).toBe(false);
});

test("Back from a screen that was opened from another area leads to the home tab", async () => {
  const { navigation, open } = await start(RouteNames.NAVIGATION_SCREEN_APPLICATION_UNVERIFIED);
  open(RouteNames.NAVIGATION_SCREEN_TELESALE_JOB_DETAIL, { jobId: 1 });
  // The job was opened from the application area, but `telesaleRoutes` names the tabs as its first
  // screen, so they lie below the job and Back stops there.
  act(() => void navigation.goBack());
  expect(navigation.getActiveRouteName()).toBe(RouteNames.NAVIGATION_SCREEN_TELESALE_TABS_HOME);
});

test("after a change of the screen, the second press of a double press is ignored", async () => {
  const { navigation, open } = await start(RouteNames.NAVIGATION_SCREEN_TELESALE);
  // A capture handler that returns true claims the touch before the views inside get it, which is
  // how a press is ignored.
  const isPressIgnored = () => pressFilterProps.onStartShouldSetResponderCapture?.({} as never);
  let time = performance.now();
  // The clock stands still unless the test changes `time`, so the result does not depend on how
  // long rendering takes.
  const now = jest.spyOn(performance, "now").mockImplementation(() => time);
  for (const changeScreen of [
    () => open(RouteNames.NAVIGATION_SCREEN_TELESALE_JOB_DETAIL, { jobId: 1 }),
    () => act(() => void navigation.goBack()),
  ]) {
    // One second after the last change the filter lets presses through again. The clock then stays
    // put while the screen changes, so the second check counts as a press at the very moment of
    // the change.
    time += 1000;
    expect(isPressIgnored()).toBe(false);
    changeScreen();
    expect(isPressIgnored()).toBe(true);
  }
  // Gives the real clock back to the tests that follow.
  now.mockRestore();
});

test("an incoming call opens on top of the open screens, which stay open", async () => {
  const { navigation, open } = await start(RouteNames.NAVIGATION_SCREEN_TELESALE);
  open(RouteNames.NAVIGATION_SCREEN_TELESALE_JOB_DETAIL, { jobId: 1 });
  open(RouteNames.NAVIGATION_SCREEN_TELESALE_JOB_CALL, { jobId: 1 });
  open(RouteNames.NAVIGATION_SCREEN_CALL_CENTER_CALLOUT, { toPhoneNumber: "0120000001" });
  const before = getOpenScreens(state);
  open(RouteNames.NAVIGATION_SCREEN_CALL_CENTER_CALLIN, { callId: "1", fromPhoneNumber: "" });
  // Comparing the whole list shows both things at once: the call is the topmost screen, and none
  // of the earlier ones was closed or moved.
  expect(getOpenScreens(state)).toEqual([...before, RouteNames.NAVIGATION_SCREEN_CALL_CENTER_CALLIN]);
  // On iPhones, a swipe would close the call or a form without a question.
  for (const { props } of screen.UNSAFE_getAllByType(ScreenStackItem)) {
    expect(props.gestureEnabled).toBe(false);
  }
  act(() => void navigation.goBack());
  expect(getOpenScreens(state)).toEqual(before);
});

test("an incoming call gives an applicant no access to the working area", async () => {
  const { navigation, open } = await start(RouteNames.NAVIGATION_SCREEN_APPLICATION_UNVERIFIED);
  const before = getOpenScreens(state);
  open(RouteNames.NAVIGATION_SCREEN_CALL_CENTER_CALLIN, { callId: "1", fromPhoneNumber: "" });
  expect(getOpenScreens(state)).toEqual([...before, RouteNames.NAVIGATION_SCREEN_CALL_CENTER_CALLIN]);
  // If the call were part of the working area, the tabs would lie below it and Back would show
  // them. The list must instead be the same as before the call.
  act(() => void navigation.goBack());
  expect(getOpenScreens(state)).toEqual(before);
});
