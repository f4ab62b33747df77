import { createNativeStackNavigator } from "@react-navigation/native-stack";
import type { StackConfig } from "./createStackTypes";
import type { AreaRoutes } from "./findRoute";

/** Screens have their own headers, and cannot be closed with a swipe. */
const screenOptions = { headerShown: false, gestureEnabled: false };

export const createStack = (config: StackConfig): AreaRoutes =>
  createNativeStackNavigator({ ...config, screenOptions });
