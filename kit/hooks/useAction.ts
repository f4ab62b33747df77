import { useEffect, useRef, useState } from "react";

interface Options {
  /** Shows the loading layer over the application and returns a function that hides it. */
  showLoading?: () => () => void;
  /** Receives the error of a failed action, unless the component has been unmounted. */
  onError?: (error: unknown) => void;
}

/**
 * Prevents an async action from running twice at a time. While it runs, further presses are ignored, even in the same
 * tick.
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
