import { useCoreInstances } from "../CoreInstances";
import { LoadingLayer } from "../common/LoadingLayer";
import type { Target } from "./RouteParams";

/** Leads to what a banner, a popup or a notice is about, once every open screen lets the agent go. */
export function useOpenTarget() {
  const getCoreInstances = useCoreInstances();
  return function openTarget(target: Target | null) {
    if (!target) return;
    const { NavigationService, CorvexSdk, AppFullscreenModal } = getCoreInstances();
    const open = () => {
      CorvexSdk?.dismiss();
      NavigationService.navigate(...target);
      // An open sheet is about the screen below it. What an action waits for stays until the action ends.
      if (AppFullscreenModal.getContent()?.type !== LoadingLayer) AppFullscreenModal.clearContent();
    };
    const leaveScreens = () => NavigationService.leaveGuards.leave(open);
    if (CorvexSdk) CorvexSdk.leaveGuards.leave(leaveScreens);
    else leaveScreens();
  };
}
