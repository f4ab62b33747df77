import { useSafeAreaInsets } from "react-native-safe-area-context";

/** Vertical padding that keeps a layer's content inside the safe area, `space` points away from its edges. */
export function useSafeAreaPadding(space: number) {
  const { top, bottom } = useSafeAreaInsets();
  return { paddingTop: space + top, paddingBottom: space + bottom };
}
