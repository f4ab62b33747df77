import { NavigationContext } from "@react-navigation/native";
import { useContext, useEffect, useEffectEvent } from "react";
import { type StackPosition, topmostFirst, useIsShown, useStackPosition } from "../layers/stackingOrder";
import { listenToBackButton } from "../platform/input/backButton";

interface BackHandler extends StackPosition {
  /** Returns true if the press is consumed. Otherwise, the next handler runs. */
  handle: () => boolean;
}

const handlers = new Set<BackHandler>();

const runHandlers = () => [...handlers].sort(topmostFirst).some(({ handle }) => handle());

/**
 * Handles the hardware back button while the component is visible. The topmost handler runs first. A handler does not
 * run while another screen is on top of the screen that contains its component.
 */
export function useBackHandler(handler: BackHandler["handle"]) {
  const navigation = useContext(NavigationContext);
  const isShown = useIsShown();
  const { plane, opened } = useStackPosition();
  const onBackPressed = useEffectEvent(handler);

  useEffect(() => {
    if (!isShown) return;
    const handle = () => (!navigation || navigation.isFocused()) && onBackPressed();
    const ownHandler = { plane, opened, handle };
    handlers.add(ownHandler);
    listenToBackButton(runHandlers);
    return () => {
      handlers.delete(ownHandler);
    };
  }, [navigation, isShown, plane, opened]);
}
