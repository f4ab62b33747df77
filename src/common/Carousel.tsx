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
  /**
   * Milliseconds between automatic page changes, which pause during a touch. By default, pages do not change
   * automatically.
   */
  interval?: number;
  style?: StyleProp<ViewStyle>;
  paginationStyle?: StyleProp<ViewStyle>;
  /** The style of the dots that show the current page. By default there are no dots. */
  dotStyle?: StyleProp<ViewStyle>;
  activeDotStyle?: StyleProp<ViewStyle>;
  onPageChanged?: (page: number) => void;
}

/** Pages side by side that change automatically and by swiping. */
export function Carousel({ children, interval, onPageChanged, ...styles }: Props) {
  const [width, setWidth] = useState(0);
  const [currentPage, setCurrentPage] = useState(0);
  // The agent's current gesture, during which pages do not change automatically. When a drag begins, phones cancel the
  // touch, although the finger is still down. So "dragged" is reset only when the drag ends.
  const [gesture, setGesture] = useState<"touched" | "dragged" | null>(null);
  const scrollView = useRef<ScrollView>(null);
  const count = children.length;

  useEffect(() => {
    if (!interval || gesture || count < 2) return;
    const timer = setInterval(() => {
      scrollView.current?.scrollTo({ x: ((currentPage + 1) % count) * width, animated: true });
    }, interval);
    return () => clearInterval(timer);
  }, [interval, gesture, count, width, currentPage]);

  const onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const page = width > 0 ? Math.round(nativeEvent.contentOffset.x / width) : currentPage;
    if (page === currentPage) return;
    setCurrentPage(page);
    onPageChanged?.(page);
  };
  const onTouchEnd = () => setGesture((before) => (before === "dragged" ? before : null));

  return (
    <View style={styles.style} onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}>
      <ScrollView
        ref={scrollView}
        horizontal
        pagingEnabled
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={32}
        onScroll={onScroll}
        onTouchStart={() => setGesture("touched")}
        onTouchEnd={onTouchEnd}
        onTouchCancel={onTouchEnd}
        onScrollBeginDrag={() => setGesture("dragged")}
        onScrollEndDrag={() => setGesture(null)}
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
            <View key={page.key} style={[styles.dotStyle, index === currentPage && styles.activeDotStyle]} />
          ))}
        </View>
      ) : null}
    </View>
  );
}
