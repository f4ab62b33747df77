import { type ReactNode, useEffect, useLayoutEffect, useRef } from "react";
import { type StyleProp, StyleSheet, type View, type ViewStyle } from "react-native";
import { layerFocus } from "../platform/input/layerFocus";
import { shieldPresses } from "../platform/input/pressShield";
import { OutOfReach } from "./OutOfReach";
import { Presence } from "./Presence";

interface Props {
  /** Lies under the content and takes no presses. */
  backdropStyle?: StyleProp<ViewStyle>;
  /** Stands for what shows, and changes with it; undefined when nothing does. */
  showing: number | undefined;
  /** Another layer lies above this one. */
  isCovered?: boolean;
  /** Stays as it is while nothing shows. */
  children: ReactNode;
}

/**
 * Something above the whole application: it fades in, rises into its place and takes the focus. When it leaves,
 * it is gone at once, so that it can neither block a press nor stay behind; only the backdrop fades after it.
 */
export function AppearingLayer({ backdropStyle, showing, isCovered = false, children }: Props) {
  const isShown = showing !== undefined;
  const layer = useRef<View>(null);

  useLayoutEffect(() => {
    if (showing === undefined) return;
    shieldPresses();
    return shieldPresses;
  }, [showing]);

  useLayoutEffect(() => (isShown ? layerFocus.leave() : undefined), [isShown]);
  useEffect(() => {
    if (showing !== undefined && layer.current) layerFocus.take(layer.current);
  }, [showing]);

  return (
    <Presence backdropStyle={backdropStyle} isShown={isShown} isModal={isShown && !isCovered}>
      <OutOfReach ref={layer} style={StyleSheet.absoluteFill} when={isCovered}>
        {children}
      </OutOfReach>
    </Presence>
  );
}
