import { useCoreInstances } from "../../CoreInstances";
import { LoadingLayer, type LoadingMessage } from "../LoadingLayer";

/**
 * Returns a function that shows a loading message, which in turn returns a function that closes it. The message stays
 * open until then, even if the calling component unmounts.
 */
export function useLoadingLayer() {
  const getCoreInstances = useCoreInstances();
  return (loading: LoadingMessage) =>
    getCoreInstances().AppFullscreenModal.open(() => <LoadingLayer {...loading} />);
}
