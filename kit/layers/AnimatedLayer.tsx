import { type ReactNode, useEffect, useLayoutEffect, useRef } from "react";
import { type StyleProp, StyleSheet, type View, type ViewStyle } from "react-native";
import { layerFocus } from "../platform/input/layerFocus";
import { ignoreDoublePress } from "../platform/input/pressFilter";
import { Inert } from "./Inert";
import { Presence } from "./Presence";

interface Props {
  /** Style of the dimmed backdrop behind the layer. Presses pass through the backdrop. */
  backdropStyle?: StyleProp<ViewStyle>;
  /** Identifies the visible content; undefined while the layer is hidden. */
  contentKey: number | undefined;
  /** Whether another layer is on top of this one. */
  isCovered?: boolean;
  /** Stays mounted while hidden. */
  children: ReactNode;
}

/**
 * A layer on top of the whole application. It fades in, slides up and takes the focus. When it closes, its content
 * disappears at once, so that it cannot block presses. Only the backdrop fades out.
 */
export function AnimatedLayer({ backdropStyle, contentKey, isCovered = false, children }: Props) {
  const isShown = contentKey !== undefined;
  const layer = useRef<View>(null);

  useLayoutEffect(() => {
    if (contentKey === undefined) return;
    ignoreDoublePress();
    return ignoreDoublePress;
  }, [contentKey]);

  useLayoutEffect(() => (isShown ? layerFocus.suspend() : undefined), [isShown]);
  useEffect(() => {
    if (contentKey !== undefined && layer.current) layerFocus.moveInto(layer.current);
  }, [contentKey]);

  return (
    <Presence backdropStyle={backdropStyle} isShown={isShown} isModal={isShown && !isCovered}>
      <Inert ref={layer} style={StyleSheet.absoluteFill} when={isCovered}>
        {children}
      </Inert>
    </Presence>
  );
}
