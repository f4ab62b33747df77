import { useRecord } from "kit/hooks/useRecord";
import { useAppEvent } from "../../../../CoreInstances";
import { EventNames } from "../../../../constants/EventNames";
import { useAuthenticatedData } from "../../../../store/hooks";

/**
 * What one part of the home tab shows. It is asked for again when the tab is pulled down, and by `refresh`.
 *
 * @param key a text that stands for what `load` asks for
 */
export function useHomeRecord<T>(load: (token: string) => Promise<T>, key?: string) {
  const token = useAuthenticatedData()?.token ?? "";
  const { record, loading, refresh } = useRecord(() => load(token), key);
  useAppEvent(EventNames.EVENT_NAME_TELESALE_TABS_HOME_SHOULD_REFRESH, refresh);
  return { record, loading, refresh };
}
