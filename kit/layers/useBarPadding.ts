import { useSafeAreaInsets } from "react-native-safe-area-context";

/** Keeps what lies over the screens this far from the device's own bars. */
export function useBarPadding(space: number) {
  const { top, bottom } = useSafeAreaInsets();
  return { paddingTop: space + top, paddingBottom: space + bottom };
}
