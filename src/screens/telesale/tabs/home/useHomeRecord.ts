import { useRecord } from "kit/hooks/useRecord";
import { useAppEvent } from "../../../../CoreInstances";
import { EventNames } from "../../../../constants/EventNames";
import { useToken } from "../../../../store/hooks";

/**
 * What one part of the home tab shows. Pulling the tab down asks for it again; `reload` does so too, and
 * leaves what is there in its place until the answer. `failed` says that nothing is known.
 *
 * @param key a text that stands for what `load` asks for
 */
export function useHomeRecord<T>(load: (token: string) => Promise<T>, key?: string) {
  const token = useToken();
  const { refresh, ...state } = useRecord(() => load(token), key);
  useAppEvent(EventNames.EVENT_NAME_TELESALE_TABS_HOME_SHOULD_REFRESH, refresh);
  return { ...state, failed: state.failed && !state.record };
}
