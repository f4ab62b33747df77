import { useWindowDimensions } from "react-native";
import { useScreenWidth } from "../../themes/useScreenWidth";

/** The height in points that the picture keeps in low windows. */
const lowest = 120;

/**
 * The size of an introduction picture: as wide as the screen, or smaller if the content below it would otherwise not
 * fit without scrolling.
 *
 * @param shape width divided by height
 * @param below height of the rest of the screen, in points
 */
export function useIntroductionSize(shape: number, below: number) {
  const free = Math.max(lowest, useWindowDimensions().height - below);
  return {
    width: Math.min(useScreenWidth(), free * shape),
    aspectRatio: shape,
    alignSelf: "center",
  } as const;
}
