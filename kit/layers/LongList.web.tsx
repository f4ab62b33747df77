import { RefreshControl } from "kit/platform/input/RefreshControl";
import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from "react";
// @ts-expect-error The package has no types.
import { flushSync } from "react-dom";
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  ScrollView,
  View,
  type ViewStyle,
} from "react-native";
import { LongListRow } from "./LongListRow";
import { END_REACHED_THRESHOLD, type LongListProps, SCROLL_PAUSE_MS } from "./longListTypes";
import {
  findRenderedRows,
  findRowsBetween,
  type RenderedRows,
  RowSizes,
  withEnoughSpaceBefore,
} from "./renderedRows";

/** An empty block instead of the rows that are not rendered. Browsers must not use it as their scroll anchor. */
const Spacer = ({ height }: { height: number }) =>
  height > 0 && <View style={{ height, overflowAnchor: "none" } as ViewStyle} />;

/** How far rows are rendered beyond the visible ones, as a multiple of the list's visible height. */
const overscan = 1;

/** The rendered rows, and where each starts and ends in the scrolled content, in pixels. */
interface Measurements {
  rows: HTMLElement[];
  starts: number[];
  ends: number[];
}

/**
 * A virtualized list for browsers. There, React Native's own `FlatList` renders rows some frames too late, so that fast
 * scrolling shows blank rows. This list renders them before the browser paints.
 */
