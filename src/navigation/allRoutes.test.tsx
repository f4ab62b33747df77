import { createStaticNavigation, type NavigationState, type PartialState } from "@react-navigation/native";
import { act, waitFor } from "@testing-library/react-native";
import { useCoreInstances } from "../CoreInstances";
import { type RouteName, RouteNames } from "../constants/RouteNames";
import { renderScreen } from "../testing/renderScreen";
import type { Target } from "./RouteParams";
import { allRoutes } from "./routes/allRoutes";
import { tabRoutes } from "./routes/tabs";

// What the screens draw and ask the server is not what this is about.
jest.mock("./stack", () => ({ ...jest.requireActual("./stack"), screen: () => () => null }));
jest.mock("../screens/SplashScreen", () => ({ SplashScreen: () => null }));

type State = NavigationState | PartialState<NavigationState>;

const Screens = createStaticNavigation(allRoutes);
let state: State | undefined;

function Application() {
  const { NavigationService } = useCoreInstances()();
  const onStateChange = (next: State | undefined) => {
    state = next;
  };
  return <Screens ref={NavigationService.setNavigator} onStateChange={onStateChange} />;
}

const screensOf = ({ config }: typeof allRoutes): RouteName[] =>
  Object.entries<object>(config.screens ?? {}).flatMap(([name, entry]) =>
    "config" in entry ? screensOf(entry as typeof allRoutes) : [name as RouteName],
  );

/** Every open screen, from the bottom up. */
const openScreens = ({ routes = [] }: Partial<State> = {}): string[] =>
  routes.flatMap(({ name, state: inner }) => (inner ? openScreens(inner) : [name]));

async function start(area: RouteName) {
  const { NavigationService } = renderScreen(<Application />).instances;
  const open = (...target: Target) => {
    act(() => NavigationService.navigate(...target));
    return NavigationService.getActiveRouteName();
  };
  // The tab bar is loaded once.
  act(() => NavigationService.resetTo(RouteNames.NAVIGATION_SCREEN_TELESALE));
  await waitFor(() =>
    expect(NavigationService.getActiveRouteName()).toBe(RouteNames.NAVIGATION_SCREEN_TELESALE_TABS_HOME),
  );
  act(() => NavigationService.resetTo(area));
  return { navigation: NavigationService, open };
}

test.each([
  RouteNames.NAVIGATION_SCREEN_APPLICATION_VIDEO_RECORDIND,
  RouteNames.NAVIGATION_SCREEN_TELESALE_JOB_CALL,
])("every screen can be opened from %s", async (from) => {
  const { navigation, open } = await start(from);
  for (const to of screensOf(allRoutes)) {
    expect(open(to as never)).toBe(to);
    act(() => navigation.resetTo(from));
    expect(navigation.getActiveRouteName()).toBe(from);
  }
});

test("a tab closes what lies above the one tab bar", async () => {
  const { navigation, open } = await start(RouteNames.NAVIGATION_SCREEN_TELESALE);
  open(RouteNames.NAVIGATION_SCREEN_TELESALE_JOB_DETAIL, { jobId: 1 });
  open(RouteNames.NAVIGATION_SCREEN_TELESALE_COMPANY_DETAIL, { companyId: 1 });
  open(RouteNames.NAVIGATION_SCREEN_TELESALE_TABS_JOB);
  expect(openScreens(state)).toEqual(screensOf(tabRoutes));
  act(() => void navigation.goBack());
  expect(navigation.getActiveRouteName()).toBe(RouteNames.NAVIGATION_SCREEN_TELESALE_TABS_HOME);
});

test("a back press from a screen deep in another area stays in that area", async () => {
  const { navigation, open } = await start(RouteNames.NAVIGATION_SCREEN_APPLICATION_UNVERIFIED);
  open(RouteNames.NAVIGATION_SCREEN_TELESALE_JOB_DETAIL, { jobId: 1 });
  act(() => void navigation.goBack());
  expect(navigation.getActiveRouteName()).toBe(RouteNames.NAVIGATION_SCREEN_TELESALE_TABS_HOME);
});

test("a customer who calls opens only the call, and what lay open stays below it", async () => {
  const { navigation, open } = await start(RouteNames.NAVIGATION_SCREEN_TELESALE);
  open(RouteNames.NAVIGATION_SCREEN_TELESALE_JOB_DETAIL, { jobId: 1 });
  open(RouteNames.NAVIGATION_SCREEN_TELESALE_JOB_CALL, { jobId: 1 });
  open(RouteNames.NAVIGATION_SCREEN_CALL_CENTER_CALLOUT, { toPhoneNumber: "0120000001" });
  const before = openScreens(state);
  open(RouteNames.NAVIGATION_SCREEN_CALL_CENTER_CALLIN, { callId: "1", fromPhoneNumber: "" });
  expect(openScreens(state)).toEqual([...before, RouteNames.NAVIGATION_SCREEN_CALL_CENTER_CALLIN]);
  act(() => void navigation.goBack());
  expect(openScreens(state)).toEqual(before);
});

test("an applicant whom a customer calls does not get into the working area", async () => {
  const { navigation, open } = await start(RouteNames.NAVIGATION_SCREEN_APPLICATION_UNVERIFIED);
  const before = openScreens(state);
  open(RouteNames.NAVIGATION_SCREEN_CALL_CENTER_CALLIN, { callId: "1", fromPhoneNumber: "" });
  expect(openScreens(state)).toEqual([...before, RouteNames.NAVIGATION_SCREEN_CALL_CENTER_CALLIN]);
  act(() => void navigation.goBack());
  expect(openScreens(state)).toEqual(before);
});
