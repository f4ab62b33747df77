import { BackHandler } from "react-native";

/** Answers whether the press is consumed. The handler added last is asked first. */
export type BackButtonHandler = () => boolean;

export const addBackButtonHandler = (handler: BackButtonHandler): (() => void) => {
  const subscription = BackHandler.addEventListener("hardwareBackPress", handler);
  return () => subscription.remove();
};
