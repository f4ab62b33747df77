/** Colours that are easy to distinguish, for avatars and for the pen in drawings. */
export const palette = [
  "#4C87B9",
  "#1BA39C",
  "#E35B5A",
  "#5E738B",
  "#C49F47",
  "#F3C200",
  "#95A5A6",
  "#C8D046",
  "#8775A7",
] as const;
