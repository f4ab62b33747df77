import { useCoreInstances } from "../../CoreInstances";
import { type Loading, LoadingLayer } from "../LoadingLayer";

/** Shows a wait message; answers how to take it away. It stays until then, also when the screen is gone. */
export function useLoadingLayer() {
  const getCoreInstances = useCoreInstances();
  return (loading: Loading) =>
    getCoreInstances().AppFullscreenModal.open(() => <LoadingLayer {...loading} />);
}
