import { RefreshControl } from "kit/platform/input/RefreshControl";
import { useRef } from "react";
import {
  FlatList,
  type FlatListProps,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
} from "react-native";

interface Props<Row> extends Omit<FlatListProps<Row>, "onEndReached" | "refreshing" | "onScroll"> {
  /** Pulled down. */
  onRefresh?: () => void;
  /** The end is near: called again with each new scroll that finds it so, for a page that failed. */
  onEndReached?: () => void;
}

/** Of the visible length. */
const nearEnd = 0.5;
/** Milliseconds without movement after which the next one is a new scroll. */
const pauseBetweenScrolls = 250;

/** Rows that may be many: only those around the visible ones are drawn. */
export function LongList<Row>({ onRefresh, onEndReached, ...props }: Props<Row>) {
  const lastMovement = useRef(0);

  const onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const isNewScroll = Date.now() - lastMovement.current > pauseBetweenScrolls;
    lastMovement.current = Date.now();
    const { contentSize, contentOffset, layoutMeasurement } = nativeEvent;
    const below = contentSize.height - contentOffset.y - layoutMeasurement.height;
    if (isNewScroll && below < layoutMeasurement.height * nearEnd) onEndReached?.();
  };

  return (
    <FlatList
      refreshControl={<RefreshControl refreshing={false} onRefresh={onRefresh} />}
      onEndReached={onEndReached}
      onEndReachedThreshold={nearEnd}
      onScroll={onScroll}
      scrollEventThrottle={16}
      maxToRenderPerBatch={20}
      updateCellsBatchingPeriod={20}
      {...props}
    />
  );
}
