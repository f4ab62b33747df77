import { useLayoutEffect, useRef, useState } from "react";
import { StyleSheet, Text } from "react-native";
import { type FittedTextProps, smallestScale } from "./fittedTextTypes";

/** Browsers do not fit texts themselves. The text takes the whole width of the block around it. */
export function FittedText({ style, children, ...props }: FittedTextProps) {
  const text = useRef<Text>(null);
  const [scale, setScale] = useState(1);
  const { fontSize = 16 } = StyleSheet.flatten(style) ?? {};

  // biome-ignore lint/correctness/useExhaustiveDependencies: another text has another width
  useLayoutEffect(() => {
    const element = text.current as unknown as HTMLElement;
    const measure = () => {
      const content = document.createRange();
      content.selectNodeContents(element);
      const shownSize = Number.parseFloat(getComputedStyle(element).fontSize);
      const fullWidth = (content.getBoundingClientRect().width / shownSize) * fontSize;
      // Widths are rounded, and a fraction of a pixel too much cuts the end off.
      const width = element.clientWidth - 1;
      if (fullWidth) setScale(Math.max(smallestScale, Math.min(1, width / fullWidth)));
    };
    measure();
    const observer = new ResizeObserver(measure);
    observer.observe(element);
    // Until its font is there, the text is measured in another one.
    document.fonts.addEventListener("loadingdone", measure);
    return () => {
      observer.disconnect();
      document.fonts.removeEventListener("loadingdone", measure);
    };
  }, [children, fontSize]);

  return (
    <Text
      ref={text}
      numberOfLines={1}
      style={[style, { alignSelf: "stretch", fontSize: fontSize * scale }]}
      {...props}
    >
      {children}
    </Text>
  );
}
