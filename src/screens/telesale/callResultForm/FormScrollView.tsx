import { KeyboardScrollView } from "kit/platform/input/KeyboardScrollView";
import { type ComponentRef, type ReactNode, useRef } from "react";
import type { LayoutChangeEvent, StyleProp, ViewStyle } from "react-native";

interface Props {
  style: StyleProp<ViewStyle>;
  contentStyle: StyleProp<ViewStyle>;
  children: ReactNode;
}

/**
 * The scroll view below the contact panel. When the panel shrinks, this view moves up and scrolls by the same distance,
 * so that its content does not move.
 */
export function FormScrollView({ style, contentStyle, children }: Props) {
  const scrollView = useRef<ComponentRef<typeof KeyboardScrollView>>(null);
  const top = useRef(0);
  const offset = useRef(0);

  const onLayout = ({ nativeEvent }: LayoutChangeEvent) => {
    const moved = nativeEvent.layout.y - top.current;
    top.current += moved;
    if (moved < 0) scrollView.current?.scrollTo({ y: offset.current + moved, animated: false });
  };

  return (
    <KeyboardScrollView
      ref={scrollView}
      style={style}
      contentContainerStyle={contentStyle}
      bottomOffset={24}
      keyboardShouldPersistTaps="handled"
      showsVerticalScrollIndicator={false}
      scrollEventThrottle={16}
      onScroll={({ nativeEvent }) => {
        offset.current = nativeEvent.contentOffset.y;
      }}
      onLayout={onLayout}
    >
      {children}
    </KeyboardScrollView>
  );
}
