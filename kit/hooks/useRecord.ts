import { useEffect, useRef, useState } from "react";

interface RecordState<T> {
  key: string | number;
  record: T | null;
  loading: boolean;
  /** Why the last answer did not come. */
  error: unknown;
  /** The record waits out of sight for the one that takes its place, or for none. */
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
 * One record from the server. `reload` drops the answer still under way and keeps showing the record that
 * is there. When nothing comes, that record stays.
 *
 * @param key a text or number that stands for what `load` asks for; a new one starts from nothing
 */
export function useRecord<T>(load: () => Promise<T>, key: string | number = "") {
  const [state, setState] = useState<RecordState<T>>(() => nothingYet(key));
  const latest = useRef({ load, key });
  useEffect(() => {
    latest.current = { load, key };
  });
  // The request whose answer counts; every other answer comes too late.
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

  // biome-ignore lint/correctness/useExhaustiveDependencies: only a new key asks for another record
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
    /** Shows nothing until it is answered, so that no old record is taken for the new one. */
    refresh: () => ask(true),
  };
}
