import { loadCode } from "kit/sdk/loadCode";
import { type ComponentType, lazy } from "react";

/** A screen that is loaded when it is first opened; the stacks tell that it loads until it is there. */
export const lazyScreen = (load: () => Promise<ComponentType>) =>
  lazy(async () => ({ default: await loadCode(load) }));
