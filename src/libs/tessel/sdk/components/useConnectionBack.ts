import { network } from "kit/platform/device/network";
import { useEffect, useEffectEvent, useState } from "react";

/** Milliseconds in which a new connection still drops requests. */
const settling = 1000;

/** Asks again for what has failed when the device changes its network. Answers whether it waits for one. */
export function useConnectionBack(hasFailed: boolean, retry: () => void): boolean {
  const [isOffline, setIsOffline] = useState(false);
  const onNetworkSettled = useEffectEvent(retry);

  useEffect(() => {
    if (!hasFailed) return;
    let timer: ReturnType<typeof setTimeout>;
    const end = network.onTypeChange(() => {
      clearTimeout(timer);
      timer = setTimeout(onNetworkSettled, settling);
    });
    network.getType().then((type) => setIsOffline(type === "none"));
    return () => {
      end();
      clearTimeout(timer);
    };
  }, [hasFailed]);

  return hasFailed && isOffline;
}
