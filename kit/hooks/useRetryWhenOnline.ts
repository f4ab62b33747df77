import { network } from "kit/platform/device/network";
import { useEffect, useEffectEvent, useRef, useState } from "react";

/** Milliseconds between a network change and the retry: requests still fail directly after the change. */
const RETRY_DELAY_MS = 1000;

/**
 * Retries a failed request when the device's network changes. Returns true if the request has failed because the device
 * is offline: the retry then follows as soon as the network is back.
 */
export function useRetryWhenOnline(hasFailed: boolean, retry: () => void): boolean {
  const [isOffline, setIsOffline] = useState(false);
  /**
   * Whether the network has changed while no request had failed. The change may interrupt a pending request, so the
   * next failed request is retried at once.
   */
  const hasNetworkChanged = useRef(false);
  const retryOnce = useEffectEvent(() => {
    hasNetworkChanged.current = false;
    retry();
  });
  const onNetworkSettled = useEffectEvent(() => {
    if (hasFailed) retryOnce();
    else hasNetworkChanged.current = true;
  });

  useEffect(() => {
    let timer: ReturnType<typeof setTimeout>;
    const unsubscribe = network.onTypeChange(() => {
      clearTimeout(timer);
      timer = setTimeout(onNetworkSettled, RETRY_DELAY_MS);
    });
    return () => {
      unsubscribe();
      clearTimeout(timer);
    };
  }, []);

  useEffect(() => {
    if (!hasFailed) return;
    if (hasNetworkChanged.current) retryOnce();
    else network.getType().then((type) => setIsOffline(type === "none"));
  }, [hasFailed]);

  return hasFailed && isOffline;
}
