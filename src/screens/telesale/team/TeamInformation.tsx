import type { ReactNode } from "react";
import { View } from "react-native";
import type { Team } from "../../../api/records/team";
import { useTexts } from "../../../languages/useTexts";
import { useAuthenticatedData } from "../../../store/hooks";
import { useTheme } from "../../../themes/useTheme";
import { TeamFigures, TeamName, TeamPicture, TeamTerms } from "./TeamFigures";
import { leaderBenefit, memberBenefit, teamTexts } from "./teamTexts";

interface Props {
  screen: "MY" | "DETAIL";
  team: Team;
  /** In the place of the plain picture and name. */
  picture?: ReactNode;
  name?: ReactNode;
  /** Between the figures and the terms. */
  buttons?: ReactNode;
}

/** A team's card: who it is, and what the agent gets from it. */
export function TeamInformation({ screen, team, picture, name, buttons }: Props) {
  const theme = useTheme();
  const texts = teamTexts(useTexts())[screen];
  const isLeader = useAuthenticatedData()?.user.uid === team.uid;
  return (
    <View style={theme.TELESALE_TEAM_INFORMATION_BLOCK_STYLE}>
      <View style={theme.TELESALE_TEAM_INFORMATION_CONTENT_BLOCK_STYLE}>
        <View style={theme.TELESALE_TEAM_INFORMATION_ROW_BLOCK_STYLE}>
          {picture ?? <TeamPicture icon={team.icon} />}
          <View style={theme.TELESALE_TEAM_INFORMATION_TEXTS_BLOCK_STYLE}>
            {name ?? <TeamName>{team.title}</TeamName>}
            <TeamFigures texts={texts} team={team} leader={team.leader} members={team.members.length} />
          </View>
        </View>
        {buttons}
      </View>
      <TeamTerms sentence={isLeader ? leaderBenefit(texts, team) : memberBenefit(texts, team)} />
    </View>
  );
}
