import { useEffect, useRef, useState } from "react";

interface RecordState<T> {
  key: string | number;
  record: T | null;
  loading: boolean;
  /** The error of the last request; null unless it failed. */
  error: unknown;
  /** Whether a refresh is running. It hides the record, which is shown again if the refresh fails. */
  refreshing: boolean;
}

const createInitialState = (key: string | number) => ({
  key,
  record: null,
  loading: true,
  error: null,
  refreshing: false,
});

/**
 * One record from the server. `reload` discards the pending response and keeps showing the current record, even if the
 * request fails.
 *
 * @param key identifies the record that `load` fetches; a new key resets the state
 */
export function useRecord<T>(load: () => Promise<T>, key: string | number = "") {
  const [state, setState] = useState<RecordState<T>>(() => createInitialState(key));
  const latest = useRef({ load, key });
  useEffect(() => {
    latest.current = { load, key };
  });
  // The latest request. Responses to earlier ones are outdated and ignored.
  const latestRequest = useRef<object | null>(null);

  const sendRequest = async (refreshing: boolean) => {
    const { load, key } = latest.current;
    const ownRequest = {};
    latestRequest.current = ownRequest;
    setState((before) =>
      before.key === key ? { ...before, loading: true, error: null, refreshing } : createInitialState(key),
    );
    try {
      const record = await load();
      if (latestRequest.current === ownRequest)
        setState({ ...createInitialState(key), record, loading: false });
    } catch (error) {
      if (latestRequest.current !== ownRequest) return;
      const failure = { loading: false, error, refreshing: false };
      setState((before) => ({ ...before, ...failure }));
    }
  };

  // biome-ignore lint/correctness/useExhaustiveDependencies: only a new key loads another record
  useEffect(() => {
    sendRequest(false);
    return () => {
      latestRequest.current = null;
    };
  }, [key]);

  const { record, loading, error, refreshing } = state.key === key ? state : createInitialState(key);
  return {
    record: refreshing ? null : record,
    loading,
    failed: error !== null,
    error,
    reload: () => sendRequest(false),
    /** Like `reload`, but hides the record until the response, so that outdated data is not mistaken for new. */
    refresh: () => sendRequest(true),
  };
}
