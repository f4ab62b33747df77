export type { Paged } from "kit/hooks/usePagedList";

/** Set when it is neither absent, null, false, 0 nor an empty text. */
export type Flag = boolean | number | string | null;

export interface PageQuery {
  page: number;
  limit: number;
}
