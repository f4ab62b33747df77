export const colors = {
  background: "#F7F7F7",
  surface: "#FFF",
  line: "#ECEDF1",
  text: "#000",
  text2: "#333",
  hint: "#9B9B9B",
  quiet: "#A6A6A6",
  placeholder: "#7A7A7A",
  field: "#CCC",
  accent: "#FF0000",
  call: "#3588E9",
  stop: "#E7505A",
  money: "#4CAF50",
  promotion: "#F36A5A",
  experience: "#E87E04",
  sheet: "#F2784B",
  dot: "#4DB3A2",
  passed: "#26C281",
  /** For status texts such as "Online". */
  online: "#0B7A4B",
  cancel: "#E5E5E5",
  backdrop: "rgba(0, 0, 0, 0.4)",
} as const;

const medium = { fontFamily: "Manrope-Medium" } as const;
const bold = { fontFamily: "Manrope-Bold" } as const;
const extraBold = { fontFamily: "Manrope-ExtraBold" } as const;

/** The weights are separate font files: never set `fontWeight`. */
export const fonts = { medium, bold, extraBold } as const;

/** Text styles, named after their use. */
export const type = {
  balance: { ...extraBold, fontSize: 34, lineHeight: 44 },
  callTitle: { ...extraBold, fontSize: 30, lineHeight: 38 },
  figure: { ...extraBold, fontSize: 24, lineHeight: 32 },
  title: { ...bold, fontSize: 20, lineHeight: 28 },
  bodyBold: { ...bold, fontSize: 17, lineHeight: 26 },
  body: { ...medium, fontSize: 17, lineHeight: 26 },
  secondaryBold: { ...bold, fontSize: 15, lineHeight: 22 },
  secondary: { ...medium, fontSize: 15, lineHeight: 22 },
  smallBold: { ...bold, fontSize: 13, lineHeight: 18 },
  small: { ...medium, fontSize: 13, lineHeight: 18 },
} as const;

/** For text that is truncated with "…". Without this padding, the upper accents of Ẩ and Ễ are cut off. */
export const truncatedLine = (fontSize: number) => ({
  paddingTop: Math.ceil(fontSize * 0.16),
  marginTop: -Math.ceil(fontSize * 0.16),
});

export const space = { screen: 16, login: 24, card: 16, betweenCards: 12, betweenSections: 20 } as const;

/** The maximum width of the application, so that it stays as wide as a phone on tablets and in browser windows. */
export const maxScreenWidth = 480;

export const radius = { large: 20, card: 16, button: 12, badge: 8 } as const;

/** A full-screen layer with the dimmed backdrop, the base of every sheet, picker and dialog. */
export const layer = {
  position: "absolute",
  top: 0,
  left: 0,
  width: "100%",
  height: "100%",
  backgroundColor: colors.backdrop,
} as const;

export const card = {
  backgroundColor: colors.surface,
  borderWidth: 1,
  borderColor: colors.line,
  borderRadius: radius.card,
} as const;

/** The background of `lightBadge`. `onLight` makes text colours readable on it. */
export const badgeBackground = "#F0F1F4";

/** A badge that shows a status. Its text colour comes from `onLight`. */
export const lightBadge = {
  backgroundColor: badgeBackground,
  borderRadius: radius.badge,
  overflow: "hidden",
  paddingHorizontal: 8,
  paddingVertical: 1,
} as const;

/** A badge with white text on black. */
export const darkBadge = {
  color: colors.surface,
  backgroundColor: colors.text,
  borderRadius: radius.badge,
  overflow: "hidden",
  paddingHorizontal: 8,
  paddingVertical: 1,
} as const;

/** The frame around a form's input. */
export const field = {
  position: "relative",
  borderWidth: 1,
  borderColor: colors.field,
  borderRadius: radius.large,
  backgroundColor: colors.surface,
} as const;

/** The input fills its frame, so that a tap anywhere in the frame focuses it. */
export const fieldInput = {
  ...fonts.medium,
  fontSize: 17,
  color: colors.text2,
  width: "100%",
  minHeight: 50,
  paddingHorizontal: 18,
  paddingVertical: 8,
  borderRadius: radius.large - 1,
} as const;

/** The props of text inputs that a style cannot set. */
export const inputProps = {
  underlineColorAndroid: "transparent",
  placeholderTextColor: colors.placeholder,
} as const;

export const switchProps = {
  trackColor: { false: colors.quiet, true: colors.accent },
  thumbColor: colors.surface,
  // For browsers, which otherwise use their own colour for a switch that is on.
  activeThumbColor: colors.surface,
} as const;
