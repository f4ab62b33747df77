import { NavigationContext } from "@react-navigation/native";
import { useContext, useEffect, useEffectEvent } from "react";
import { fromTheTop, type Place, usePlace, useShown } from "../layers/places";
import { listenToBackButton } from "../platform/input/backButton";

interface BackHandler extends Place {
  /** Answers whether the press is consumed; otherwise the next handler is asked. */
  handle: () => boolean;
}

const handlers = new Set<BackHandler>();

const askHandlers = () => [...handlers].sort(fromTheTop).some(({ handle }) => handle());

/**
 * Handles the hardware back button while the component shows: what lies on top is asked first. A screen is asked
 * only while it has the focus, so that a screen pushed above is left by its own back press.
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
