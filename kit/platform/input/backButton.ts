import { BackHandler, type NativeEventSubscription } from "react-native";
import type { ListenToBackButton } from "./backButtonTypes";

let subscription: NativeEventSubscription | null = null;

export const listenToBackButton: ListenToBackButton = (onPressed) => {
  // Phones ask who came last, and the navigators listen too.
  subscription?.remove();
  subscription = BackHandler.addEventListener("hardwareBackPress", onPressed);
};
