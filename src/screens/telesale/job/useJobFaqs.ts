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
  const asking = useRef(false);

  const askUntilAnswered = async (): Promise<Faq[]> => {
    const asked = latestSearch.current;
    try {
      const { faqs } = await getFaqs(token, { limit, job_id: jobId, search: asked });
      if (asked === latestSearch.current) return faqs.data;
    } catch (error) {
      if (asked === latestSearch.current) throw error;
    }
    return askUntilAnswered();
  };
  const { record, loading, failed, reload, refresh } = useRecord(() => {
    asking.current = true;
    return askUntilAnswered().finally(() => {
      asking.current = false;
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
      if (!asking.current) reload();
    },
    refresh,
  };
}
