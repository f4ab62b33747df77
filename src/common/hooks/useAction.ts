import { useAction as useRunOnce } from "kit/hooks/useAction";
import type { LoadingMessage } from "../LoadingLayer";
import { useLoadingLayer } from "./useLoadingLayer";

interface Options {
  /** Shown on top of the application while the action runs. */
  loading?: LoadingMessage;
  /** Receives the error of a failed action, unless the component has been unmounted. */
  onError?: (error: unknown) => void;
}

/**
 * Prevents an async action from running twice at a time: further presses are ignored while it runs. Shows the loading
 * message meanwhile.
 */
export function useAction<Arguments extends unknown[]>(
  action: (...args: Arguments) => Promise<void>,
  { loading, onError }: Options = {},
) {
  const showLoading = useLoadingLayer();
  return useRunOnce(action, { showLoading: loading && (() => showLoading(loading)), onError });
}
