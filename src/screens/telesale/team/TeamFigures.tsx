/*
 * Renders the parts that the team cards share: the picture, the figures and the sentences about
 * terms. A look selects both the texts and the theme styles, so one component serves several
 * screens. The figures component delegates its last line to the experience line, which can also be
 * used alone.
 */
import { type ImageStyle, type StyleProp, Text, type TextStyle } from "react-native";
import { thumbnailUrl } from "../../../api/files";
import type { FeaturedTeam, Team } from "../../../api/records/team";
import { Config } from "../../../Config";
import { ImageWithDefault } from "../../../common/ImageWithDefault";
import { useTexts } from "../../../languages/useTexts";
import { useAuthenticatedData } from "../../../store/hooks";
import type { NameWith } from "../../../themes/ThemeStyles";
import { useTheme } from "../../../themes/useTheme";
import { getMemberCountText, type SentenceParts, type TeamLook, teamTexts } from "./teamTexts";

/**
 * An empty icon is passed on as it is, so no thumbnail address is built for a team without a
 * picture.
 */
export function TeamPicture({ icon, style }: { icon: string; style: StyleProp<ImageStyle> }) {
  const theme = useTheme();
  return (
    <ImageWithDefault
      source={{ uri: icon && thumbnailUrl(icon, Config.IMAGE_SIZES.TEAM_AVATAR) }}
      defaultSource={theme.IMAGE_AVATAR}
      resizeMode="cover"
      style={style}
    />
  );
}

/**
 * Leader and member count come separately from the team record, which supplies only the member
 * limit and the experience points here. Callers with a full team pass team.members.length.
 */
interface FiguresProps {
  look: TeamLook;
  team: Team | FeaturedTeam;
  leader: { uid: number; fullname: string };
  members: number;
  memberStyle: StyleProp<TextStyle>;
}

/** The team's leader, number of members and experience points. */
export function TeamFigures({ look, team, leader, members, memberStyle }: FiguresProps) {
  const theme = useTheme();
  const texts = teamTexts(useTexts())[look];
  const uid = useAuthenticatedData()?.user.uid;
  // The agent's own team shows the look's text for "me". A look without such a text falls back to
  // the full name, as does a missing session, whose undefined uid matches no leader.
  const leaderName = (leader.uid === uid && texts.leaderMe) || leader.fullname;
  return (
    <>
      <Text style={theme[`${look}_LEADER_TEXT_STYLE`]}>{`${texts.leader}: ${leaderName}`}</Text>
      <Text style={memberStyle}>{getMemberCountText(texts, members, team.max_mem)}</Text>
      <ExpLine look={look} texts={texts} exp={team.exp} />
    </>
  );
}

interface ExpProps {
  look: NameWith<"EXP_VALUE_STYLE">;
  texts: { exp: string; today: string };
  exp: number;
}

/** The experience points, in total and today. Today's are always 0, because the server does not send them. */
export function ExpLine({ look, texts, exp }: ExpProps) {
  const theme = useTheme();
  const valueStyle = theme[`${look}_EXP_VALUE_STYLE`];
  return (
    <Text style={theme[`${look}_EXP_TEXT_STYLE`]}>
      {`${texts.exp}: `}
      <Text style={valueStyle}>{exp}</Text>
      {` | ${texts.today}: `}
      <Text style={valueStyle}>0</Text>
    </Text>
  );
}

/** A sentence about the benefits of a team or the condition to join it, with highlighted figures. */
export function TeamTerms({ sentence, style }: { sentence: SentenceParts; style: StyleProp<TextStyle> }) {
  // Parts alternate between plain text and figures, starting with plain text: in "smaller than ",
  // "5000", "." the figure has position 1, which is odd, and is highlighted. A sentence that
  // starts with a figure needs an empty part before it.
  const theme = useTheme();
  return (
    <Text style={style}>
      {sentence.map((part, position) => (
        <Text key={position} style={position % 2 === 1 && theme.TELESALE_TEAM_BENEFIT_VALUE_STYLE}>
          {part}
        </Text>
      ))}
    </Text>
  );
}
