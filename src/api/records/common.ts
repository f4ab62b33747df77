/** Set when it is neither absent, null, false, 0 nor an empty text. */
export type Flag = boolean | number | string | null;

export interface Paged<T> {
  data: T[];
  current_page: number;
  last_page: number;
  total?: number;
}

export interface PageQuery {
  page: number;
  limit: number;
}
