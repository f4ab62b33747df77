import * as Location from "expo-location";
import { withTimeout } from "../../sdk/timeout";

export interface Position {
  lat: number;
  lng: number;
}

interface PositionOptions {
  /** Uses satellites, which may take many seconds; otherwise mobile cells and Wi-Fi, accurate to about 100 m. */
  enableHighAccuracy: boolean;
  /** Milliseconds. */
  timeout: number;
  /** Milliseconds. A cached position is returned if it is no older. Without this, the position is always a new one. */
  maximumAge?: number;
}

async function request({ enableHighAccuracy, maximumAge = 0 }: PositionOptions): Promise<Position | null> {
  // On Android the permission has been requested already; elsewhere this requests it.
  const { granted } = await Location.requestForegroundPermissionsAsync();
  if (!granted) return null;
  const accuracy = enableHighAccuracy ? Location.Accuracy.High : Location.Accuracy.Balanced;
  const cached = maximumAge > 0 ? await Location.getLastKnownPositionAsync({ maxAge: maximumAge }) : null;
  const { coords } = cached ?? (await Location.getCurrentPositionAsync({ accuracy }));
  return { lat: coords.latitude, lng: coords.longitude };
}

/** Resolves with null if the permission is denied, the device finds no position or the request times out. */
export const getCurrentPosition = (options: PositionOptions): Promise<Position | null> =>
  withTimeout(
    request(options).catch(() => null),
    options.timeout,
    () => null,
  );
