import { BackHandler, type NativeEventSubscription } from "react-native";

let subscription: NativeEventSubscription | null = null;

/** Tells of each back press; the listener answers whether it is consumed. There is one, asked before all others. */
export const listenToBackButton = (onPressed: () => boolean) => {
  // Phones ask who came last, and the navigators listen too.
  subscription?.remove();
  subscription = BackHandler.addEventListener("hardwareBackPress", onPressed);
};
