import { type ListRow, type Paged, usePagedList } from "kit/hooks/usePagedList";
import { useRef, useState } from "react";

/**
 * An infinite list with a search box. It searches for the typed text only when it is refreshed, with the search button
 * or by pulling it down.
 */
export function useSearchedList<Row extends ListRow>(
  load: (page: number, keywords: string) => Promise<Paged<Row>>,
) {
  const typedText = useRef("");
  const [keywords, setKeywords] = useState("");
  const list = usePagedList((page) => load(page, keywords), keywords);
  const refresh = () => {
    if (typedText.current === keywords) list.refresh();
    else setKeywords(typedText.current);
  };
  return {
    list: { ...list, refresh },
    onSearchTextChanged: (text: string) => {
      typedText.current = text;
    },
  };
}
