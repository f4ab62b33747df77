import * as Location from "expo-location";
import { withinTime } from "../../sdk/timeLimit";

export interface Position {
  lat: number;
  lng: number;
}

async function ask(maxAge: number): Promise<Position | null> {
  // Android has been asked already; elsewhere this is the question.
  const { granted } = await Location.requestForegroundPermissionsAsync();
  if (!granted) return null;
  const known = maxAge > 0 ? await Location.getLastKnownPositionAsync({ maxAge }) : null;
  const { coords } = known ?? (await Location.getCurrentPositionAsync({ accuracy: Location.Accuracy.High }));
  return { lat: coords.latitude, lng: coords.longitude };
}

/**
 * null when the agent refuses, the device cannot tell or takes longer than `timeout` milliseconds.
 *
 * @param maxAge in milliseconds: a position that the device knows already serves if it is no older
 */
export const currentPosition = (timeout: number, maxAge = 0): Promise<Position | null> =>
  withinTime(
    ask(maxAge).catch(() => null),
    timeout,
    () => null,
  );
