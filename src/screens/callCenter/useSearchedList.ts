import { type ListRow, type Paged, usePagedList } from "kit/hooks/usePagedList";
import { useRef, useState } from "react";

/** A list with a box to search in. Pulling it down also asks by the text as typed. */
export function useSearchedList<Row extends ListRow>(
  load: (page: number, keywords: string) => Promise<Paged<Row>>,
) {
  const typed = useRef("");
  const [keywords, setKeywords] = useState("");
  const list = usePagedList((page) => load(page, keywords), keywords);
  const refresh = () => {
    if (typed.current === keywords) list.refresh();
    else setKeywords(typed.current);
  };
  return {
    list: { ...list, refresh },
    onSearchTextChanged: (text: string) => {
      typed.current = text;
    },
  };
}
