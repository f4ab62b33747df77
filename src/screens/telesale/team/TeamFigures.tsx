import { type ImageStyle, type StyleProp, Text, type TextStyle, View } from "react-native";
import { thumbnailUrl } from "../../../api/files";
import type { FeaturedTeam, Team } from "../../../api/records/team";
import { Config } from "../../../Config";
import { ImageWithDefault } from "../../../common/ImageWithDefault";
import { useAuthenticatedData } from "../../../store/hooks";
import { useTheme } from "../../../themes/useTheme";
import { memberCount, type Sentence, type TeamTexts } from "./teamTexts";

export function TeamPicture({ icon, style }: { icon: string; style?: StyleProp<ImageStyle> }) {
  const theme = useTheme();
  return (
    <ImageWithDefault
      source={{ uri: icon && thumbnailUrl(icon, Config.IMAGE_SIZES.TEAM_AVATAR) }}
      defaultSource={theme.IMAGE_AVATAR}
      resizeMode="cover"
      style={[theme.TELESALE_TEAM_PICTURE_STYLE, style]}
    />
  );
}

export function TeamName({ children }: { children: string }) {
  return <Text style={useTheme().TELESALE_TEAM_NAME_TEXT_STYLE}>{children}</Text>;
}

interface FiguresProps {
  texts: TeamTexts;
  team: Team | FeaturedTeam;
  leader: { uid: number; fullname: string };
  members: number;
  lineStyle?: StyleProp<TextStyle>;
}

/** Who leads the team, how many they are and what they have reached. */
export function TeamFigures({ texts, team, leader, members, lineStyle }: FiguresProps) {
  const theme = useTheme();
  const uid = useAuthenticatedData()?.user.uid;
  const line = [theme.TELESALE_TEAM_LINE_TEXT_STYLE, lineStyle];
  const leaderName = (leader.uid === uid && texts.leaderMe) || leader.fullname;
  return (
    <>
      <Text style={[line, theme.TELESALE_TEAM_LEADER_TEXT_STYLE]}>{`${texts.leader}: ${leaderName}`}</Text>
      <Text style={line}>{memberCount(texts, members, team.max_mem)}</Text>
      <View style={theme.TELESALE_TEAM_EXP_BLOCK_STYLE}>
        <ExpLine texts={texts} exp={team.exp} />
      </View>
    </>
  );
}

/** The server tells no figure for the day. */
export function ExpLine({ texts, exp }: { texts: { exp: string; today: string }; exp: number }) {
  const theme = useTheme();
  return (
    <Text style={theme.TELESALE_TEAM_EXP_TEXT_STYLE}>
      {`${texts.exp}: `}
      <Text style={theme.TELESALE_TEAM_EXP_VALUE_STYLE}>{exp}</Text>
      {` | ${texts.today}: `}
      <Text style={theme.TELESALE_TEAM_EXP_VALUE_STYLE}>0</Text>
    </Text>
  );
}

/** What somebody gets from the team, or has to bring along. */
export function TeamTerms({ sentence, style }: { sentence: Sentence; style?: StyleProp<TextStyle> }) {
  const theme = useTheme();
  return (
    <Text style={[theme.TELESALE_TEAM_BENEFIT_TEXT_STYLE, style]}>
      {sentence.map((part, position) => (
        <Text key={position} style={position % 2 === 1 && theme.TELESALE_TEAM_BENEFIT_VALUE_STYLE}>
          {part}
        </Text>
      ))}
    </Text>
  );
}
