import { type ReactNode, useEffect, useRef, useState } from "react";
import { ActivityIndicator, type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";

interface Props {
  refreshing: boolean;
  onRefresh?: () => void;
  /** Both handed over by the list that the control is given to. */
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

const pullToRefresh = 70;
const longestPull = 110;
/** A hand on a mouse moves a little while it clicks. */
const longestClick = 4;

/** A browser takes a mouse that comes up over the card that it pulled for a click on that card. */
function ignoreNextClick() {
  const ignore = (event: MouseEvent) => event.stopPropagation();
  window.addEventListener("click", ignore, true);
  setTimeout(() => window.removeEventListener("click", ignore, true));
}

/** Pull to refresh for the browser, with a finger as well as with a mouse. */
export function RefreshControl({ refreshing, onRefresh, style, children }: Props) {
  const [pull, setPull] = useState(0);
  const block = useRef<View>(null);
  const latest = useRef({ onRefresh, refreshing });
  useEffect(() => {
    latest.current = { onRefresh, refreshing };
  });

  useEffect(() => {
    const element = block.current as unknown as HTMLElement | null;
    if (!element) return;
    let start: { x: number; y: number } | null = null;
    let distance = 0;

    // A mouse that pulls would mark the texts that it passes.
    const keepTextUnselected = () => {
      element.style.userSelect = "none";
      window.getSelection()?.removeAllRanges();
    };
    const scroller = () => element.lastElementChild;
    const begin = (x: number, y: number) => {
      start = (scroller()?.scrollTop ?? 0) <= 0 && !latest.current.refreshing ? { x, y } : null;
      distance = 0;
    };
    const move = (x: number, y: number) => {
      if (!start) return;
      const down = y - start.y;
      if ((scroller()?.scrollTop ?? 0) > 0 || (distance === 0 && Math.abs(x - start.x) > Math.abs(down))) {
        start = null;
        distance = 0;
      } else distance = Math.max(0, Math.min(longestPull, down / 2));
      if (distance > 0) keepTextUnselected();
      setPull(distance);
    };
    const end = () => {
      element.style.userSelect = "";
      if (distance >= pullToRefresh) latest.current.onRefresh?.();
      start = null;
      distance = 0;
      setPull(0);
    };
    const cancel = () => {
      distance = 0;
      end();
    };

    const onTouchStart = (event: TouchEvent) => {
      const touch = event.touches[0];
      if (touch && event.touches.length === 1) begin(touch.clientX, touch.clientY);
    };
    const onTouchMove = (event: TouchEvent) => {
      const touch = event.touches[0];
      if (touch) move(touch.clientX, touch.clientY);
    };
    const onMouseDown = (event: MouseEvent) => {
      if (event.button !== 0 || (event.target as HTMLElement).closest("input, textarea, iframe")) return;
      begin(event.clientX, event.clientY);
      window.addEventListener("mousemove", onMouseMove);
      window.addEventListener("mouseup", onMouseUp);
    };
    const onMouseMove = (event: MouseEvent) => move(event.clientX, event.clientY);
    const onMouseUp = () => {
      window.removeEventListener("mousemove", onMouseMove);
      window.removeEventListener("mouseup", onMouseUp);
      if (distance > longestClick) ignoreNextClick();
      end();
    };

    element.addEventListener("touchstart", onTouchStart, { passive: true });
    element.addEventListener("touchmove", onTouchMove, { passive: true });
    element.addEventListener("touchend", end);
    element.addEventListener("touchcancel", cancel);
    element.addEventListener("mousedown", onMouseDown);
    return () => {
      element.removeEventListener("touchstart", onTouchStart);
      element.removeEventListener("touchmove", onTouchMove);
      element.removeEventListener("touchend", end);
      element.removeEventListener("touchcancel", cancel);
      element.removeEventListener("mousedown", onMouseDown);
      window.removeEventListener("mousemove", onMouseMove);
      window.removeEventListener("mouseup", onMouseUp);
    };
  }, []);

  const height = refreshing ? pullToRefresh : pull;
  return (
    <View ref={block} style={[styles.block, style]}>
      <View style={[styles.indicator, { height }]}>
        {height > 0 ? (
          <ActivityIndicator animating={refreshing} hidesWhenStopped={false} color="#9B9B9B" />
        ) : null}
      </View>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  block: { overflow: "hidden" },
  indicator: { alignItems: "center", justifyContent: "center", overflow: "hidden" },
});
