import Svg, { Path } from "react-native-svg";
import { useTheme } from "../../../../themes/useTheme";
import { generateArc } from "./callShares";

// Measures in points of a drawing that grows with its box; a point stays free around it, or its edge is cut.
const size = 148;
const centre = size / 2;
const outside = { radius: 68, width: 10 };
const inside = { radius: 57, width: 2 };

/**
 * Two rings: the outer one is red over the share of failed calls and green over the rest, the thin inner
 * one repeats the green.
 *
 * @param share of the failed calls, from 0 to 1
 */
export function TabsHomeCallNumbersChart({ share }: { share: number }) {
  const theme = useTheme();
  return (
    <Svg width="100%" height="100%" viewBox={`0 0 ${size} ${size}`} fill="none" aria-hidden>
      <Path
        d={generateArc(centre, outside.radius, share, 1)}
        strokeWidth={outside.width}
        {...theme.TELESALE_TABS_HOME_CALL_NUMBERS_CIRCLES_OUTSIDE_BACKGROUND_COLOR_STYLE}
      />
      <Path
        d={generateArc(centre, outside.radius, 0, share)}
        strokeWidth={outside.width}
        {...theme.TELESALE_TABS_HOME_CALL_NUMBERS_CIRCLES_OUTSIDE_ARC_COLOR_STYLE}
      />
      <Path
        d={generateArc(centre, inside.radius, share, 1)}
        strokeWidth={inside.width}
        {...theme.TELESALE_TABS_HOME_CALL_NUMBERS_CIRCLES_INSIDE_BACKGROUND_COLOR_STYLE}
      />
    </Svg>
  );
}
