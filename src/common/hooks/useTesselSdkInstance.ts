import { useEffect, useState } from "react";
import { useCoreInstances } from "../../CoreInstances";
import type { TesselSdk } from "../../libs/tessel/sdk/TesselSdk";

/** The intranet feed; null for the moment that its code may take to load. */
export function useTesselSdkInstance(): TesselSdk | null {
  const getCoreInstances = useCoreInstances();
  const [sdk, setSdk] = useState(() => getCoreInstances().TesselSdk);
  useEffect(() => {
    getCoreInstances().loadTesselSdk().then(setSdk);
  }, [getCoreInstances]);
  return sdk;
}
