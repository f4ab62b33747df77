import { memo, type ReactElement } from "react";
import type { LongListProps, LongListRow as Row } from "./longListTypes";

type Props<Item> = Row<Item> & Pick<LongListProps<Item>, "renderItem">;

/** Memoised, because the list renders all its rows again whenever it scrolls on. */
export const LongListRow = memo(({ renderItem, ...row }: Props<unknown>) => renderItem(row)) as <Item>(
  props: Props<Item>,
) => ReactElement;
