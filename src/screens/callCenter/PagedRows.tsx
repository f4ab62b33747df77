/*
 * Shows the rows of a usePagedList result, or NothingBlock in their place while there are none.
 * The list object brings the rows, the flags and the functions for refreshing and loading more,
 * and this component connects them to the view. Once there is a row, the loading and failed flags
 * are no longer used.
 */
import type { usePagedList } from "kit/hooks/usePagedList";
import { LongList } from "kit/layers/LongList";
import type { ReactElement } from "react";
import type { StyleProp, ViewStyle } from "react-native";
import { NothingBlock } from "../../common/NothingBlock";

interface Props<Row> {
  list: ReturnType<typeof usePagedList<Row>>;
  emptyText: string;
  /**
   * Must be unique among the rows, since it becomes the list key.
   */
  rowKey: (row: Row) => string;
  renderRow: (row: Row) => ReactElement;
  contentStyle?: StyleProp<ViewStyle>;
}

/** A list that grows page by page without a word, and says so only when there is nothing to show. */
export function PagedRows<Row>({ list, emptyText, rowKey, renderRow, contentStyle }: Props<Row>) {
  if (list.rows.length === 0) {
    return (
      <NothingBlock
        loading={list.loading}
        failed={list.failed}
        emptyText={emptyText}
        onRefresh={list.refresh}
      />
    );
  }
  return (
    <LongList
      contentContainerStyle={contentStyle}
      showsVerticalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      data={list.rows}
      keyExtractor={rowKey}
      renderItem={({ item }) => renderRow(item)}
      onRefresh={list.refresh}
      onEndReached={list.loadMore}
    />
  );
}
