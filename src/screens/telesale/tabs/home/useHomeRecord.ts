import { useForeground } from "kit/hooks/useForeground";
import { useRecord } from "kit/hooks/useRecord";
import { useRetryWhenOnline } from "kit/hooks/useRetryWhenOnline";
import { useAppEvent } from "../../../../CoreInstances";
import { EventNames } from "../../../../constants/EventNames";
import { useToken } from "../../../../store/hooks";

/**
 * Loads the data of one part of the home tab, and refreshes it when the agent pulls the tab down. It also reloads when
 * the application returns to the foreground, perhaps on the next day. The phone may still be offline then, so a failed
 * request is retried when the network changes. During a `reload`, the current data stays visible.
 * `loading` and `failed` are true only if there is no data to show.
 *
 * @param key identifies the data that `load` fetches
 */
export function useHomeRecord<T>(load: (token: string) => Promise<T>, key?: string) {
  const token = useToken();
  const { refresh, ...state } = useRecord(() => load(token), key);
  useAppEvent(EventNames.EVENT_NAME_TELESALE_TABS_HOME_SHOULD_REFRESH, refresh);
  useForeground(state.reload);
  useRetryWhenOnline(state.failed, state.reload);
  const hasNoData = state.record === null;
  return { ...state, loading: state.loading && hasNoData, failed: state.failed && hasNoData };
}
