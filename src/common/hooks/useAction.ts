import { useAction as useRunOnce } from "kit/hooks/useAction";
import type { Loading } from "../LoadingLayer";
import { useLoadingLayer } from "./useLoadingLayer";

interface Options {
  /** Shown over the application while the action runs; without it nothing is dimmed. */
  loading?: Loading;
  /** Called instead of rejecting, unless the screen is gone. */
  onError?: (error: unknown) => void;
}

/** An operation that the agent starts and that runs once, with the application's own wait message. */
export function useAction<Arguments extends unknown[]>(
  action: (...args: Arguments) => Promise<void>,
  { loading, onError }: Options = {},
) {
  const showLoading = useLoadingLayer();
  return useRunOnce(action, { showLoading: loading && (() => showLoading(loading)), onError });
}
