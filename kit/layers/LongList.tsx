/*
 * Wraps FlatList and asks for more rows near the end in two ways. FlatList calls `onEndReached` by
 * its own rules, and the scroll handler calls it again when a new scroll begins near the end, so a
 * user can retry after a request that added no rows.
 */
import { RefreshControl } from "kit/platform/input/RefreshControl";
import { useRef } from "react";
import { FlatList, type NativeScrollEvent, type NativeSyntheticEvent } from "react-native";
import { LongListRow } from "./LongListRow";
import { END_REACHED_THRESHOLD, type LongListProps, SCROLL_PAUSE_MS } from "./longListTypes";

/** A virtualized list: only the rows around the visible ones are rendered. */
export function LongList<Item>({ renderItem, onRefresh, onEndReached, ...props }: LongListProps<Item>) {
  // Negative infinity makes the first scroll event count as a new scroll.
  const lastScrollAt = useRef(Number.NEGATIVE_INFINITY);

  const onScroll = (event: NativeSyntheticEvent<NativeScrollEvent>) => {
    props.onScroll?.(event);
    // Must be computed before the time is overwritten below, or the pause would always be about
    // zero.
    const isNewScroll = performance.now() - lastScrollAt.current > SCROLL_PAUSE_MS;
    lastScrollAt.current = performance.now();
    const { contentSize, contentOffset, layoutMeasurement } = event.nativeEvent;
    // With content 3000 high, an offset of 2200 and a visible height of 600, 200 remain.
    const distanceToEnd = contentSize.height - contentOffset.y - layoutMeasurement.height;
    if (isNewScroll && distanceToEnd < layoutMeasurement.height * END_REACHED_THRESHOLD) onEndReached?.();
  };

  return (
    <FlatList
      maxToRenderPerBatch={20}
      updateCellsBatchingPeriod={20}
      {...props}
      refreshControl={onRefresh && <RefreshControl refreshing={false} onRefresh={onRefresh} />}
      renderItem={({ item, index }) => <LongListRow item={item} index={index} renderItem={renderItem} />}
      onEndReached={onEndReached}
      onEndReachedThreshold={END_REACHED_THRESHOLD}
      onScroll={onScroll}
    />
  );
}
