/*
 * Connects the state of `usePagedList` to a `LongList`: reaching the end loads more, and pulling
 * down refreshes. As long as there are no rows, `LoadStateBlock` takes the list's place, with the
 * same refresh function behind its retry button.
 */
import type { ListRow, usePagedList } from "kit/hooks/usePagedList";
import { LongList } from "kit/layers/LongList";
import type { ComponentProps, ReactElement } from "react";
import type { StyleProp, ViewStyle } from "react-native";
import { LoadStateBlock } from "./LoadStateBlock";

interface Props<Row extends ListRow>
  extends Pick<ComponentProps<typeof LongList>, "style" | "initialNumToRender" | "windowSize"> {
  list: ReturnType<typeof usePagedList<Row>>;
  emptyText: string;
  rowKey: (row: Row) => string;
  /**
   * `isFirst` is true only for the row at index 0.
   */
  renderRow: (row: Row, isFirst: boolean) => ReactElement;
  contentStyle?: StyleProp<ViewStyle>;
  /** Replaces `list.refresh`, for screens that also reload other data. */
  onRefresh?: () => void;
}

/** An infinite list. Loading and errors are shown only while it is empty. */
export function PagedRows<Row extends ListRow>({
  list,
  emptyText,
  rowKey,
  renderRow,
  contentStyle,
  onRefresh,
  ...props
}: Props<Row>) {
  // Used by both branches below, so a screen's own `onRefresh` also runs on a retry after an
  // error.
  const refresh = onRefresh ?? list.refresh;
  // Checked before `loading` and `failed`, so rows that are already there stay visible when a
  // reload or a further page fails.
  if (list.rows.length === 0) {
    return (
      <LoadStateBlock loading={list.loading} failed={list.failed} emptyText={emptyText} onRefresh={refresh} />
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