export function LongList<Item>({
  data,
  keyExtractor,
  renderItem,
  initialNumToRender = 10,
  ItemSeparatorComponent: Separator,
  ListHeaderComponent: header,
  onScroll,
  onRefresh,
  onEndReached,
  ...props
}: LongListProps<Item>) {
  const scrollView = useRef<ScrollView>(null);
  const [sizes] = useState(() => new RowSizes());
  const [rendered, setRendered] = useState<RenderedRows>({
    first: 0,
    last: initialNumToRender - 1,
    before: 0,
    after: 0,
  });
  const [previousData, setPreviousData] = useState(data);
  if (previousData !== data) {
    setPreviousData(data);
    setRendered(findRenderedRows(rendered, previousData, data, keyExtractor));
  }
  const lastScrollAt = useRef(Number.NEGATIVE_INFINITY);
  /** The number of rows when `onEndReached` last ran. 0 after the user has scrolled away from the end. */
  const lastRequestRowCount = useRef(0);
  /** The first visible row, and how far below the upper edge of the list it starts. */
  const anchor = useRef<{ row: HTMLElement; offset: number } | null>(null);

  const keyOf = (index: number) => keyExtractor(data[index] as Item, index);

  /** Measures the rendered rows and stores their sizes. */
  const measure = (content: HTMLElement): Measurements => {
    const rows = ([...content.children] as HTMLElement[]).slice(
      (header ? 1 : 0) + (rendered.before > 0 ? 1 : 0),
      rendered.after > 0 ? -1 : undefined,
    );
    const starts = rows.map(({ offsetTop }) => offsetTop);
    const ends = rows.map(({ offsetTop, offsetHeight }) => offsetTop + offsetHeight);
    // The size of a row includes the gap before the next one.
    for (const [index, start] of starts.entries())
      sizes.set(keyOf(rendered.first + index), (starts[index + 1] ?? (ends[index] as number)) - start);
    return { rows, starts, ends };
  };

  /**
   * Returns the scroll position that keeps the first visible row in place after rows above it have changed. Browsers
   * scroll to this position by themselves (scroll anchoring), but later than this list needs it.
   *
   * @param isAnchored whether the browser has already scrolled, so that the current position is right
   */
  const getAnchoredPosition = (
    list: HTMLElement,
    { rows, starts, ends }: Measurements,
    isAnchored: boolean,
  ): number => {
    const { scrollTop, clientHeight } = list;
    const anchorStart = anchor.current && starts[rows.indexOf(anchor.current.row)];
    if (!isAnchored && scrollTop > 0 && anchor.current && anchorStart != null)
      return Math.max(0, anchorStart - anchor.current.offset);
    const first = ends.findIndex((end) => end > scrollTop);
    const offset = (starts[first] ?? Number.POSITIVE_INFINITY) - scrollTop;
    anchor.current = offset < clientHeight ? { row: rows[first] as HTMLElement, offset } : null;
    return scrollTop;
  };

  /**
   * Runs `onEndReached` near the end of the list: once after each change of the number of rows, and again with each new
   * scroll.
   */
  const loadMore = (isEndNear: boolean, isNewScroll: boolean) => {
    if (!isEndNear) lastRequestRowCount.current = 0;
    else if (isNewScroll || lastRequestRowCount.current !== data.length) {
      lastRequestRowCount.current = data.length;
      onEndReached?.();
    }
  };

  /**
   * Renders the rows around the visible ones.
   *
   * @param minOverscan how far the rendered rows must reach beyond the visible ones, as a multiple of the list's
   * visible height. If they do, nothing changes.
   */
  const updateRenderedRows = (minOverscan: number, isAnchored: boolean, isNewScroll = false) => {
    // In browsers the ref holds a DOM element.
    const list = scrollView.current as unknown as HTMLElement | null;
    const content = list?.firstElementChild as HTMLElement | null | undefined;
    if (!list?.clientHeight || !content) return;
    if (data.length === 0) {
      lastRequestRowCount.current = 0;
      return;
    }
    const measurements = measure(content);
    const scrollPosition = getAnchoredPosition(list, measurements, isAnchored);

    const { rows, starts, ends } = measurements;
    const visibleHeight = list.clientHeight;
    const contentStart = (starts[0] ?? 0) - rendered.before;
    const visibleStart = scrollPosition - contentStart;
    const renderedEnd = (ends.at(-1) ?? 0) - contentStart;
    const isLastRowRendered = rendered.last >= data.length - 1;
    const hasEnoughRowsAbove =
      rendered.first === 0
        ? rendered.before === 0
        : scrollPosition > 0 && rendered.before <= visibleStart - minOverscan * visibleHeight;
    const hasEnoughRowsBelow =
      isLastRowRendered ||
      (rendered.after > 0 && renderedEnd >= visibleStart + (1 + minOverscan) * visibleHeight);
    if (rows.length === 0 || !hasEnoughRowsAbove || !hasEnoughRowsBelow) {
      // Searches from the rendered rows, but at the top of the list from the first row. Otherwise, the first row could
      // be missing there if the heights of the rows were estimated wrongly.
      const searchStart = scrollPosition > 0 ? rendered : { ...rendered, first: 0, before: 0 };
      const range: [number, number] = [
        visibleStart - overscan * visibleHeight,
        visibleStart + (1 + overscan) * visibleHeight,
      ];
      const next = findRowsBetween(
        searchStart,
        range,
        data.length,
        (index) => sizes.of(keyOf(index)),
        sizes.average,
      );
      if (next.first !== rendered.first || next.last !== rendered.last || next.after !== rendered.after)
        setRendered(anchor.current ? withEnoughSpaceBefore(next, sizes.average) : next);
    }

    loadMore(
      isLastRowRendered && renderedEnd - visibleStart - visibleHeight < END_REACHED_THRESHOLD * visibleHeight,
      isNewScroll,
    );
  };

  useLayoutEffect(() => updateRenderedRows(overscan / 2, false));
  const onResized = useEffectEvent(() => flushSync(() => updateRenderedRows(overscan / 2, true)));
  useEffect(() => {
    const list = scrollView.current as unknown as HTMLElement;
    const observer = new ResizeObserver(onResized);
    observer.observe(list);
    observer.observe(list.firstElementChild as HTMLElement);
    return () => observer.disconnect();
  }, []);

  const onScrolled = (event: NativeSyntheticEvent<NativeScrollEvent>) => {
    const isNewScroll = performance.now() - lastScrollAt.current > SCROLL_PAUSE_MS;
    lastScrollAt.current = performance.now();
    flushSync(() => updateRenderedRows(overscan, true, isNewScroll));
    onScroll?.(event);
  };

  return (
    <ScrollView
      {...props}
      ref={scrollView}
      refreshControl={onRefresh && <RefreshControl refreshing={false} onRefresh={onRefresh} />}
      onScroll={onScrolled}
      scrollEventThrottle={1}
    >
      {header && <View>{header}</View>}
      <Spacer height={rendered.before} />
      {data.slice(rendered.first, rendered.last + 1).map((item, position) => {
        const index = rendered.first + position;
        return (
          <View key={keyExtractor(item, index)}>
            <LongListRow item={item} index={index} renderItem={renderItem} />
            {Separator && index < data.length - 1 ? <Separator /> : null}
          </View>
        );
      })}
      <Spacer height={rendered.after} />
    </ScrollView>
  );
}
