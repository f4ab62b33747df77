import { useAlerts } from "../../common/hooks/useAlerts";
import { useAppNavigation } from "../../navigation/useAppNavigation";
import { useLeaveGuard } from "../../navigation/useLeaveGuard";

/**
 * For a screen that cannot be left during a call or without its ticket. Answers what the header's button does.
 *
 * @param reasonToStay what the agent is told, if there is a reason
 * @param goOn leads to what the screen has left to do, and answers whether there is anything
 */
export function useBackButton(reasonToStay: () => string | null, goOn = () => false) {
  const navigation = useAppNavigation();
  const { showError } = useAlerts();
  const onHardBackButtonPressed = () => {
    const reason = reasonToStay();
    if (reason) showError(reason);
    return reason !== null || goOn();
  };
  useLeaveGuard(onHardBackButtonPressed);
  return () => {
    if (!onHardBackButtonPressed()) navigation.goBack();
  };
}
