/*
 * Declares the outermost native stack, which starts at the splash screen and holds the login,
 * application and telesale parts as nested stacks. Those three are loaded through dynamic imports,
 * while the splash and maintenance screens are imported directly.
 */
import { createNativeStackNavigator } from "@react-navigation/native-stack";
import { RouteNames } from "../constants/RouteNames";
import { MaintainScreen } from "../screens/MaintainScreen";
import { SplashScreen } from "../screens/SplashScreen";
import { lazyScreen } from "./lazyScreen";
import { stackSettings } from "./stackSettings";

const Stack = createNativeStackNavigator();

/**
 * Importing a nested stack also pulls in its static imports, so a static import here would add
 * them to the startup code.
 */
const AuthenticationStack = lazyScreen(
  async () => (await import("./AuthenticationStack")).AuthenticationStack,
);
const ApplicationStack = lazyScreen(async () => (await import("./ApplicationStack")).ApplicationStack);
const TelesaleStack = lazyScreen(async () => (await import("./TelesaleStack")).TelesaleStack);

/**
 * Each nested stack is a single route here, so moving between the parts switches routes of this
 * navigator.
 */
export const RootStack = () => (
  <Stack.Navigator initialRouteName={RouteNames.NAVIGATION_SCREEN_SPLASH} {...stackSettings}>
    <Stack.Screen name={RouteNames.NAVIGATION_SCREEN_SPLASH} component={SplashScreen} />
    <Stack.Screen name={RouteNames.NAVIGATION_SCREEN_MAINTAIN} component={MaintainScreen} />
    <Stack.Screen name={RouteNames.NAVIGATION_SCREEN_AUTHENTICATION} component={AuthenticationStack} />
    <Stack.Screen name={RouteNames.NAVIGATION_SCREEN_APPLICATION} component={ApplicationStack} />
    <Stack.Screen name={RouteNames.NAVIGATION_SCREEN_TELESALE} component={TelesaleStack} />
  </Stack.Navigator>
);
