import type { NameWith } from "../../themes/ThemeStyles";
import { useTheme } from "../../themes/useTheme";

/** The styles of the rows in a picker's list. */
export function useRadioStyles(look: NameWith<"CHECK_BOX_ACTIVE_BLOCK_STYLE">) {
  const theme = useTheme();
  return {
    row: theme[`${look}_BLOCK_STYLE`],
    circle: theme[`${look}_CHECK_BOX_BLOCK_STYLE`],
    dot: theme[`${look}_CHECK_BOX_ACTIVE_BLOCK_STYLE`],
    text: theme[`${look}_TEXT_STYLE`],
  };
}
