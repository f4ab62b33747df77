import { type RefObject, useEffect, useRef, useState } from "react";
import type { View } from "react-native";

interface Options {
  refreshing: boolean;
  onRefresh?: () => void;
}

/** Points that the list must be pulled down for a refresh. */
export const REFRESH_DISTANCE = 70;
const MAX_DISTANCE = 110;
/** A mouse moves up to this many points during a click. */
const CLICK_DISTANCE = 4;

/** After a pull with the mouse, browsers emit a click, which would press the row under the mouse. */
function ignoreNextClick() {
  const ignore = (event: MouseEvent) => event.stopPropagation();
  window.addEventListener("click", ignore, true);
  setTimeout(() => window.removeEventListener("click", ignore, true));
}

/**
 * Runs `onRefresh` after the list has been pulled down far enough, by touch or with the mouse.
 *
 * @param block the element around the list, which is its last child
 * @returns the distance that the list is pulled down now, in points
 */
export function usePullToRefresh(block: RefObject<View | null>, options: Options): number {
  const [pull, setPull] = useState(0);
  const latest = useRef(options);
  useEffect(() => {
    latest.current = options;
  });

  useEffect(() => {
    const element = block.current as unknown as HTMLElement | null;
    if (!element) return;
    let start: { x: number; y: number } | null = null;
    let distance = 0;

    // Pulling with the mouse would select text.
    const preventSelection = () => {
      element.style.userSelect = "none";
      window.getSelection()?.removeAllRanges();
    };
    const isScrolled = () => (element.lastElementChild?.scrollTop ?? 0) > 0;
    const begin = (x: number, y: number) => {
      start = !isScrolled() && !latest.current.refreshing ? { x, y } : null;
      distance = 0;
    };
    const move = (x: number, y: number) => {
      if (!start) return;
      const verticalDistance = y - start.y;
      if (isScrolled() || (distance === 0 && Math.abs(x - start.x) > Math.abs(verticalDistance))) {
        start = null;
        distance = 0;
      } else distance = Math.max(0, Math.min(MAX_DISTANCE, verticalDistance / 2));
      if (distance > 0) preventSelection();
      setPull(distance);
    };
    const end = () => {
      element.style.userSelect = "";
      if (distance >= REFRESH_DISTANCE) latest.current.onRefresh?.();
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
      if (distance > CLICK_DISTANCE) ignoreNextClick();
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
  }, [block]);

  return pull;
}
