import { memo, type ReactElement } from "react";
import type { LongListProps, LongListRow as Row } from "./longListTypes";

type Props<Item> = Row<Item> & Pick<LongListProps<Item>, "renderItem">;

/** Memoised, so that rows do not re-render whenever scrolling re-renders the list. */
export const LongListRow = memo(({ renderItem, ...row }: Props<unknown>) => renderItem(row)) as <Item>(
  props: Props<Item>,
) => ReactElement;
