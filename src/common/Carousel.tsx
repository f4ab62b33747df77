import { type ReactElement, useEffect, useRef, useState } from "react";
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  ScrollView,
  type StyleProp,
  View,
  type ViewStyle,
} from "react-native";

interface Props {
  /** The pages. Each needs a `key`. */
  children: ReactElement[];
  /** Milliseconds between automatic page changes, which pause during a touch. Without it there are none. */
  interval?: number;
  style?: StyleProp<ViewStyle>;
  paginationStyle?: StyleProp<ViewStyle>;
  /** The dots that show the current page. Without it there are none. */
  dotStyle?: StyleProp<ViewStyle>;
  activeDotStyle?: StyleProp<ViewStyle>;
  onPageChanged?: (page: number) => void;
}

/** Pages side by side that change automatically and by swiping. */
export function Carousel({ children, interval, onPageChanged, ...styles }: Props) {
  const [width, setWidth] = useState(0);
  const [showing, setShowing] = useState(0);
  // When a drag begins, phones cancel the touch. So "dragged" lasts until the drag ends.
  const [held, setHeld] = useState<"touched" | "dragged" | null>(null);
  const pages = useRef<ScrollView>(null);
  const count = children.length;

  useEffect(() => {
    if (!interval || held || count < 2) return;
    const timer = setInterval(() => {
      pages.current?.scrollTo({ x: ((showing + 1) % count) * width, animated: true });
    }, interval);
    return () => clearInterval(timer);
  }, [interval, held, count, width, showing]);

  const onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const page = width > 0 ? Math.round(nativeEvent.contentOffset.x / width) : showing;
    if (page === showing) return;
    setShowing(page);
    onPageChanged?.(page);
  };
  const onTouchEnd = () => setHeld((before) => (before === "dragged" ? before : null));

  return (
    <View style={styles.style} onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}>
      <ScrollView
        ref={pages}
        horizontal
        pagingEnabled
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={32}
        onScroll={onScroll}
        onTouchStart={() => setHeld("touched")}
        onTouchEnd={onTouchEnd}
        onTouchCancel={onTouchEnd}
        onScrollBeginDrag={() => setHeld("dragged")}
        onScrollEndDrag={() => setHeld(null)}
      >
        {children.map((page) => (
          <View key={page.key} style={{ width, height: "100%" }}>
            {page}
          </View>
        ))}
      </ScrollView>
      {count > 1 && styles.dotStyle ? (
        <View style={styles.paginationStyle} pointerEvents="none">
          {children.map((page, index) => (
            <View key={page.key} style={[styles.dotStyle, index === showing && styles.activeDotStyle]} />
          ))}
        </View>
      ) : null}
    </View>
  );
}
