import { useFocusEffect } from "@react-navigation/native";
import { useSnapshot } from "kit/hooks/useSnapshot";
import { useCallPlace } from "kit/layers/places";
import type { LineCall } from "../../services/calls/LineCall";
import { isCalling } from "../../services/calls/lineCallStates";

/**
 * Connects a screen to the line of its calls. A call ends when the screen loses the focus. During a call, layers that
 * were open before are hidden, and so are forms that open by themselves.
 */
export function useLine(line: LineCall): void {
  useFocusEffect(line.enter);
  useCallPlace(useSnapshot(line, isCalling));
}
