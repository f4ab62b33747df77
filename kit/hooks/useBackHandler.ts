import { NavigationContext } from "@react-navigation/native";
import { useContext, useEffect, useEffectEvent } from "react";
import { listenToBackButton } from "../platform/input/backButton";
import { useShown } from "./useShown";

/** Answers whether the press is consumed; otherwise the next handler is asked. */
type BackButtonHandler = () => boolean;

/** What lies above is asked first; of the same kind, what came last. */
const ranks = { overlay: 3, sdk: 2, screen: 1, application: 0 };

let handlers: readonly { handle: BackButtonHandler; rank: number }[] = [];

const askHandlers = () => handlers.some(({ handle }) => handle());

function addHandler(handle: BackButtonHandler, rank: number) {
  const added = { handle, rank };
  handlers = [
    ...handlers.filter((other) => other.rank > rank),
    added,
    ...handlers.filter((other) => other.rank <= rank),
  ];
  listenToBackButton(askHandlers);
  return () => {
    handlers = handlers.filter((other) => other !== added);
  };
}

/**
 * Handles the hardware back button while the component is mounted. On a screen it does so only while
 * that screen has the focus, so that a screen pushed above is left by its own back press; a layer that steps
 * aside waits, too.
 *
 * @param kind "sdk" for the screens that an SDK lays over the application's own
 */
export function useBackHandler(handler: BackButtonHandler, kind?: keyof typeof ranks) {
  const navigation = useContext(NavigationContext);
  const isShown = useShown();
  const rank = ranks[kind ?? (navigation ? "screen" : "overlay")];
  const onBackPressed = useEffectEvent(handler);

  useEffect(() => {
    if (!isShown) return;
    let remove: (() => void) | null = null;
    const start = () => {
      remove ??= addHandler(() => onBackPressed(), rank);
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
  }, [navigation, rank, isShown]);
}
