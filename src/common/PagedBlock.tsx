import type { ReactNode } from "react";
import { View } from "react-native";
import { useTexts } from "../languages/useTexts";
import { useTheme } from "../themes/useTheme";
import { LoadStateBlock } from "./LoadStateBlock";
import { MiddleBlock } from "./MiddleBlock";

interface Props {
  /** The state that `usePagedList` returns. */
  list: { rows: readonly unknown[]; loading: boolean; failed: boolean };
  emptyText: string;
  onRefresh: () => void;
  /** The list of the rows. */
  children: ReactNode;
}

/**
 * Wraps an infinite list and shows whether it is loading, empty or failed. While the next page loads, a message covers
 * the list. The list stays mounted below it, so that it keeps its scroll position.
 */
export function PagedBlock({ list, emptyText, onRefresh, children }: Props) {
  const texts = useTexts();
  const theme = useTheme();
  if (list.rows.length === 0) {
    return (
      <LoadStateBlock
        loading={list.loading}
        failed={list.failed}
        emptyText={emptyText}
        onRefresh={onRefresh}
      />
    );
  }
  return (
    <View style={theme.COMMON_PAGED_BLOCK_STYLE}>
      <View style={theme.COMMON_PAGED_BLOCK_LIST_STYLE} aria-hidden={list.loading}>
        {children}
      </View>
      {list.loading ? (
        <View style={theme.COMMON_PAGED_BLOCK_COVER_STYLE}>
          <MiddleBlock text={texts.LOADING_TEXT} />
        </View>
      ) : null}
    </View>
  );
}
