import { type ListPart, usePagedList } from "kit/hooks/usePagedList";
import { View } from "react-native";
import type { PastCall } from "../../../../api/records/call";
import { useAppEvent } from "../../../../CoreInstances";
import { EventNames } from "../../../../constants/EventNames";
import { RouteNames } from "../../../../constants/RouteNames";
import { useAppNavigation } from "../../../../navigation/useAppNavigation";
import { useAuthenticatedData } from "../../../../store/hooks";
import { useTheme } from "../../../../themes/useTheme";
import { CallList } from "../CallList";
import { loadCalls } from "../loadCalls";
import type { Recordings } from "../Recordings";

const noCalls: ListPart<PastCall, number> = { rows: [], next: null };

/** What else the agent has talked about with the contact of a call. */
export function OtherCallsPane({ call, recordings }: { call: PastCall; recordings: Recordings }) {
  const theme = useTheme();
  const navigation = useAppNavigation();
  const session = useAuthenticatedData();

  const list = usePagedList<PastCall>(async (from) => {
    if (!call.to) return noCalls;
    for (let page = from; ; page += 1) {
      const { data, last_page } = await loadCalls(session, page, call.to);
      // The search also finds the number within longer numbers and elsewhere in a call.
      const rows = data.filter(({ id, to }) => to === call.to && id !== call.id);
      const next = page < last_page ? page + 1 : null;
      // A page without any would look like the end.
      if (rows.length > 0 || next === null) return { rows, next };
    }
  });
  useAppEvent(EventNames.EVENT_NAME_TELESALE_CALL_RESULT_UPDATED, list.refresh);

  return (
    <View style={theme.TELESALE_CALL_RESULT_HISTORY_BLOCK_STYLE}>
      <CallList
        list={list}
        recordings={recordings}
        onItemPress={(other) =>
          navigation.navigate(RouteNames.NAVIGATION_SCREEN_TELESALE_CALL_OTHER_RESULT, { call: other })
        }
      />
    </View>
  );
}
