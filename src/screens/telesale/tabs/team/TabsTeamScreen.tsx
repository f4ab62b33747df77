/*
 * Holds the selected tab and lays out the header above the two parts. The filter in the header
 * reports a change, `setTab` stores it, and the new value decides which part draws its content.
 * The header's right button leads to the screen with the hints.
 */
import { useState } from "react";
import { Image, View } from "react-native";
import { DomainConstants } from "../../../../constants/DomainConstants";
import { RouteNames } from "../../../../constants/RouteNames";
import { useTexts } from "../../../../languages/useTexts";
import { useAppNavigation } from "../../../../navigation/useAppNavigation";
import { useTheme } from "../../../../themes/useTheme";
import { TabHeader } from "../TabHeader";
import { MyTeamPart } from "./MyTeamPart";
import { TabsTeamFilter, type TeamTab } from "./TabsTeamFilter";
import { TopTeamsPart } from "./TopTeamsPart";

/** The team tab: the list of the top teams, and the agent's own team. */
export function TabsTeamScreen() {
  const texts = useTexts();
  const theme = useTheme();
  const navigation = useAppNavigation();
  // Kept here because both the filter and the parts depend on it. A newly mounted screen starts
  // with the top teams.
  const [tab, setTab] = useState<TeamTab>(DomainConstants.TEAM_TAB_TOP_TEAMS);

  // Both parts stay mounted and get `show`, so switching tabs neither discards their loaded data
  // nor requests it again.
  return (
    <View style={theme.SCREEN_BLOCK_STYLE}>
      <TabHeader
        look="TELESALE_TABS_TEAM"
        content={<TabsTeamFilter tab={tab} onTabChanged={setTab} />}
        rightButton={
          <Image
            source={theme.IMAGE_QUESTION_MARK_DARK}
            style={theme.TELESALE_TABS_TEAM_HEADER_RIGHT_BUTTON_IMAGE_STYLE}
          />
        }
        rightButtonLabel={texts.TELESALE_TEAM_HINT_SCREEN_TITLE_TEXT}
        onRightButtonPressed={() => navigation.navigate(RouteNames.NAVIGATION_SCREEN_TELESALE_TEAM_HINT)}
      />
      <View style={[theme.SCREEN_BODY_BLOCK_STYLE, theme.TELESALE_TABS_TEAM_CONTENT_BLOCK_STYLE]}>
        <TopTeamsPart show={tab === DomainConstants.TEAM_TAB_TOP_TEAMS} />
        <MyTeamPart show={tab === DomainConstants.TEAM_TAB_MY_TEAM} />
      </View>
    </View>
  );
}
