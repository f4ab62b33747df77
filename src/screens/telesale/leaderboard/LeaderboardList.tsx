/*
 * Lays out ranked agents as a scrolling list that can be refreshed. The rows arrive from
 * rankedItems in order and with their ranks, so nothing is sorted or counted here. Each row shows
 * the rank, the avatar, the name and a line with calls and experience, and the agent's own row is
 * set apart.
 */
import { LongList } from "kit/layers/LongList";
import { Text, View } from "react-native";
import { Config } from "../../../Config";
import { Avatar } from "../../../common/Avatar";
import { useTexts } from "../../../languages/useTexts";
import { useTheme } from "../../../themes/useTheme";
import type { LeaderboardItem } from "./ranking";

interface Props {
  leaderboardItems: readonly LeaderboardItem[];
  onRefresh: () => void;
}

/**
 * Keys are positions, not agents, since the items carry no uid. After a refresh, a row is
 * therefore reused for whoever now holds that position.
 */
export function LeaderboardList({ leaderboardItems, onRefresh }: Props) {
  const theme = useTheme();
  return (
    <LongList
      contentContainerStyle={theme.TELESALE_LEADERBOARD_LIST_BLOCK_STYLE}
      showsVerticalScrollIndicator={false}
      data={leaderboardItems}
      keyExtractor={(_, position) => `leaderboard_item_${position}`}
      renderItem={({ item, index }) => <LeaderboardListItem leaderboardItem={item} index={index} />}
      onRefresh={onRefresh}
    />
  );
}

function LeaderboardListItem({
  leaderboardItem,
  index,
}: {
  leaderboardItem: LeaderboardItem;
  /**
   * The position in the list, from 0. It decides just the style of the first row.
   */
  index: number;
}) {
  const texts = useTexts();
  const theme = useTheme();
  const { avatar, fullname, total, exp, isMe } = leaderboardItem;
  // Not the same as index + 1: if the top agent is deleted, the first row has index 0 but rank 2.
  const rank = leaderboardItem.index;
  const callText =
    total > 1
      ? texts.TELESALE_LEADERBOARD_LIST_ITEM_CALL_MANY_TEXT
      : texts.TELESALE_LEADERBOARD_LIST_ITEM_CALL_SINGLE_TEXT;
  // Ranks above MAX_POSITION are shown as dashes. On the agent's own row, the "me" text replaces
  // the name and gets the bold style.
  return (
    <View
      style={[
        theme.TELESALE_LEADERBOARD_LIST_ITEM_BLOCK_STYLE,
        index === 0 && theme.TELESALE_LEADERBOARD_LIST_ITEM_FIRST_STYLE,
      ]}
    >
      <Text style={theme.TELESALE_LEADERBOARD_LIST_ITEM_ORDER_TEXT_STYLE}>
        {rank <= Config.LEADERBOARD.MAX_POSITION ? `${rank}.` : "---"}
      </Text>
      <Avatar picture={avatar} style={theme.TELESALE_LEADERBOARD_LIST_ITEM_AVATAR_STYLE} />
      <View style={theme.TELESALE_LEADERBOARD_LIST_ITEM_INFORMATION_BLOCK_STYLE}>
        <Text
          style={[
            theme.TELESALE_LEADERBOARD_LIST_ITEM_FULLNAME_TEXT_STYLE,
            isMe && theme.TELESALE_LEADERBOARD_LIST_ITEM_FULLNAME_BOLD_STYLE,
          ]}
        >
          {isMe ? texts.TELESALE_LEADERBOARD_LIST_ITEM_ME_TEXT : fullname}
        </Text>
        <Text style={theme.TELESALE_LEADERBOARD_LIST_ITEM_POINT_TEXT_STYLE}>
          <Text style={theme.TELESALE_LEADERBOARD_LIST_ITEM_CALL_TEXT_STYLE}>{`${total} ${callText}, `}</Text>
          <Text style={theme.TELESALE_LEADERBOARD_LIST_ITEM_EXP_TEXT_STYLE}>
            {`${exp} ${texts.TELESALE_LEADERBOARD_LIST_ITEM_EXP_TEXT}`}
          </Text>
        </Text>
      </View>
    </View>
  );
}
