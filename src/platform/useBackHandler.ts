import { NavigationContext } from "@react-navigation/native";
import { useContext, useEffect, useEffectEvent } from "react";
import { addBackButtonHandler, type BackButtonHandler } from "./backButton";

/**
 * Handles the hardware back button while the component is mounted. On a screen it does so only while
 * that screen has the focus, so that a screen pushed above is left by its own back press.
 */
export function useBackHandler(handler: BackButtonHandler) {
  const navigation = useContext(NavigationContext);
  const onBackPressed = useEffectEvent(handler);

  useEffect(() => {
    let remove: (() => void) | null = null;
    const start = () => {
      remove ??= addBackButtonHandler(() => onBackPressed());
    };
    const stop = () => {
      remove?.();
      remove = null;
    };
    if (!navigation || navigation.isFocused()) start();
    const subscriptions = navigation
      ? [navigation.addListener("focus", start), navigation.addListener("blur", stop)]
      : [];
    return () => {
      stop();
      for (const unsubscribe of subscriptions) unsubscribe();
    };
  }, [navigation]);
}
