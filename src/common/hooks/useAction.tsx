import { useEffect, useRef, useState } from "react";
import { useCoreInstances } from "../../CoreInstances";
import { LoadingLayer } from "../LoadingLayer";

interface Options {
  /** Shown over the application while the action runs; without it nothing is dimmed. */
  loadingText?: string;
  /** Called instead of rejecting, unless the screen is gone. */
  onError?: (error: unknown) => void;
}

/**
 * An operation that the agent starts and that must run once: a press while it runs does nothing, not even
 * in the same moment. What follows a finished action stands in the action itself.
 */
export function useAction<Arguments extends unknown[]>(
  action: (...args: Arguments) => Promise<void>,
  { loadingText, onError }: Options = {},
) {
  const getCoreInstances = useCoreInstances();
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
    const { AppFullscreenModal } = getCoreInstances();
    const layer = loadingText ? <LoadingLayer text={loadingText} /> : null;
    if (layer) AppFullscreenModal.setContent(layer);
    const finish = () => {
      if (layer) AppFullscreenModal.clearContent(layer);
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
