/*
 * Renders a range input that holds its own value. A native listener, attached after mounting,
 * reads the number from the element and reports it.
 */
import { useEffect, useEffectEvent, useRef } from "react";
import type { SliderProps } from "./sliderTypes";

export function Slider({ initialValue, minimum, maximum, color, label, onSelected }: SliderProps) {
  const input = useRef<HTMLInputElement>(null);
  // Sees the `onSelected` of the latest render, so the listener can stay attached although the
  // effect has no dependencies.
  const onChange = useEffectEvent(() => onSelected(Number(input.current?.value)));
  // The DOM's `change` event fires when the user releases the slider, React's `onChange` at every step.
  useEffect(() => {
    // Kept for the cleanup, because the ref is already null when the component has been unmounted.
    const { current } = input;
    const listener = () => onChange();
    current?.addEventListener("change", listener);
    return () => current?.removeEventListener("change", listener);
  }, []);
  return (
    <input
      ref={input}
      type="range"
      aria-label={label}
      defaultValue={initialValue}
      min={minimum}
      max={maximum}
      style={{ width: "100%", height: 48, margin: 0, accentColor: color }}
    />
  );
}
