import { useCoreInstances } from "../../CoreInstances";
import { type Loading, LoadingLayer } from "../LoadingLayer";

/**
 * Returns a function that shows a loading message, which in turn returns a function that closes it. The message stays
 * open until then, also if the calling component unmounts.
 */
export function useLoadingLayer() {
  const getCoreInstances = useCoreInstances();
  return (loading: Loading) =>
    getCoreInstances().AppFullscreenModal.open(() => <LoadingLayer {...loading} />);
}
