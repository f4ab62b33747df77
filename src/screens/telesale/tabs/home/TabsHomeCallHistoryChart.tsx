/*
 * Draws the daily calls as SVG bars with axes, dashed grid lines and labels. The size comes from
 * layout: the outer box reports its width, the state keeps it, and the next render derives all
 * positions from it. Two helpers, `x` for a column's index and `y` for a number of calls, turn
 * data into coordinates, and grid, labels and bars all use them, so they stay aligned. Screen
 * readers get one text for the whole chart.
 */
import { useState } from "react";
import { View } from "react-native";
import Svg, { G, Line, LinearGradient, Rect, Stop, Text } from "react-native-svg";
import { useTexts } from "../../../../languages/useTexts";
import { useTheme } from "../../../../themes/useTheme";
import { calculateMaxValue, calculateYAxisValues, type DayCalls } from "./callHistory";

/**
 * The space around the plot area. The left margin holds the numbers of the y axis and the bottom
 * margin holds the names of the days.
 */
const margins = { top: 20, bottom: 30, left: 40, right: 20 };
const axisWidth = 3;
const columnWidth = 10;
/**
 * The definition of the gradient and the fills that refer to it by `url(#...)` must use the same
 * id.
 */
const gradientId = "home_call_history";

/** A bar chart of the calls per day. */
export function TabsHomeCallHistoryChart({ history }: { history: DayCalls[] }) {
  const texts = useTexts();
  const theme = useTheme();
  // Stays 0 until the first layout event. No SVG is drawn before that, as the positions below make
  // no sense without a width.
  const [width, setWidth] = useState(0);

  // Starts with Sunday, because `weekday` is used as the index, and 0 has to select Sunday.
  const weekdays = [
    texts.TELESALE_TABS_HOME_CALL_HISTORY_COLUMN_SUNDAY_TITLE_TEXT,
    texts.TELESALE_TABS_HOME_CALL_HISTORY_COLUMN_MONDAY_TITLE_TEXT,
    texts.TELESALE_TABS_HOME_CALL_HISTORY_COLUMN_TUESDAY_TITLE_TEXT,
    texts.TELESALE_TABS_HOME_CALL_HISTORY_COLUMN_WEDNESDAY_TITLE_TEXT,
    texts.TELESALE_TABS_HOME_CALL_HISTORY_COLUMN_THURSDAY_TITLE_TEXT,
    texts.TELESALE_TABS_HOME_CALL_HISTORY_COLUMN_FRIDAY_TITLE_TEXT,
    texts.TELESALE_TABS_HOME_CALL_HISTORY_COLUMN_SATURDAY_TITLE_TEXT,
  ];
  // The titles also serve as React keys, so a history must not contain the same weekday twice.
  const columns = history.map(({ weekday, total }) => ({ title: weekdays[weekday], total }));

  const boxStyle = theme.TELESALE_TABS_HOME_CALL_HISTORY_COLUMNS_BLOCK_STYLE;
  // The height follows from the theme's aspect ratio, so the SVG fits the box without measuring
  // its height.
  const height = Math.round(width / boxStyle.aspectRatio);
  const right = width - margins.right;
  const bottom = height - margins.bottom;
  const maxValue = calculateMaxValue(history.map(({ total }) => total));
  // One more gap than there are columns, which leaves space on both sides. With a width of 360 and
  // seven columns, the distance is (340 - 40) / 8 = 37.5. The first column is then at 77.5, the
  // last at 302.5, and `x(7)` is 340, the right edge, where the grid gets its extra line.
  const columnDistance = (right - margins.left) / (columns.length + 1);
  const x = (index: number) => margins.left + columnDistance * (index + 1);
  // SVG coordinates grow downwards, so larger values are subtracted from the bottom. With a height
  // of 200 and a `maxValue` of 20, 0 calls are at 170, 10 at 95 and 20 at 20. `maxValue` is the
  // divisor and must not be 0.
  const y = (value: number) => bottom - ((bottom - margins.top) * value) / maxValue;
  const yAxisValues = calculateYAxisValues(maxValue);
  // Smaller text on narrow phones, so that the names of the days do not overlap.
  const maxTitleLength = Math.max(...columns.map(({ title }) => title?.length ?? 0));
  // 0.7 is the assumed width of a letter relative to the font size, and 4 units stay free between
  // names. For names of three letters and a distance of 32.5, the size is 28.5 / 2.1, about 13.6.
  // A distance of 37.5 would give about 16, which is limited to 15.
  const titleSize = Math.min(15, (columnDistance - 4) / (maxTitleLength * 0.7));

  // The numbers on the y axis move left by 6 units per digit, so "20" is placed at 40 - 10 - 12 =
  // 18. The label of 0 is added separately and is not shifted down like the others.
  return (
    <View
      accessible
      accessibilityRole="image"
      accessibilityLabel={columns.map(({ title, total }) => `${title}: ${total}`).join(", ")}
      style={theme.TELESALE_TABS_HOME_CALL_HISTORY_BLOCK_STYLE}
    >
      <View style={boxStyle} onLayout={({ nativeEvent }) => setWidth(Math.round(nativeEvent.layout.width))}>
        {width > 0 ? (
          <Svg width={width} height={height}>
            <LinearGradient id={gradientId} {...theme.TELESALE_TABS_HOME_CALL_HISTORY_COLUMNS_GRADIENT_STYLE}>
              <Stop {...theme.TELESALE_TABS_HOME_CALL_HISTORY_COLUMNS_GRADIENT_FIRST_COLOR_STYLE} />
              <Stop {...theme.TELESALE_TABS_HOME_CALL_HISTORY_COLUMNS_GRADIENT_SECOND_COLOR_STYLE} />
            </LinearGradient>
            <Rect
              x={margins.left - axisWidth / 2}
              y={margins.top}
              width={axisWidth}
              height={bottom - margins.top}
              fill={`url(#${gradientId})`}
            />
            <Line
              x1={margins.left}
              y1={bottom}
              x2={right}
              y2={bottom}
              strokeWidth={axisWidth}
              {...theme.TELESALE_TABS_HOME_CALL_HISTORY_COLUMNS_XAXIS_COLOR_STYLE}
            />
            <G strokeDasharray="5 5" {...theme.TELESALE_TABS_HOME_CALL_HISTORY_COLUMNS_DASHED_COLOR_STYLE}>
              {[...columns.keys(), columns.length].map((index) => (
                <Line key={index} x1={x(index)} y1={margins.top} x2={x(index)} y2={bottom} />
              ))}
              {yAxisValues.map((value) => (
                <Line key={value} x1={margins.left} y1={y(value)} x2={right} y2={y(value)} />
              ))}
            </G>
            {columns.map(({ title }, index) => (
              <Text
                key={title}
                x={x(index)}
                y={height - 10}
                fontSize={titleSize}
                {...theme.TELESALE_TABS_HOME_CALL_HISTORY_COLUMNS_XTITLES_STYLE}
              >
                {title}
              </Text>
            ))}
            {[...yAxisValues, 0].map((value) => (
              <Text
                key={value}
                x={margins.left - 10 - 6 * String(value).length}
                y={y(value) + (value ? 6 : 0)}
                {...theme.TELESALE_TABS_HOME_CALL_HISTORY_COLUMNS_YTITLES_STYLE}
              >
                {value}
              </Text>
            ))}
            {columns.map(({ title, total }, index) => (
              // A `Rect` and not a `Line`, because browsers do not draw straight lines with a gradient.
              <Rect
                key={title}
                x={x(index) - columnWidth / 2}
                y={y(total)}
                width={columnWidth}
                height={bottom - y(total)}
                fill={`url(#${gradientId})`}
              />
            ))}
          </Svg>
        ) : null}
      </View>
    </View>
  );
}
