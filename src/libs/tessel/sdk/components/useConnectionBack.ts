import { network } from "kit/platform/device/network";
import { useEffect, useEffectEvent, useRef, useState } from "react";

/** Milliseconds between a network change and the retry: requests still fail directly after the change. */
const settling = 1000;

/**
 * Retries a failed request when the device's network changes. Returns whether the request has failed because the device
 * is offline, so that the retry is still to come.
 */
export function useConnectionBack(hasFailed: boolean, retry: () => void): boolean {
  const [isOffline, setIsOffline] = useState(false);
  /** The network has changed during a request. If that request fails, it is retried at once. */
  const hasChanged = useRef(false);
  const retryOnce = useEffectEvent(() => {
    hasChanged.current = false;
    retry();
  });
  const onNetworkSettled = useEffectEvent(() => {
    if (hasFailed) retryOnce();
    else hasChanged.current = true;
  });

  useEffect(() => {
    let timer: ReturnType<typeof setTimeout>;
    const end = network.onTypeChange(() => {
      clearTimeout(timer);
      timer = setTimeout(onNetworkSettled, settling);
    });
    return () => {
      end();
      clearTimeout(timer);
    };
  }, []);

  useEffect(() => {
    if (!hasFailed) return;
    if (hasChanged.current) retryOnce();
    else network.getType().then((type) => setIsOffline(type === "none"));
  }, [hasFailed]);

  return hasFailed && isOffline;
}
