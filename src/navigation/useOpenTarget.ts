import { closeWhatIsOpen } from "kit/hooks/useGoingAlong";
import { nextMoment, openCalls } from "kit/layers/places";
import { useCoreInstances } from "../CoreInstances";
import type { Target } from "./RouteParams";

/** Leads to what a banner, a popup or a notice is about, once every open screen lets the agent go. */
export function useOpenTarget() {
  const getCoreInstances = useCoreInstances();
  return function openTarget(target: Target | null) {
    if (!target) return;
    const { NavigationService, CorvexSdk } = getCoreInstances();
    const asked = nextMoment();
    const open = () => {
      // Phones go on asking whether the agent leaves a form when a call has come over it.
      if (openCalls.hasComeSince(asked)) return;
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
