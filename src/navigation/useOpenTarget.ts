import { closeWhatIsOpen } from "kit/hooks/useGoingAlong";
import { useCoreInstances } from "../CoreInstances";
import type { Target } from "./RouteParams";

/** Leads to what a banner, a popup or a notice is about, once every open screen lets the agent go. */
export function useOpenTarget() {
  const getCoreInstances = useCoreInstances();
  return function openTarget(target: Target | null) {
    if (!target) return;
    const { NavigationService, CorvexSdk } = getCoreInstances();
    const open = () => {
      CorvexSdk?.dismiss();
      NavigationService.navigate(...target);
      // An open sheet or question is about the screen below it.
      closeWhatIsOpen();
    };
    const leaveScreens = () => NavigationService.leaveGuards.leave(open);
    if (CorvexSdk) CorvexSdk.leaveGuards.leave(leaveScreens);
    else leaveScreens();
  };
}
