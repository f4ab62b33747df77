import { NavigationContext } from "@react-navigation/native";
import { useContext, useEffect, useEffectEvent } from "react";
import { fromTheTop, type Place, usePlace, useShown } from "../layers/places";
import { listenToBackButton } from "../platform/input/backButton";

interface BackHandler extends Place {
  /** Returns whether the press is consumed. Otherwise the next handler is called. */
  handle: () => boolean;
}

const handlers = new Set<BackHandler>();

const askHandlers = () => [...handlers].sort(fromTheTop).some(({ handle }) => handle());

/**
 * Handles the hardware back button while the component is visible. The topmost handler is called first. The handler
 * of a screen is called only while the screen has the focus: a screen pushed on top of it handles its own back press.
 */
export function useBackHandler(handler: BackHandler["handle"]) {
  const navigation = useContext(NavigationContext);
  const isShown = useShown();
  const { plane, opened } = usePlace();
  const onBackPressed = useEffectEvent(handler);

  useEffect(() => {
    if (!isShown) return;
    const handle = () => (!navigation || navigation.isFocused()) && onBackPressed();
    const added = { plane, opened, handle };
    handlers.add(added);
    listenToBackButton(askHandlers);
    return () => {
      handlers.delete(added);
    };
  }, [navigation, isShown, plane, opened]);
}
