import { BackHandler, type NativeEventSubscription } from "react-native";
import type { ListenToBackButton } from "./backButtonTypes";

let subscription: NativeEventSubscription | null = null;

export const listenToBackButton: ListenToBackButton = (onPressed) => {
  // React Native runs the most recently added listener first. React Navigation also adds listeners, so this one is
  // removed and added again to run before them.
  subscription?.remove();
  subscription = BackHandler.addEventListener("hardwareBackPress", onPressed);
};
