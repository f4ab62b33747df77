import { NavigationContext } from "@react-navigation/native";
import { useContext, useEffect, useRef } from "react";
import type { Text } from "react-native";
import { layerFocus } from "../platform/input/layerFocus";

/**
 * For the text that names a screen: whenever the screen comes to the front, a screen reader and the Tab key
 * begin there.
 */
export function useScreenTitle() {
  const title = useRef<Text>(null);
  const navigation = useContext(NavigationContext);
  useEffect(() => {
    const start = () => {
      if (title.current) layerFocus.start(title.current);
    };
    if (!navigation || navigation.isFocused()) start();
    return navigation?.addListener("focus", start);
  }, [navigation]);
  return title;
}
