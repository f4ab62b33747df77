import { type MixedStyleDeclaration, RenderHTML } from "@native-html/render";
import { colors, fonts, type } from "kit/look/tokens";
import { textSchemes } from "kit/platform/device/links";
import { openLink } from "kit/platform/device/openLink";
import { useScreenWidth } from "../themes/useScreenWidth";

interface HtmlProps {
  html: string;
  /** The available width for pictures; the screen's width by default. */
  contentWidth?: number;
  baseStyle?: MixedStyleDeclaration;
  /** The maximum scale of the text, which grows with the device's text size. */
  maxFontSizeMultiplier?: number;
}

// Each weight is a separate font family, so bold text changes the family instead of the weight.
const boldText = { ...fonts.bold, fontWeight: "normal" } as const;
const heading = { ...type.title, fontWeight: "normal", marginTop: 12, marginBottom: 4 } as const;

const list = { marginTop: 0, marginBottom: 8, paddingLeft: 24 } as const;

const tagsStyles = {
  b: boldText,
  strong: boldText,
  th: boldText,
  h1: heading,
  h2: heading,
  h3: heading,
  h4: { ...heading, ...type.bodyBold },
  h5: { ...heading, ...type.bodyBold },
  h6: { ...heading, ...type.bodyBold },
  p: { marginTop: 0, marginBottom: 8 },
  ul: list,
  ol: list,
  a: { color: colors.text2, textDecorationLine: "underline" },
} as const;

const systemFonts = [fonts.medium.fontFamily, fonts.bold.fontFamily, fonts.extraBold.fontFamily];

const textStyle = { ...type.body, color: colors.text } as const;

const marker = { markerBoxStyle: { paddingRight: 8 } };

const renderersProps = {
  ul: marker,
  ol: marker,
  a: { onPress: (_event: unknown, href: string) => void openLink(href, textSchemes) },
};

export function HtmlContent({ html, contentWidth, baseStyle, maxFontSizeMultiplier = 2 }: HtmlProps) {
  const width = useScreenWidth();
  return (
    <RenderHTML
      source={{ html }}
      contentWidth={contentWidth ?? width}
      baseStyle={baseStyle ? { ...textStyle, ...baseStyle } : textStyle}
      tagsStyles={tagsStyles}
      systemFonts={systemFonts}
      defaultTextProps={{ maxFontSizeMultiplier }}
      renderersProps={renderersProps}
      enableExperimentalMarginCollapsing
    />
  );
}
