/*
 * Loads the featured teams once the part is mounted and shows them as a list whose rows open the
 * details of a team. The record passes through `PagedBlock`, which receives the loading and error
 * state, to `LongList`, which draws the rows. Both get the same `refresh`, so a reload can start
 * from either.
 */
import { useRecord } from "kit/hooks/useRecord";
import { LongList } from "kit/layers/LongList";
import { Touchable } from "kit/layers/Touchable";
import { Text, View } from "react-native";
import type { FeaturedTeam } from "../../../../api/records/team";
import { getFeaturedTeams } from "../../../../api/teams";
import { PagedBlock } from "../../../../common/PagedBlock";
import { RouteNames } from "../../../../constants/RouteNames";
import { useTexts } from "../../../../languages/useTexts";
import { useAppNavigation } from "../../../../navigation/useAppNavigation";
import { useToken } from "../../../../store/hooks";
import { useTheme } from "../../../../themes/useTheme";
import { TeamFigures, TeamPicture } from "../../team/TeamFigures";

/** The list of the top teams. It is loaded even while the part is hidden. */
export function TopTeamsPart({ show }: { show: boolean }) {
  const texts = useTexts();
  const theme = useTheme();
  const navigation = useAppNavigation();
  const token = useToken();
  // The loader takes the rows out of the response, so `record` is the plain list of teams.
  const { record, loading, failed, refresh } = useRecord(
    async () => (await getFeaturedTeams(token)).teams.data,
  );
  // There is no record before the first load has succeeded. The empty list spares the components
  // below a check for that.
  const rows = record ?? [];
  // This has to stay below the hooks, because React needs the same hooks in every render, whether
  // the part is shown or hidden.
  if (!show) return null;

  // The team's `id` serves both as the row's key and as the parameter of the details: pressing
  // team 32 navigates with `teamId` 32.
  return (
    <View style={theme.TELESALE_TEAM_TOP_BLOCK_STYLE}>
      <PagedBlock
        list={{ rows, loading, failed }}
        emptyText={texts.TELESALE_TEAM_TOP_LIST_EMPTY_TEXT}
        onRefresh={refresh}
      >
        <LongList
          contentContainerStyle={theme.TELESALE_TEAM_LIST_BLOCK_STYLE}
          data={rows}
          keyExtractor={({ id }) => `team_item_${id}`}
          renderItem={({ item, index }) => (
            <TeamListItem
              team={item}
              isFirst={index === 0}
              onTeamPressed={() =>
                navigation.navigate(RouteNames.NAVIGATION_SCREEN_TELESALE_TEAM_DETAIL, { teamId: item.id })
              }
            />
          )}
          onRefresh={refresh}
        />
      </PagedBlock>
    </View>
  );
}

interface ItemProps {
  team: FeaturedTeam;
  isFirst: boolean;
  onTeamPressed: () => void;
}

/**
 * `team` is also passed as `leader`, because a featured team carries its leader's data itself,
 * unlike the agent's own team with its separate `leader` object.
 */
function TeamListItem({ team, isFirst, onTeamPressed }: ItemProps) {
  const theme = useTheme();
  return (
    <Touchable
      style={[
        theme.TELESALE_TEAM_LIST_ITEM_BLOCK_STYLE,
        isFirst && theme.TELESALE_TEAM_LIST_ITEM_FIRST_STYLE,
      ]}
      onPress={onTeamPressed}
    >
      <TeamPicture icon={team.icon} style={theme.TELESALE_TEAM_LIST_ITEM_AVATAR_BLOCK_STYLE} />
      <View style={theme.TELESALE_TEAM_LIST_ITEM_TEXTS_BLOCK_STYLE}>
        <Text style={theme.TELESALE_TEAM_LIST_ITEM_NAME_TEXT_STYLE}>{team.title}</Text>
        <TeamFigures
          look="TELESALE_TEAM_LIST_ITEM"
          team={team}
          leader={team}
          members={team.members}
          memberStyle={theme.TELESALE_TEAM_LIST_ITEM_MEMBERS_TEXT_STYLE}
        />
      </View>
    </Touchable>
  );
}
