import { useWindowDimensions } from "react-native";
import { useScreenWidth } from "../../themes/useScreenWidth";

/** In points. The picture is never lower than this, even if the content below it does not fit on the screen then. */
const MIN_HEIGHT = 120;

/**
 * The size of an introduction picture: as wide as the screen, or smaller if the content below it would otherwise not
 * fit without scrolling.
 *
 * @param ratio width divided by height
 * @param otherHeight height of the rest of the screen, in points
 */
export function useIntroductionSize(ratio: number, otherHeight: number) {
  const availableHeight = Math.max(MIN_HEIGHT, useWindowDimensions().height - otherHeight);
  return {
    width: Math.min(useScreenWidth(), availableHeight * ratio),
    aspectRatio: ratio,
    alignSelf: "center",
  } as const;
}
