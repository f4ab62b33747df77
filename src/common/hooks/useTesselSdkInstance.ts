import { useEffect, useState } from "react";
import { useCoreInstances } from "../../CoreInstances";
import type { TesselSdk } from "../../libs/tessel/sdk/TesselSdk";

/** The SDK for the intranet feed; null while its code is loading. */
export function useTesselSdkInstance(): TesselSdk | null {
  const getCoreInstances = useCoreInstances();
  const [sdk, setSdk] = useState(() => getCoreInstances().TesselSdk);
  useEffect(() => {
    getCoreInstances().loadTesselSdk().then(setSdk);
  }, [getCoreInstances]);
  return sdk;
}
