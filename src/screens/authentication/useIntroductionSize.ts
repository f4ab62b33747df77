import { useWindowDimensions } from "react-native";
import { useScreenWidth } from "../../themes/useScreenWidth";

/** However low the window is, something of the picture stays. */
const lowest = 120;

/**
 * The size of an introduction picture: as wide as the screen, or less, so that what stands below it is seen
 * without scrolling.
 *
 * @param shape width divided by height
 * @param below points that the rest of the screen needs
 */
export function useIntroductionSize(shape: number, below: number) {
  const free = Math.max(lowest, useWindowDimensions().height - below);
  return {
    width: Math.min(useScreenWidth(), free * shape),
    aspectRatio: shape,
    alignSelf: "center",
  } as const;
}
