import { network } from "kit/platform/device/network";
import { useEffect, useEffectEvent, useRef, useState } from "react";

/** Milliseconds in which a new connection still drops requests. */
const settling = 1000;

/** Asks again for what has failed when the device changes its network. Answers whether it waits for one. */
export function useConnectionBack(hasFailed: boolean, retry: () => void): boolean {
  const [isOffline, setIsOffline] = useState(false);
  /** The network has changed before the request under way failed, which it may have cut. */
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
