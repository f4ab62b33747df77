import { RefreshControl } from "kit/platform/input/RefreshControl";
import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from "react";
// @ts-expect-error It comes without types.
import { flushSync } from "react-dom";
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  ScrollView,
  View,
  type ViewStyle,
} from "react-native";
import { type DrawnRows, followRows, RowSizes, rowsBetween, withWayBack } from "./drawnRows";
import { LongListRow } from "./LongListRow";
import { type LongListProps, nearEnd, pauseBetweenScrolls } from "./longListTypes";

/** Instead of rows. The browser keeps in place what shows of the rows, and must not take this for one. */
const Space = ({ height }: { height: number }) =>
  height > 0 && <View style={{ height, overflowAnchor: "none" } as ViewStyle} />;

/** How far rows are drawn beyond the visible ones, of the visible length. */
const ahead = 1;

/**
 * Rows that may be many: only those around the visible ones are drawn. React Native's list draws what comes into
 * view some frames later in a browser; this one does before the browser paints.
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
  const [drawn, setDrawn] = useState<DrawnRows>({
    first: 0,
    last: initialNumToRender - 1,
    before: 0,
    after: 0,
  });
  const [known, setKnown] = useState(data);
  if (known !== data) {
    setKnown(data);
    setDrawn(followRows(drawn, known, data, keyExtractor));
  }
  const lastMovement = useRef(Number.NEGATIVE_INFINITY);
  /** How many rows there were when the next ones were last asked for. */
  const askedAt = useRef(0);
  /** The first row that shows, and how far from the beginning of what shows it starts. */
  const held = useRef<{ row: HTMLElement; at: number } | null>(null);

  /**
   * Draws the rows around the visible ones, unless those that are drawn reach far enough beyond them.
   *
   * @param isSettled the browser has moved the list along with what has changed before the visible rows
   */
  const fill = (enough: number, isSettled: boolean, isNewScroll = false) => {
    // The browser's list is an element.
    const list = scrollView.current as unknown as HTMLElement | null;
    const content = list?.firstElementChild as HTMLElement | null | undefined;
    if (!list?.clientHeight || !content) return;
    if (data.length === 0) {
      askedAt.current = 0;
      return;
    }
    const rows = ([...content.children] as HTMLElement[]).slice(
      (header ? 1 : 0) + (drawn.before > 0 ? 1 : 0),
      drawn.after > 0 ? -1 : undefined,
    );
    const starts = rows.map(({ offsetTop }) => offsetTop);
    const ends = rows.map(({ offsetTop, offsetHeight }) => offsetTop + offsetHeight);
    const keyOf = (index: number) => keyExtractor(data[index] as Item, index);
    // A row reaches to where the next one begins.
    for (const [index, start] of starts.entries())
      sizes.set(keyOf(drawn.first + index), (starts[index + 1] ?? (ends[index] as number)) - start);

    const visible = list.clientHeight;
    const heldStart = held.current && starts[rows.indexOf(held.current.row)];
    let scrolled = list.scrollTop;
    if (!isSettled && scrolled > 0 && held.current && heldStart != null)
      scrolled = Math.max(0, heldStart - held.current.at);
    else {
      const shown = ends.findIndex((end) => end > scrolled);
      const at = (starts[shown] ?? Number.POSITIVE_INFINITY) - scrolled;
      held.current = at < visible ? { row: rows[shown] as HTMLElement, at } : null;
    }

    const beginning = (starts[0] ?? 0) - drawn.before;
    const from = scrolled - beginning;
    const end = (ends.at(-1) ?? 0) - beginning;
    const isLast = drawn.last >= data.length - 1;
    const reaches =
      rows.length > 0 &&
      (drawn.first === 0 ? drawn.before === 0 : scrolled > 0 && drawn.before <= from - enough * visible) &&
      (isLast || (drawn.after > 0 && end >= from + (1 + enough) * visible));
    if (!reaches) {
      // Whoever is at the beginning must see the first row, whatever the sizes were thought to be.
      const near = scrolled > 0 ? drawn : { ...drawn, first: 0, before: 0 };
      const around: [number, number] = [from - ahead * visible, from + (1 + ahead) * visible];
      const next = rowsBetween(near, around, data.length, (index) => sizes.of(keyOf(index)), sizes.average);
      if (next.first !== drawn.first || next.last !== drawn.last || next.after !== drawn.after)
        setDrawn(held.current ? withWayBack(next, sizes.average) : next);
    }

    const isEndNear = isLast && end - from - visible < nearEnd * visible;
    if (!isEndNear) askedAt.current = 0;
    else if (isNewScroll || askedAt.current !== data.length) {
      askedAt.current = data.length;
      onEndReached?.();
    }
  };

  useLayoutEffect(() => fill(ahead / 2, false));
  const onResized = useEffectEvent(() => flushSync(() => fill(ahead / 2, true)));
  useEffect(() => {
    const list = scrollView.current as unknown as HTMLElement;
    const observer = new ResizeObserver(onResized);
    observer.observe(list);
    observer.observe(list.firstElementChild as HTMLElement);
    return () => observer.disconnect();
  }, []);

  const onMoved = (event: NativeSyntheticEvent<NativeScrollEvent>) => {
    const isNewScroll = performance.now() - lastMovement.current > pauseBetweenScrolls;
    lastMovement.current = performance.now();
    flushSync(() => fill(ahead, true, isNewScroll));
    onScroll?.(event);
  };

  return (
    <ScrollView
      {...props}
      ref={scrollView}
      refreshControl={onRefresh && <RefreshControl refreshing={false} onRefresh={onRefresh} />}
      onScroll={onMoved}
      scrollEventThrottle={1}
    >
      {header && <View>{header}</View>}
      <Space height={drawn.before} />
      {data.slice(drawn.first, drawn.last + 1).map((item, position) => {
        const index = drawn.first + position;
        return (
          <View key={keyExtractor(item, index)}>
            <LongListRow item={item} index={index} renderItem={renderItem} />
            {Separator && index < data.length - 1 ? <Separator /> : null}
          </View>
        );
      })}
      <Space height={drawn.after} />
    </ScrollView>
  );
}
