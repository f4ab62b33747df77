import * as Location from "expo-location";
import { withinTime } from "../../sdk/timeLimit";

export interface Position {
  lat: number;
  lng: number;
}

async function ask(): Promise<Position | null> {
  // Android has been asked already; elsewhere this is the question.
  const { granted } = await Location.requestForegroundPermissionsAsync();
  if (!granted) return null;
  const { coords } = await Location.getCurrentPositionAsync({ accuracy: Location.Accuracy.High });
  return { lat: coords.latitude, lng: coords.longitude };
}

/** null when the agent refuses, the device cannot tell or takes longer than `timeout` milliseconds. */
export const currentPosition = (timeout: number): Promise<Position | null> =>
  withinTime(
    ask().catch(() => null),
    timeout,
    () => null,
  );
