import { useAppEmit } from "../../../CoreInstances";
import { EventNames } from "../../../constants/EventNames";
import type { RouteName } from "../../../constants/RouteNames";
import { useAppNavigation } from "../../../navigation/useAppNavigation";

/**
 * Returns a function for the screens on which agents create or join a team. After that has succeeded, it refreshes the
 * team tab and closes the `screen`.
 */
export function useReturnToTeamTab(screen: RouteName) {
  const emit = useAppEmit();
  const navigation = useAppNavigation();
  return () => {
    emit(EventNames.EVENT_NAME_TELESALE_MY_TEAM_DATA_SHOULD_REFRESH);
    // During an incoming call, the call screen is on top and must stay open.
    if (navigation.getActiveRouteName() === screen) navigation.goBack();
  };
}
