import { useAction as useRunOnce } from "kit/hooks/useAction";
import type { LoadingMessage } from "../LoadingLayer";
import { useLoadingLayer } from "./useLoadingLayer";

interface Options {
  /** Shown on top of the application while the action runs. Optional. */
  loading?: LoadingMessage;
  /** Receives the error of a failed action, unless the component has been unmounted. */
  onError?: (error: unknown) => void;
}

/** Runs an async action one at a time, and shows the loading message meanwhile. Presses during a run are ignored. */
export function useAction<Arguments extends unknown[]>(
  action: (...args: Arguments) => Promise<void>,
  { loading, onError }: Options = {},
) {
  const showLoading = useLoadingLayer();
  return useRunOnce(action, { showLoading: loading && (() => showLoading(loading)), onError });
}
