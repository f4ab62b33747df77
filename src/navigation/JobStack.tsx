/*
 * Declares the native stack of the job screens, from the list of openings through a job's details
 * to the call. Each screen module has its own dynamic import, so loading this stack does not by
 * itself import the screens.
 */
import { createNativeStackNavigator } from "@react-navigation/native-stack";
import { RouteNames } from "../constants/RouteNames";
import { lazyScreen } from "./lazyScreen";
import { stackSettings } from "./stackSettings";

const Stack = createNativeStackNavigator();

/**
 * The loaders pick a named export out of the module, as `lazyScreen` is given the component itself
 * and not the module object.
 */
const JobListOpeningScreen = lazyScreen(
  async () => (await import("../screens/telesale/job/JobListOpeningScreen")).JobListOpeningScreen,
);
const JobDetailScreen = lazyScreen(
  async () => (await import("../screens/telesale/job/detail/JobDetailScreen")).JobDetailScreen,
);
const JobCallPrepareScreen = lazyScreen(
  async () => (await import("../screens/telesale/jobCall/prepare/JobCallPrepareScreen")).JobCallPrepareScreen,
);
const JobFollowingDataScreen = lazyScreen(
  async () =>
    (await import("../screens/telesale/followingData/JobFollowingDataScreen")).JobFollowingDataScreen,
);
const JobCallScreen = lazyScreen(
  async () => (await import("../screens/telesale/jobCall/JobCallScreen")).JobCallScreen,
);

/**
 * The list of openings is the start screen because it is the first child and no `initialRouteName`
 * is set. The other job screens take a `jobId`, see `RouteParams`, so none of them could start
 * without parameters.
 */
export const JobStack = () => (
  <Stack.Navigator {...stackSettings}>
    <Stack.Screen
      name={RouteNames.NAVIGATION_SCREEN_TELESALE_JOB_LIST_OPENING}
      component={JobListOpeningScreen}
    />
    <Stack.Screen name={RouteNames.NAVIGATION_SCREEN_TELESALE_JOB_DETAIL} component={JobDetailScreen} />
    <Stack.Screen
      name={RouteNames.NAVIGATION_SCREEN_TELESALE_JOB_CALL_PREAPARE}
      component={JobCallPrepareScreen}
    />
    <Stack.Screen
      name={RouteNames.NAVIGATION_SCREEN_TELESALE_JOB_FOLLOWING_DATA}
      component={JobFollowingDataScreen}
    />
    <Stack.Screen name={RouteNames.NAVIGATION_SCREEN_TELESALE_JOB_CALL} component={JobCallScreen} />
  </Stack.Navigator>
);
