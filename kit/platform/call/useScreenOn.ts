import { useEffect } from "react";
import { keepScreenOn } from "./keepScreenOn";

/** Keeps the screen on while `isNeeded` is true and the component is mounted. */
export function useScreenOn(isNeeded: boolean): void {
  useEffect(() => (isNeeded ? keepScreenOn() : undefined), [isNeeded]);
}
