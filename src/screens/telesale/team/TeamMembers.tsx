/*
 * Draws a titled list of team members, or a placeholder text if there are none. `look` decides
 * everything about the appearance: it selects the texts and is the prefix of the style names, so a
 * look needs both texts and theme styles under the same name. The list resolves the texts once and
 * hands them to its rows, while a row reads the session itself to recognise the agent's own entry.
 * The optional remove callback passes through unchanged, and its presence alone turns on the bonus
 * line and the × button in the rows.
 */
import { Touchable } from "kit/layers/Touchable";
import { Text, View } from "react-native";
import type { TeamMember } from "../../../api/records/team";
import { Avatar } from "../../../common/Avatar";
import { MiddleBlock } from "../../../common/MiddleBlock";
import { MoneyHelper } from "../../../helpers/MoneyHelper";
import { useTexts } from "../../../languages/useTexts";
import { useAuthenticatedData } from "../../../store/hooks";
import { useTheme } from "../../../themes/useTheme";
import { ExpLine } from "./TeamFigures";
import { type MembersLook, memberTexts } from "./teamTexts";

interface Props {
  look: MembersLook;
  members: readonly TeamMember[];
  /**
   * Only set if the agent is the team's leader. The list then also shows the bonus that the leader has received for
   * each member.
   */
  onRemoveMemberButtonPressed?: (member: TeamMember) => void;
}

export function TeamMembers({ look, members, onRemoveMemberButtonPressed }: Props) {
  const theme = useTheme();
  // `memberTexts` builds the texts for both looks and the index picks one. With
  // `TELESALE_TEAM_MY`, the title text style below is `TELESALE_TEAM_MY_MEMBER_TITLE_TEXT_STYLE`.
  const texts = memberTexts(useTexts())[look];
  return (
    <>
      <View style={theme[`${look}_MEMBER_TITLE_BLOCK_STYLE`]}>
        <View style={theme[`${look}_MEMBER_TITLE_LINE_BLOCK_STYLE`]} />
        <View style={theme[`${look}_MEMBER_TITLE_TEXT_BLOCK_STYLE`]}>
          <Text accessibilityRole="header" style={theme[`${look}_MEMBER_TITLE_TEXT_STYLE`]}>
            {texts.title}
          </Text>
        </View>
      </View>
      {members.length === 0 ? (
        <View style={theme[`${look}_MEMBER_EMPTY_BLOCK_STYLE`]}>
          <MiddleBlock text={texts.empty} />
        </View>
      ) : (
        <View style={theme[`${look}_MEMBERS_BLOCK_STYLE`]}>
          {members.map((member, position) => (
            <Member
              key={member.uid}
              look={look}
              texts={texts}
              member={member}
              isFirst={position === 0}
              onRemoveMemberButtonPressed={onRemoveMemberButtonPressed}
            />
          ))}
        </View>
      )}
    </>
  );
}

interface MemberProps extends Pick<Props, "onRemoveMemberButtonPressed"> {
  look: MembersLook;
  /**
   * The row's share of the look's texts. `title` and `empty` stay with the list, and `ExpLine`
   * gets the whole object for its `exp` and `today`.
   */
  texts: { me: string; exp: string; today: string };
  member: TeamMember;
  isFirst: boolean;
}

function Member({ look, texts, member, isFirst, onRemoveMemberButtonPressed }: MemberProps) {
  const theme = useTheme();
  const { TELESALE_TEAM_MY_MEMBER_BONUS_RECEIVED_TITLE_TEXT, SPOKEN_REMOVE_MEMBER_TEXT } = useTexts();
  // Without a session the left side is undefined, so the row falls back to the full name. The flag
  // only replaces the visible name: the remove button's spoken label uses `fullname` even in the
  // agent's own row.
  const isMe = useAuthenticatedData()?.user.uid === member.uid;
  return (
    <View style={[theme[`${look}_MEMBER_BLOCK_STYLE`], isFirst && theme[`${look}_MEMBER_FIRST_STYLE`]]}>
      <Avatar picture={member.avatar} style={theme[`${look}_MEMBER_AVATAR_IMAGE_STYLE`]} />
      <View style={theme[`${look}_MEMBER_INFORMATION_BLOCK_STYLE`]}>
        <Text style={theme[`${look}_MEMBER_NAME_TEXT_STYLE`]}>{isMe ? texts.me : member.fullname}</Text>
        <ExpLine look={`${look}_MEMBER`} texts={texts} exp={member.exp} />
        {onRemoveMemberButtonPressed ? (
          <Text style={theme.TELESALE_TEAM_MY_MEMBER_BONUS_TEXT_STYLE}>
            {`${TELESALE_TEAM_MY_MEMBER_BONUS_RECEIVED_TITLE_TEXT}: ${MoneyHelper.toString(member.paid_bonnus)}`}
          </Text>
        ) : null}
      </View>
      {onRemoveMemberButtonPressed ? (
        <Touchable
          accessibilityLabel={`${SPOKEN_REMOVE_MEMBER_TEXT}: ${member.fullname}`}
          style={theme.TELESALE_TEAM_MY_MEMBER_REMOVE_BUTTON_BLOCK_STYLE}
          hitSlop={2}
          onPress={() => onRemoveMemberButtonPressed(member)}
        >
          <Text style={theme.TELESALE_TEAM_MY_MEMBER_REMOVE_BUTTON_TEXT_STYLE}>×</Text>
        </Touchable>
      ) : null}
    </View>
  );
}
