import { useEffect, useRef, useState } from "react";

interface Options {
  /** Shows that the action runs, over everything; answers how to take that away. Without it nothing is dimmed. */
  showLoading?: () => () => void;
  /** Called instead of rejecting, unless the screen is gone. */
  onError?: (error: unknown) => void;
}

/**
 * An operation that the agent starts and that must run once: a press while it runs does nothing, not even
 * in the same moment. What follows a finished action stands in the action itself.
 */
export function useAction<Arguments extends unknown[]>(
  action: (...args: Arguments) => Promise<void>,
  { showLoading, onError }: Options = {},
) {
  const [running, setRunning] = useState(false);
  const isRunning = useRef(false);
  const isMounted = useRef(true);
  useEffect(() => {
    isMounted.current = true;
    return () => {
      isMounted.current = false;
    };
  }, []);

  const run = async (...args: Arguments) => {
    if (isRunning.current) return;
    isRunning.current = true;
    setRunning(true);
    const hideLoading = showLoading?.();
    const finish = () => {
      hideLoading?.();
      isRunning.current = false;
      if (isMounted.current) setRunning(false);
    };
    try {
      await action(...args);
      finish();
    } catch (error) {
      finish();
      if (isMounted.current) onError?.(error);
    }
  };

  return { run, running };
}
