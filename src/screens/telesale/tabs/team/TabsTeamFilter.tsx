/*
 * Draws the two team tabs as a controlled switch: the parent holds the selected tab and learns of
 * changes through `onTabChanged`.
 */
import { FilterSwitch } from "../../../../common/FilterSwitch";
import { DomainConstants } from "../../../../constants/DomainConstants";
import { useTexts } from "../../../../languages/useTexts";

const { TEAM_TAB_TOP_TEAMS: top, TEAM_TAB_MY_TEAM: my } = DomainConstants;

/**
 * Taken from the constants, so it follows their values. It is limited to the two tabs as long as
 * they have literal types.
 */
export type TeamTab = typeof top | typeof my;

interface Props {
  tab: TeamTab;
  onTabChanged: (tab: TeamTab) => void;
}

/** Switches between the top teams and the agent's own team. */
export function TabsTeamFilter({ tab, onTabChanged }: Props) {
  const texts = useTexts();
  return (
    <FilterSwitch
      look="TELESALE_TABS_TEAM_TAB"
      options={[
        { value: top, title: texts.TELESALE_TABS_TEAM_TAB_BUTTON_TOP_TEAMS_TITLE_TEXT },
        { value: my, title: texts.TELESALE_TABS_TEAM_TAB_BUTTON_MY_TEAM_TITLE_TEXT },
      ]}
      filter={tab}
      onFilterChanged={onTabChanged}
    />
  );
}
