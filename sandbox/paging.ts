import type { Paged } from "../src/api/records/common";

export interface PageParams {
  page?: string;
  limit?: string;
}

/** Returns one page of a list: 20 rows by default, and none after the last page, as on the real server. */
export function paginate<T>(rows: readonly T[], params: PageParams): Paged<T> {
  const page = Math.max(1, Number.parseInt(params.page ?? "1", 10) || 1);
  const limit = Math.min(500, Math.max(1, Number.parseInt(params.limit ?? "20", 10) || 20));
  return {
    data: rows.slice((page - 1) * limit, page * limit),
    current_page: page,
    last_page: Math.max(1, Math.ceil(rows.length / limit)),
    total: rows.length,
  };
}
