import { useEffect } from "react";
import { keepScreenOn } from "./keepScreenOn";

/** The screen stays on for as long as it is needed, though nobody touches it. */
export function useScreenOn(isNeeded: boolean): void {
  useEffect(() => (isNeeded ? keepScreenOn() : undefined), [isNeeded]);
}
