import type { ComponentType, ReactElement } from "react";
import type { FlatListProps, ScrollViewProps } from "react-native";

export interface LongListRow<Item> {
  item: Item;
  index: number;
}

export interface LongListProps<Item>
  extends Omit<ScrollViewProps, "ref" | "children" | "refreshControl">,
    Pick<FlatListProps<Item>, "initialNumToRender" | "windowSize"> {
  data: readonly Item[];
  keyExtractor: (item: Item, index: number) => string;
  renderItem: (row: LongListRow<Item>) => ReactElement;
  ItemSeparatorComponent?: ComponentType;
  /** Rendered above the first row; scrolls with the rows. */
  ListHeaderComponent?: ReactElement;
  /** Runs after the user has pulled the list down. */
  onRefresh?: () => void;
  /** Runs near the end of the list to load more rows. Runs again with each new scroll there, to retry a failed page. */
  onEndReached?: () => void;
}

/** `onEndReached` runs when less than this remains below the visible rows, as a multiple of the list's height. */
export const END_REACHED_THRESHOLD = 0.5;
/** A scroll event after this many milliseconds without one starts a new scroll. */
export const SCROLL_PAUSE_MS = 250;
