import { createNativeStackNavigator } from "@react-navigation/native-stack";
import type { StackConfig } from "./createStackTypes";
import type { AreaRoutes } from "./findRoute";

/** Screens draw their own header, and only buttons leave a screen. */
const screenOptions = { headerShown: false, gestureEnabled: false };

export const createStack = (config: StackConfig): AreaRoutes =>
  createNativeStackNavigator({ ...config, screenOptions });
