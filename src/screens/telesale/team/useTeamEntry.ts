import { useAppEmit } from "../../../CoreInstances";
import { EventNames } from "../../../constants/EventNames";
import type { RouteName } from "../../../constants/RouteNames";
import { useAppNavigation } from "../../../navigation/useAppNavigation";

/** For the screen that has brought the agent into a team: the tab below it shows the team. */
export function useTeamEntry(screen: RouteName) {
  const emit = useAppEmit();
  const navigation = useAppNavigation();
  return () => {
    emit(EventNames.EVENT_NAME_TELESALE_MY_TEAM_DATA_SHOULD_REFRESH);
    // A call may have come in meanwhile, which must not be left.
    if (navigation.getActiveRouteName() === screen) navigation.goBack();
  };
}
