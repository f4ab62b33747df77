import { useEffect, useRef, useState } from "react";

interface RecordState<T> {
  record: T | null;
  loading: boolean;
  failed: boolean;
}

/**
 * One record from the server. `reload` drops the answer still under way and keeps showing the record that
 * is there; so does a failed reload.
 *
 * @param key a text or number that stands for what `load` asks for; a new one starts from nothing
 */
export function useRecord<T>(load: () => Promise<T>, key: string | number = "") {
  const [state, setState] = useState<RecordState<T>>({ record: null, loading: true, failed: false });
  const latestLoad = useRef(load);
  useEffect(() => {
    latestLoad.current = load;
  });
  const request = useRef<object | null>(null);

  const reload = async () => {
    const current = {};
    request.current = current;
    setState((before) => ({ ...before, loading: true, failed: false }));
    try {
      const record = await latestLoad.current();
      if (request.current === current) setState({ record, loading: false, failed: false });
    } catch {
      if (request.current === current) setState((before) => ({ ...before, loading: false, failed: true }));
    }
  };

  // biome-ignore lint/correctness/useExhaustiveDependencies: only a new key asks for another record
  useEffect(() => {
    setState({ record: null, loading: true, failed: false });
    reload();
    return () => {
      request.current = null;
    };
  }, [key]);

  return {
    ...state,
    reload,
    changeRecord: (record: T | null) => setState((before) => ({ ...before, record })),
  };
}
