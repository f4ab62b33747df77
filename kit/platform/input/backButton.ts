import { BackHandler, type NativeEventSubscription } from "react-native";
import type { ListenToBackButton } from "./backButtonTypes";

let subscription: NativeEventSubscription | null = null;

export const listenToBackButton: ListenToBackButton = (onPressed) => {
  // The listener that was added last is called first. Since the navigators add some, too, this one is added again.
  subscription?.remove();
  subscription = BackHandler.addEventListener("hardwareBackPress", onPressed);
};
