/*
 * Styles the generic sheet with the current theme. Callers pass the sheet's other props, such as
 * `options` and the two callbacks, which go through unchanged.
 */
import { Sheet } from "kit/layers/Sheet";
import type { ComponentProps } from "react";
import { useTheme } from "../themes/useTheme";

/** An action sheet. Show it with `AppFullscreenModal`, and close it in `onOptionPressed` and `onCancelled`. */
export function ActionSheet(props: Omit<ComponentProps<typeof Sheet>, "styles">) {
  const theme = useTheme();
  const styles = {
    layer: theme.COMMON_ACTION_SHEET_BLOCK_STYLE,
    sheet: theme.COMMON_ACTION_SHEET_CONTENT_BLOCK_STYLE,
    card: theme.COMMON_ACTION_SHEET_CARD_BLOCK_STYLE,
    titleBlock: theme.COMMON_ACTION_SHEET_TITLE_BLOCK_STYLE,
    title: theme.COMMON_ACTION_SHEET_TITLE_TEXT_STYLE,
    option: theme.COMMON_ACTION_SHEET_OPTION_BLOCK_STYLE,
    separated: theme.COMMON_ACTION_SHEET_OPTION_MARGIN_TOP_STYLE,
    optionText: theme.COMMON_ACTION_SHEET_OPTION_TEXT_STYLE,
  };
  // `styles` comes after the spread, so the theme's styles win over a `styles` value in `props`.
  return <Sheet {...props} styles={styles} />;
}
