import { useEffect, useRef, useState } from "react";

interface RecordState<T> {
  key: string | number;
  record: T | null;
  loading: boolean;
  failed: boolean;
}

const nothingYet = (key: string | number) => ({ key, record: null, loading: true, failed: false });

/**
 * One record from the server. `reload` drops the answer still under way and keeps showing the record that
 * is there; so does a failed reload.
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

  const reload = async () => {
    const { load, key } = latest.current;
    const current = {};
    request.current = current;
    setState((before) =>
      before.key === key ? { ...before, loading: true, failed: false } : nothingYet(key),
    );
    try {
      const record = await load();
      if (request.current === current) setState({ key, record, loading: false, failed: false });
    } catch {
      if (request.current === current) setState((before) => ({ ...before, loading: false, failed: true }));
    }
  };

  // biome-ignore lint/correctness/useExhaustiveDependencies: only a new key asks for another record
  useEffect(() => {
    reload();
    return () => {
      request.current = null;
    };
  }, [key]);

  const { record, loading, failed } = state.key === key ? state : nothingYet(key);
  return {
    record,
    loading,
    failed,
    reload,
    /** Asks again from nothing, so that no old record is taken for the new one. */
    refresh: () => {
      setState((before) => ({ ...before, record: null }));
      reload();
    },
  };
}
