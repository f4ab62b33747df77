import { useRecord } from "kit/hooks/useRecord";
import { useAppEvent } from "../../../../CoreInstances";
import { EventNames } from "../../../../constants/EventNames";
import { useToken } from "../../../../store/hooks";

/**
 * Loads the data of one part of the home tab, and refreshes it when the agent pulls the tab down. During a `reload`,
 * the current data stays visible. `failed` is true if the last request failed and there is no data to show.
 *
 * @param key identifies the data that `load` fetches
 */
export function useHomeRecord<T>(load: (token: string) => Promise<T>, key?: string) {
  const token = useToken();
  const { refresh, ...state } = useRecord(() => load(token), key);
  useAppEvent(EventNames.EVENT_NAME_TELESALE_TABS_HOME_SHOULD_REFRESH, refresh);
  return { ...state, failed: state.failed && !state.record };
}
