import { colors, space } from "kit/look/tokens";

/** A row of a list, white from edge to edge. */
export const listRow = {
  flexDirection: "row",
  alignItems: "center",
  gap: 12,
  minHeight: 72,
  paddingVertical: 8,
  paddingHorizontal: space.screen,
  backgroundColor: colors.surface,
  borderBottomWidth: 1,
  borderBottomColor: colors.line,
} as const;
