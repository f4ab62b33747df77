import { type ComponentType, lazy } from "react";

/** A screen that is loaded when it is first opened; the stacks draw an empty screen until it is there. */
export const lazyScreen = (load: () => Promise<ComponentType>) =>
  lazy(async () => ({ default: await load() }));
