import { NavigationContext } from "@react-navigation/native";
import { useContext, useEffect, useRef } from "react";
import type { Text } from "react-native";
import { layerFocus } from "../platform/input/layerFocus";

/**
 * Returns a ref for the title of a screen. Whenever the screen gets the focus, screen readers and the Tab key start
 * at the title.
 */
export function useScreenTitle() {
  const title = useRef<Text>(null);
  const navigation = useContext(NavigationContext);
  useEffect(() => {
    const start = () => {
      if (title.current) layerFocus.startAt(title.current);
    };
    if (!navigation || navigation.isFocused()) start();
    return navigation?.addListener("focus", start);
  }, [navigation]);
  return title;
}
