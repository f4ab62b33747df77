import { useAction as useRunOnce } from "kit/hooks/useAction";
import { useCoreInstances } from "../../CoreInstances";
import { type Loading, LoadingLayer } from "../LoadingLayer";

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
  const getCoreInstances = useCoreInstances();
  // It stays until the action ends, also when the screen is gone.
  const showLoading = loading
    ? () => getCoreInstances().AppFullscreenModal.open(() => <LoadingLayer {...loading} />)
    : undefined;
  return useRunOnce(action, { showLoading, onError });
}
