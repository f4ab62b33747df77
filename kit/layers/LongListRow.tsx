import { memo, type ReactElement } from "react";
import type { LongListProps, LongListRow as Row } from "./longListTypes";

type Props<Item> = Row<Item> & Pick<LongListProps<Item>, "renderItem">;

/** A list asks for all its rows whenever it moves on: only those that change are drawn again. */
export const LongListRow = memo(({ renderItem, ...row }: Props<unknown>) => renderItem(row)) as <Item>(
  props: Props<Item>,
) => ReactElement;
