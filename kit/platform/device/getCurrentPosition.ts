import * as Location from "expo-location";
import { withTimeout } from "../../sdk/timeout";

export interface Position {
  lat: number;
  lng: number;
}

interface PositionOptions {
  /** true uses satellites, which may take many seconds. false uses mobile cells and Wi-Fi, accurate to about 100 m. */
  enableHighAccuracy: boolean;
  /** Milliseconds. */
  timeout: number;
  /** The maximum age of a cached position, in milliseconds. By default, cached positions are not used. */
  maximumAge?: number;
}

async function request({ enableHighAccuracy, maximumAge = 0 }: PositionOptions): Promise<Position | null> {
  // On Android, the caller has already requested the permission. On iPhones and in browsers, this requests it.
  const { granted } = await Location.requestForegroundPermissionsAsync();
  if (!granted) return null;
  const accuracy = enableHighAccuracy ? Location.Accuracy.High : Location.Accuracy.Balanced;
  const cachedPosition =
    maximumAge > 0 ? await Location.getLastKnownPositionAsync({ maxAge: maximumAge }) : null;
  const { coords } = cachedPosition ?? (await Location.getCurrentPositionAsync({ accuracy }));
  return { lat: coords.latitude, lng: coords.longitude };
}

/** Resolves with null if the permission is denied, the device finds no position or the request times out. */
export const getCurrentPosition = (options: PositionOptions): Promise<Position | null> =>
  withTimeout(
    request(options).catch(() => null),
    options.timeout,
    () => null,
  );
