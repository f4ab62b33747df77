export type { Paged } from "kit/hooks/usePagedList";

/** A boolean that servers send in different types. Any truthy value means true. */
export type Flag = boolean | number | string | null;

export interface PageQuery {
  page: number;
  limit: number;
}
