import { RefreshControl } from "kit/platform/input/RefreshControl";
import { useRef } from "react";
import { FlatList, type NativeScrollEvent, type NativeSyntheticEvent } from "react-native";
import { LongListRow } from "./LongListRow";
import { type LongListProps, nearEnd, pauseBetweenScrolls } from "./longListTypes";

/** A virtualized list: only the rows around the visible ones are rendered. */
export function LongList<Item>({ renderItem, onRefresh, onEndReached, ...props }: LongListProps<Item>) {
  const lastMovement = useRef(Number.NEGATIVE_INFINITY);

  const onScroll = (event: NativeSyntheticEvent<NativeScrollEvent>) => {
    props.onScroll?.(event);
    const isNewScroll = performance.now() - lastMovement.current > pauseBetweenScrolls;
    lastMovement.current = performance.now();
    const { contentSize, contentOffset, layoutMeasurement } = event.nativeEvent;
    const below = contentSize.height - contentOffset.y - layoutMeasurement.height;
    if (isNewScroll && below < layoutMeasurement.height * nearEnd) onEndReached?.();
  };

  return (
    <FlatList
      maxToRenderPerBatch={20}
      updateCellsBatchingPeriod={20}
      {...props}
      refreshControl={onRefresh && <RefreshControl refreshing={false} onRefresh={onRefresh} />}
      renderItem={({ item, index }) => <LongListRow item={item} index={index} renderItem={renderItem} />}
      onEndReached={onEndReached}
      onEndReachedThreshold={nearEnd}
      onScroll={onScroll}
    />
  );
}
