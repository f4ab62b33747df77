import { closeOpenLayers } from "kit/hooks/useCloseOnUnmount";
import { getNextSequenceNumber, openCalls } from "kit/layers/stackingOrder";
import { useCoreInstances } from "../CoreInstances";
import type { Target } from "./RouteParams";

/** Opens the target of a banner, a popup or a notification, after all open screens with unsaved input have agreed. */
export function useOpenTarget() {
  const getCoreInstances = useCoreInstances();
  return function openTarget(target: Target | null) {
    if (!target) return;
    const { NavigationService, CorvexSdk } = getCoreInstances();
    const sequenceNumber = getNextSequenceNumber();
    const openScreen = () => {
      // On phones, the question whether to leave a form stays open when a call comes in. Do not cover the call then.
      if (openCalls.hasCallSince(sequenceNumber)) return;
      CorvexSdk?.dismiss();
      NavigationService.navigate(...target);
      // Open sheets and dialogs belong to the previous screen.
      closeOpenLayers();
    };
    const leaveScreens = () => NavigationService.leaveGuards.leave(openScreen);
    if (CorvexSdk) CorvexSdk.leaveGuards.leave(leaveScreens);
    else leaveScreens();
  };
}
