import { useFocusEffect } from "@react-navigation/native";
import { useSnapshot } from "kit/hooks/useSnapshot";
import { useCallPlace } from "kit/layers/places";
import type { LineCall } from "../../services/calls/LineCall";
import { isCalling } from "../../services/calls/lineCallStates";

/** For a screen that places calls: one goes on for as long as the agent sees it, and what comes by itself waits. */
export function useLine(line: LineCall): void {
  useFocusEffect(line.enter);
  useCallPlace(useSnapshot(line, isCalling));
}
