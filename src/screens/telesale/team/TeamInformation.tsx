import type { ReactNode } from "react";
import { Text, View } from "react-native";
import type { Team } from "../../../api/records/team";
import { useTexts } from "../../../languages/useTexts";
import { useAuthenticatedData } from "../../../store/hooks";
import { useTheme } from "../../../themes/useTheme";
import { TeamFigures, TeamPicture, TeamTerms } from "./TeamFigures";
import { type InformationLook, leaderBenefit, memberBenefit, teamTexts } from "./teamTexts";

interface Props {
  look: InformationLook;
  team: Team;
  /** Shown instead of the team's picture, for example a button to change it. */
  picture?: ReactNode;
  /** Shown instead of the team's name, for example an input to change it. */
  name?: ReactNode;
  /** Shown between the team's figures and its benefits. */
  buttons?: ReactNode;
}

/** A team's card: picture, name, figures, and the benefits for the agent as its leader or member. */
export function TeamInformation({ look, team, picture, name, buttons }: Props) {
  const theme = useTheme();
  const texts = teamTexts(useTexts())[look];
  const isLeader = useAuthenticatedData()?.user.uid === team.uid;
  return (
    <View style={theme[`${look}_BLOCK_STYLE`]}>
      <View style={theme[`${look}_CONTENT_BLOCK_STYLE`]}>
        {picture ?? <TeamPicture icon={team.icon} style={theme[`${look}_AVATAR_IMAGE_STYLE`]} />}
        <View style={theme[`${look}_TEXTS_BLOCK_STYLE`]}>
          {name ?? <Text style={theme[`${look}_NAME_TEXT_STYLE`]}>{team.title}</Text>}
          <TeamFigures
            look={look}
            team={team}
            leader={team.leader}
            members={team.members.length}
            memberStyle={theme[`${look}_MEMBER_TEXT_STYLE`]}
          />
        </View>
      </View>
      {buttons}
      <TeamTerms
        sentence={isLeader ? leaderBenefit(texts, team) : memberBenefit(texts, team)}
        style={theme[`${look}_BENEFIT_TEXT_STYLE`]}
      />
    </View>
  );
}
