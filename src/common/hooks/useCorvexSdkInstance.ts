import type { CorvexSdk } from "corvex/sdk/ui/CorvexSdk";
import { useEffect, useState } from "react";
import { useCoreInstances } from "../../CoreInstances";
import { waitForInstance } from "../../services/waitForInstance";

/** The SDK for chats and calls; null until it has been loaded at the first login. */
export function useCorvexSdkInstance(): CorvexSdk | null {
  const getCoreInstances = useCoreInstances();
  const [sdk, setSdk] = useState(() => getCoreInstances().CorvexSdk);
  useEffect(() => {
    const abortController = new AbortController();
    waitForInstance(getCoreInstances, "CorvexSdk", abortController.signal).then(setSdk, () => {});
    return () => abortController.abort();
  }, [getCoreInstances]);
  return sdk;
}
