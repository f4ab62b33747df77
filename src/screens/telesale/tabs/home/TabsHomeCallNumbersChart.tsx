import Svg, { Circle, Path } from "react-native-svg";
import { useTheme } from "../../../../themes/useTheme";
import { generateArc } from "./callShares";

// In units of the SVG's view box. The rings leave a margin of one unit, so that their edge is not cut off.
const size = 148;
const centre = size / 2;

/**
 * A ring chart. The outer ring is red for the share of failed calls and green for the rest. The thin inner ring
 * repeats the green part.
 *
 * @param share the share of failed calls, from 0 to 1
 */
export function TabsHomeCallNumbersChart({ share }: { share: number }) {
  const theme = useTheme();
  return (
    <Svg width="100%" height="100%" viewBox={`0 0 ${size} ${size}`} aria-hidden>
      <Ring
        radius={73}
        width={10}
        share={share}
        background={theme.TELESALE_TABS_HOME_CALL_NUMBERS_CIRCLES_OUTSIDE_BACKGROUND_COLOR_STYLE}
        arc={theme.TELESALE_TABS_HOME_CALL_NUMBERS_CIRCLES_OUTSIDE_ARC_COLOR_STYLE}
        cover={theme.TELESALE_TABS_HOME_CALL_NUMBERS_CIRCLES_OUTSIDE_COVER_COLOR_STYLE}
      />
      <Ring
        radius={58}
        width={2}
        share={share}
        background={theme.TELESALE_TABS_HOME_CALL_NUMBERS_CIRCLES_INSIDE_BACKGROUND_COLOR_STYLE}
        arc={theme.TELESALE_TABS_HOME_CALL_NUMBERS_CIRCLES_INSIDE_ARC_COLOR_BLOCK_STYLE}
        cover={theme.TELESALE_TABS_HOME_CALL_NUMBERS_CIRCLES_INSIDE_COVER_COLOR_STYLE}
      />
    </Svg>
  );
}

interface RingProps {
  radius: number;
  width: number;
  share: number;
  background: { fill: string };
  arc: { fill: string };
  cover: { fill: string };
}

/**
 * A ring that consists of two slices side by side and a circle that covers their centre. The slices do not overlap,
 * because the colour of the lower one would be visible at the edge of the upper one.
 */
function Ring({ radius, width, share, background, arc, cover }: RingProps) {
  return (
    <>
      <Path d={generateArc(centre, radius, share, 1)} {...background} />
      <Path d={generateArc(centre, radius, 0, share)} {...arc} />
      <Circle cx={centre} cy={centre} r={radius - width} {...cover} />
    </>
  );
}
