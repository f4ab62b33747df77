import { closeOpenLayers } from "kit/hooks/useCloseOnUnmount";
import { getNextSequenceNumber, openCalls } from "kit/layers/stackingOrder";
import { useCoreInstances } from "../CoreInstances";
import type { TargetScreen } from "./RouteParams";

/**
 * Opens the target of a banner, a popup or a notification, once the guards of all open screens with unsaved input allow
 * it.
 */
export function useOpenTargetScreen() {
  const getCoreInstances = useCoreInstances();
  return function openTargetScreen(target: TargetScreen | null) {
    if (!target) return;
    const { NavigationService, CorvexSdk } = getCoreInstances();
    const sequenceNumber = getNextSequenceNumber();
    const openScreen = () => {
      // A call may have come in while a dialog asked the agent whether to leave a form. On phones, the dialog stays on
      // top of the call. If the agent confirms it then, the new screen must not cover the call.
      if (openCalls.hasCallSince(sequenceNumber)) return;
      CorvexSdk?.dismiss();
      NavigationService.navigate(...target);
      // Closes the sheets and dialogs that belong to the previous screen.
      closeOpenLayers();
    };
    const leaveScreens = () => NavigationService.leaveGuards.leave(openScreen);
    if (CorvexSdk) CorvexSdk.leaveGuards.leave(leaveScreens);
    else leaveScreens();
  };
}
