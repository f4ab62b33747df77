import { useCoreInstances } from "../CoreInstances";
import { LoadingLayer } from "../common/LoadingLayer";
import type { Target } from "./RouteParams";

/** Leads to what a banner, a popup or a notice is about, unless an open screen keeps the agent. */
export function useOpenTarget() {
  const getCoreInstances = useCoreInstances();
  return function openTarget(target: Target | null) {
    const { NavigationService, CorvexSdk, AppFullscreenModal } = getCoreInstances();
    if (!target || CorvexSdk?.leaveGuards.canLeave() === false) return;
    if (!NavigationService.leaveGuards.canLeave()) return;
    CorvexSdk?.dismiss();
    NavigationService.navigate(...target);
    // An open sheet is about the screen below it. What an action waits for stays until the action ends.
    if (AppFullscreenModal.getContent()?.type !== LoadingLayer) AppFullscreenModal.clearContent();
  };
}
