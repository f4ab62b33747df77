import { useSafeAreaInsets } from "react-native-safe-area-context";

/** Vertical padding that keeps a layer this many points away from the safe area's edges. */
export function useBarPadding(space: number) {
  const { top, bottom } = useSafeAreaInsets();
  return { paddingTop: space + top, paddingBottom: space + bottom };
}
