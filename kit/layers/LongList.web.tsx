import { RefreshControl } from "kit/platform/input/RefreshControl";
import { useEffect, useEffectEvent, useImperativeHandle, useLayoutEffect, useRef, useState } from "react";
// @ts-expect-error It comes without types.
import { flushSync } from "react-dom";
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  ScrollView,
  StyleSheet,
  View,
} from "react-native";
import { type DrawnRows, RowSizes, rowsBetween } from "./drawnRows";
import { LongListRow } from "./LongListRow";
import { type LongListProps, nearEnd, pauseBetweenScrolls } from "./longListTypes";

/** How far rows are drawn beyond the visible ones, of the visible length. */
const ahead = 1;

/**
 * Rows that may be many: only those around the visible ones are drawn. React Native's list draws what comes into
 * view some frames later in a browser; this one does before the browser paints.
 */
export function LongList<Item>({
  ref,
  data,
  keyExtractor,
  renderItem,
  inverted = false,
  initialNumToRender = 10,
  ItemSeparatorComponent: Separator,
  ListHeaderComponent: header,
  contentContainerStyle,
  onScroll,
  onRefresh,
  onEndReached,
  ...props
}: LongListProps<Item>) {
  const scrollView = useRef<ScrollView>(null);
  const [sizes] = useState(() => new RowSizes());
  const [drawn, setDrawn] = useState<DrawnRows>({
    first: 0,
    last: initialNumToRender - 1,
    before: 0,
    after: 0,
  });
  const lastMovement = useRef(0);
  /** How many rows there were when the next ones were last asked for. */
  const askedAt = useRef(0);
  const keyOf = (index: number) => keyExtractor(data[index] as Item, index);

  /** Draws the rows around the visible ones, unless those that are drawn reach far enough beyond them. */
  const fill = (enough: number, isNewScroll = false) => {
    // The browser's list is an element.
    const list = scrollView.current as unknown as HTMLElement | null;
    const content = list?.firstElementChild as HTMLElement | null | undefined;
    if (!list?.clientHeight || !content) return;
    const rows = ([...content.children] as HTMLElement[]).slice(header ? 1 : 0);
    const starts = rows.map(({ offsetTop, offsetHeight }) =>
      inverted ? content.offsetHeight - offsetTop - offsetHeight : offsetTop,
    );
    // A row reaches to where the next one begins.
    for (let index = 1; index < starts.length; index += 1)
      sizes.set(keyOf(drawn.first + index - 1), (starts[index] as number) - (starts[index - 1] as number));

    const visible = list.clientHeight;
    const beginning = (starts[0] ?? 0) - drawn.before;
    const from = Math.abs(list.scrollTop) - beginning;
    const end = (starts.at(-1) ?? 0) + (rows.at(-1)?.offsetHeight ?? 0) - beginning;
    const isLast = drawn.last >= data.length - 1;
    const reaches =
      rows.length > 0 &&
      (drawn.first === 0 || drawn.before <= from - enough * visible) &&
      (isLast || (drawn.after > 0 && end >= from + (1 + enough) * visible));
    if (!reaches) {
      const around: [number, number] = [from - ahead * visible, from + (1 + ahead) * visible];
      const next = rowsBetween(drawn, around, data.length, (index) => sizes.of(keyOf(index)), sizes.average);
      if (next.first !== drawn.first || next.last !== drawn.last || next.after !== drawn.after)
        setDrawn(next);
    }
    if (
      isLast &&
      end - from - visible < nearEnd * visible &&
      (isNewScroll || askedAt.current !== data.length)
    ) {
      askedAt.current = data.length;
      onEndReached?.();
    }
  };

  useLayoutEffect(() => fill(ahead / 2));
  const onResized = useEffectEvent(() => flushSync(() => fill(ahead / 2)));
  useEffect(() => {
    const observer = new ResizeObserver(onResized);
    observer.observe(scrollView.current as unknown as HTMLElement);
    return () => observer.disconnect();
  }, []);

  const onMoved = (event: NativeSyntheticEvent<NativeScrollEvent>) => {
    const isNewScroll = Date.now() - lastMovement.current > pauseBetweenScrolls;
    lastMovement.current = Date.now();
    flushSync(() => fill(ahead, isNewScroll));
    onScroll?.(event);
  };

  useImperativeHandle(ref, () => ({
    scrollToOffset: ({ offset, animated }) =>
      scrollView.current?.scrollTo({ y: inverted ? -offset : offset, animated }),
  }));

  const { paddingTop, paddingBottom } = StyleSheet.flatten(contentContainerStyle) ?? {};
  // Phones turn the whole list upside down, with its paddings.
  const invertedStyle = {
    flexDirection: "column-reverse",
    paddingTop: paddingBottom,
    paddingBottom: paddingTop,
  } as const;
  const [marginBefore, marginAfter] = inverted
    ? (["marginBottom", "marginTop"] as const)
    : (["marginTop", "marginBottom"] as const);
  return (
    <ScrollView
      {...props}
      ref={scrollView}
      style={[props.style, inverted && { flexDirection: "column-reverse" }]}
      contentContainerStyle={[contentContainerStyle, inverted && invertedStyle]}
      refreshControl={onRefresh && <RefreshControl refreshing={false} onRefresh={onRefresh} />}
      onScroll={onMoved}
      scrollEventThrottle={1}
    >
      {header && <View>{header}</View>}
      {data.slice(drawn.first, drawn.last + 1).map((item, position) => {
        const index = drawn.first + position;
        return (
          <View
            key={keyExtractor(item, index)}
            style={{
              [marginBefore]: index === drawn.first ? drawn.before : 0,
              [marginAfter]: index === drawn.last ? drawn.after : 0,
            }}
          >
            <LongListRow item={item} index={index} renderItem={renderItem} />
            {Separator && index < data.length - 1 ? <Separator /> : null}
          </View>
        );
      })}
    </ScrollView>
  );
}
