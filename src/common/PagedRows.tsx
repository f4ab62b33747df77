import type { ListRow, usePagedList } from "kit/hooks/usePagedList";
import { LongList } from "kit/layers/LongList";
import type { ComponentProps, ReactElement } from "react";
import type { StyleProp, ViewStyle } from "react-native";
import { NothingBlock } from "./NothingBlock";

interface Props<Row extends ListRow>
  extends Pick<ComponentProps<typeof LongList>, "style" | "initialNumToRender" | "windowSize"> {
  list: ReturnType<typeof usePagedList<Row>>;
  emptyText: string;
  rowKey: (row: Row) => string;
  renderRow: (row: Row, isFirst: boolean) => ReactElement;
  contentStyle?: StyleProp<ViewStyle>;
  /** When more than the list has to be asked for again. */
  onRefresh?: () => void;
}

/** A list that grows page by page without a word, and says so only when there is nothing to show. */
export function PagedRows<Row extends ListRow>({
  list,
  emptyText,
  rowKey,
  renderRow,
  contentStyle,
  onRefresh,
  ...props
}: Props<Row>) {
  const refresh = onRefresh ?? list.refresh;
  if (list.rows.length === 0) {
    return (
      <NothingBlock loading={list.loading} failed={list.failed} emptyText={emptyText} onRefresh={refresh} />
    );
  }
  return (
    <LongList
      contentContainerStyle={contentStyle}
      showsVerticalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      data={list.rows}
      keyExtractor={rowKey}
      renderItem={({ item, index }) => renderRow(item, index === 0)}
      onRefresh={refresh}
      onEndReached={list.loadMore}
      {...props}
    />
  );
}
