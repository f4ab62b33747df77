import { useFocusEffect } from "@react-navigation/native";
import { useSnapshot } from "kit/hooks/useSnapshot";
import { useRegisterCallScreen } from "kit/layers/stackingOrder";
import type { LineCall } from "../../services/calls/LineCall";
import { isCalling } from "../../services/calls/lineCallStates";

/**
 * Connects a screen to the calls that it places or receives over `line`. The call ends when the screen loses the focus.
 * During a call, sheets and dialogs that were opened before the screen are hidden. So are popups that open by
 * themselves during the call.
 */
export function useCallScreen(line: LineCall): void {
  useFocusEffect(line.enter);
  useRegisterCallScreen(useSnapshot(line, isCalling));
}
