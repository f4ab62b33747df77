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
  /** Scrolls with the rows. */
  ListHeaderComponent?: ReactElement;
  /** Pulled down. */
  onRefresh?: () => void;
  /** The end is near: called again with each new scroll that finds it so, for a page that failed. */
  onEndReached?: () => void;
}

/** The end is near when less than this is below what shows, of the visible length. */
export const nearEnd = 0.5;
/** Milliseconds without movement after which the next one is a new scroll. */
export const pauseBetweenScrolls = 250;
