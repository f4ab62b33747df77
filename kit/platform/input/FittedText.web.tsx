import { useLayoutEffect, useRef, useState } from "react";
import { StyleSheet, Text } from "react-native";
import { type FittedTextProps, MIN_SCALE } from "./fittedTextTypes";

/** Browsers cannot shrink text by themselves. The text takes the full width of its parent. */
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
      // `clientWidth` is rounded, and a fraction of a pixel too much would cut the text off.
      const width = element.clientWidth - 1;
      if (fullWidth) setScale(Math.max(MIN_SCALE, Math.min(1, width / fullWidth)));
    };
    measure();
    const observer = new ResizeObserver(measure);
    observer.observe(element);
    // Until the font has loaded, the text is measured in a fallback font.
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
