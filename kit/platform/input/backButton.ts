import { BackHandler, type NativeEventSubscription } from "react-native";
import type { ListenToBackButton } from "./backButtonTypes";

let subscription: NativeEventSubscription | null = null;

export const listenToBackButton: ListenToBackButton = (onPressed) => {
  // React Native runs the latest listener first. The navigators also add listeners, so this one is removed and added
  // again to stay the latest.
  subscription?.remove();
  subscription = BackHandler.addEventListener("hardwareBackPress", onPressed);
};
