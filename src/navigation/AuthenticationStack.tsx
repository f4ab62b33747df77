/*
 * Declares the native stack of the login and registration screens, starting at the main one. The
 * screens are imported statically, so they arrive together with this module, which `RootStack`
 * itself loads through a dynamic import.
 */
import { createNativeStackNavigator } from "@react-navigation/native-stack";
import { RouteNames } from "../constants/RouteNames";
import { AuthenticationByAccountScreen } from "../screens/authentication/AuthenticationByAccountScreen";
import { AuthenticationMainScreen } from "../screens/authentication/AuthenticationMainScreen";
import { AuthenticationRegisterScreen } from "../screens/authentication/AuthenticationRegisterScreen";
import { stackSettings } from "./stackSettings";

const Stack = createNativeStackNavigator();

/**
 * `stackSettings` is spread after `initialRouteName`, so a key of the same name in it would win.
 */
export const AuthenticationStack = () => (
  <Stack.Navigator initialRouteName={RouteNames.NAVIGATION_SCREEN_AUTHENTICATION_MAIN} {...stackSettings}>
    <Stack.Screen
      name={RouteNames.NAVIGATION_SCREEN_AUTHENTICATION_MAIN}
      component={AuthenticationMainScreen}
    />
    <Stack.Screen
      name={RouteNames.NAVIGATION_SCREEN_AUTHENTICATION_BY_ACCOUNT}
      component={AuthenticationByAccountScreen}
    />
    <Stack.Screen
      name={RouteNames.NAVIGATION_SCREEN_AUTHENTICATION_REGISTER}
      component={AuthenticationRegisterScreen}
    />
  </Stack.Navigator>
);
