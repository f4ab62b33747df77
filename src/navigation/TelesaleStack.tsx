/*
 * Declares the native stack of the working area: the tabs at the bottom, and the job, company,
 * leaderboard and banner stacks that open on top of them. The tabs are imported directly because
 * they are the first route. The job stack is loaded as a whole, while the three small stacks are
 * defined here and only their screens are loaded through dynamic imports.
 */
import { createNativeStackNavigator } from "@react-navigation/native-stack";
import { RouteNames } from "../constants/RouteNames";
import { lazyScreen } from "./lazyScreen";
import { stackSettings } from "./stackSettings";
import { TelesaleTabs } from "./TelesaleTabs";

/**
 * Serves all four navigators below. Each mounted `Stack.Navigator` keeps its own state, so sharing
 * the object does not mix their routes.
 */
const Stack = createNativeStackNavigator();

const JobStack = lazyScreen(async () => (await import("./JobStack")).JobStack);
const CompanyDetailScreen = lazyScreen(
  async () => (await import("../screens/telesale/company/CompanyDetailScreen")).CompanyDetailScreen,
);
const LeaderboardMainScreen = lazyScreen(
  async () => (await import("../screens/telesale/leaderboard/LeaderboardMainScreen")).LeaderboardMainScreen,
);
const BannerWebsiteScreen = lazyScreen(
  async () => (await import("../screens/telesale/banner/BannerWebsiteScreen")).BannerWebsiteScreen,
);

/**
 * A stack of its own, although it has one screen. `NavigationService.replace` works within a
 * single stack, so it cannot swap this screen for one of the job stack.
 */
const CompanyStack = () => (
  <Stack.Navigator {...stackSettings}>
    <Stack.Screen
      name={RouteNames.NAVIGATION_SCREEN_TELESALE_COMPANY_DETAIL}
      component={CompanyDetailScreen}
    />
  </Stack.Navigator>
);

const LeaderboardStack = () => (
  <Stack.Navigator {...stackSettings}>
    <Stack.Screen
      name={RouteNames.NAVIGATION_SCREEN_TELESALE_LEADERBOARD_MAIN}
      component={LeaderboardMainScreen}
    />
  </Stack.Navigator>
);

const BannerStack = () => (
  <Stack.Navigator {...stackSettings}>
    <Stack.Screen
      name={RouteNames.NAVIGATION_SCREEN_TELESALE_BANNER_WEBSITE}
      component={BannerWebsiteScreen}
    />
  </Stack.Navigator>
);

/**
 * The tabs stay mounted under an opened stack, so going back from its first screen returns to them
 * as they were.
 */
export const TelesaleStack = () => (
  <Stack.Navigator initialRouteName={RouteNames.NAVIGATION_SCREEN_TELESALE_TABS} {...stackSettings}>
    <Stack.Screen name={RouteNames.NAVIGATION_SCREEN_TELESALE_TABS} component={TelesaleTabs} />
    <Stack.Screen name={RouteNames.NAVIGATION_SCREEN_TELESALE_JOB} component={JobStack} />
    <Stack.Screen name={RouteNames.NAVIGATION_SCREEN_TELESALE_COMPANY} component={CompanyStack} />
    <Stack.Screen name={RouteNames.NAVIGATION_SCREEN_TELESALE_LEADERBOARD} component={LeaderboardStack} />
    <Stack.Screen name={RouteNames.NAVIGATION_SCREEN_TELESALE_BANNER} component={BannerStack} />
  </Stack.Navigator>
);
