import { useEffect, useRef, useState } from "react";

interface RecordState<T> {
  key: string | number;
  record: T | null;
  loading: boolean;
  /** The error of the last request; null unless it failed. */
  error: unknown;
  /** The record is hidden until the refresh replaces it or fails. */
  refreshing: boolean;
}

const nothingYet = (key: string | number) => ({
  key,
  record: null,
  loading: true,
  error: null,
  refreshing: false,
});

/**
 * One record from the server. `reload` discards the pending response and keeps showing the current record, also
 * when the request fails.
 *
 * @param key identifies the record that `load` fetches; a new key resets the state
 */
export function useRecord<T>(load: () => Promise<T>, key: string | number = "") {
  const [state, setState] = useState<RecordState<T>>(() => nothingYet(key));
  const latest = useRef({ load, key });
  useEffect(() => {
    latest.current = { load, key };
  });
  // The latest request. Responses to earlier ones are outdated and ignored.
  const request = useRef<object | null>(null);

  const ask = async (refreshing: boolean) => {
    const { load, key } = latest.current;
    const current = {};
    request.current = current;
    setState((before) =>
      before.key === key ? { ...before, loading: true, error: null, refreshing } : nothingYet(key),
    );
    try {
      const record = await load();
      if (request.current === current) setState({ ...nothingYet(key), record, loading: false });
    } catch (error) {
      if (request.current !== current) return;
      const failure = { loading: false, error, refreshing: false };
      setState((before) => ({ ...before, ...failure }));
    }
  };

  // biome-ignore lint/correctness/useExhaustiveDependencies: only a new key loads another record
  useEffect(() => {
    ask(false);
    return () => {
      request.current = null;
    };
  }, [key]);

  const { record, loading, error, refreshing } = state.key === key ? state : nothingYet(key);
  return {
    record: refreshing ? null : record,
    loading,
    failed: error !== null,
    error,
    reload: () => ask(false),
    /** Like `reload`, but hides the record until the response, so that outdated data is not mistaken for new. */
    refresh: () => ask(true),
  };
}
