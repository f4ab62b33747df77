import { useRecord } from "kit/hooks/useRecord";
import { useRef, useState } from "react";
import { getFaqs } from "../../../api/jobs";
import type { Faq } from "../../../api/records/job";
import type { Id } from "../../../api/records/user";
import { useToken } from "../../../store/hooks";

const limit = 100;

/**
 * Loads a job's FAQs that match the search text, with one request at a time. If the text changes during a request,
 * the next request follows after the response. A failed search keeps the previous results.
 */
export function useJobFaqs(jobId: Id) {
  const token = useToken();
  const [search, setSearch] = useState("");
  const latestSearch = useRef("");
  const isRequesting = useRef(false);

  const fetchLatestSearch = async (): Promise<Faq[]> => {
    const requestedSearch = latestSearch.current;
    try {
      const { faqs } = await getFaqs(token, { limit, job_id: jobId, search: requestedSearch });
      if (requestedSearch === latestSearch.current) return faqs.data;
    } catch (error) {
      if (requestedSearch === latestSearch.current) throw error;
    }
    return fetchLatestSearch();
  };
  const { record, loading, failed, reload, refresh } = useRecord(() => {
    isRequesting.current = true;
    return fetchLatestSearch().finally(() => {
      isRequesting.current = false;
    });
  }, jobId);

  return {
    search,
    faqs: record ?? [],
    loading,
    failed,
    changeSearch: (text: string) => {
      setSearch(text);
      latestSearch.current = text;
      if (!isRequesting.current) reload();
    },
    refresh,
  };
}
