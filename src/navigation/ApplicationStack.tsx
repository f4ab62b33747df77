/*
 * Declares the native stack of the application screens, where the form is the first route. The
 * form and video recording modules are loaded through dynamic imports, while the unverified screen
 * is part of this module's own imports.
 */
import { createNativeStackNavigator } from "@react-navigation/native-stack";
import { RouteNames } from "../constants/RouteNames";
import { ApplicationUnverifiedScreen } from "../screens/application/ApplicationUnverifiedScreen";
import { lazyScreen } from "./lazyScreen";
import { stackSettings } from "./stackSettings";

const Stack = createNativeStackNavigator();

/**
 * Created once at module level: a new component type on each render would make React remount the
 * screen and lose its state.
 */
const ApplicationFormScreen = lazyScreen(
  async () => (await import("../screens/application/form/ApplicationFormScreen")).ApplicationFormScreen,
);
const ApplicationVideoRecordingScreen = lazyScreen(
  async () =>
    (await import("../screens/application/recording/ApplicationVideoRecordingScreen"))
      .ApplicationVideoRecordingScreen,
);

/**
 * No `initialRouteName` is set, so React Navigation starts with the first child, the form.
 * Reordering the children changes the start screen.
 */
export const ApplicationStack = () => (
  <Stack.Navigator {...stackSettings}>
    <Stack.Screen name={RouteNames.NAVIGATION_SCREEN_APPLICATION_FORM} component={ApplicationFormScreen} />
    <Stack.Screen
      name={RouteNames.NAVIGATION_SCREEN_APPLICATION_VIDEO_RECORDIND}
      component={ApplicationVideoRecordingScreen}
    />
    <Stack.Screen
      name={RouteNames.NAVIGATION_SCREEN_APPLICATION_UNVERIFIED}
      component={ApplicationUnverifiedScreen}
    />
  </Stack.Navigator>
);
