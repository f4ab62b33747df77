import { useRecord } from "kit/hooks/useRecord";
import { LongList } from "kit/layers/LongList";
import { Touchable } from "kit/layers/Touchable";
import { View } from "react-native";
import type { FeaturedTeam } from "../../../../api/records/team";
import { getFeaturedTeams } from "../../../../api/teams";
import { PagedBlock } from "../../../../common/PagedBlock";
import { RouteNames } from "../../../../constants/RouteNames";
import { useTexts } from "../../../../languages/useTexts";
import { useAppNavigation } from "../../../../navigation/useAppNavigation";
import { useToken } from "../../../../store/hooks";
import { useTheme } from "../../../../themes/useTheme";
import { TeamFigures, TeamName, TeamPicture } from "../../team/TeamFigures";
import { teamTexts } from "../../team/teamTexts";

/** Also loads while the agent's own team shows. */
export function TopTeamsPart({ show }: { show: boolean }) {
  const texts = useTexts();
  const theme = useTheme();
  const navigation = useAppNavigation();
  const token = useToken();
  const { record, loading, failed, refresh } = useRecord(
    async () => (await getFeaturedTeams(token)).teams.data,
  );
  const rows = record ?? [];
  if (!show) return null;

  return (
    <PagedBlock
      list={{ rows, loading, failed }}
      emptyText={texts.TELESALE_TEAM_TOP_LIST_EMPTY_TEXT}
      onRefresh={refresh}
    >
      <LongList
        contentContainerStyle={theme.TELESALE_TEAM_LIST_BLOCK_STYLE}
        data={rows}
        keyExtractor={({ id }) => `team_item_${id}`}
        renderItem={({ item }) => (
          <TeamListItem
            team={item}
            onTeamPressed={() =>
              navigation.navigate(RouteNames.NAVIGATION_SCREEN_TELESALE_TEAM_DETAIL, { teamId: item.id })
            }
          />
        )}
        onRefresh={refresh}
      />
    </PagedBlock>
  );
}

function TeamListItem({ team, onTeamPressed }: { team: FeaturedTeam; onTeamPressed: () => void }) {
  const theme = useTheme();
  return (
    <Touchable style={theme.TELESALE_TEAM_LIST_ITEM_BLOCK_STYLE} onPress={onTeamPressed}>
      <TeamPicture icon={team.icon} style={theme.TELESALE_TEAM_LIST_ITEM_AVATAR_BLOCK_STYLE} />
      <View style={theme.TELESALE_TEAM_INFORMATION_TEXTS_BLOCK_STYLE}>
        <TeamName>{team.title}</TeamName>
        <TeamFigures
          texts={teamTexts(useTexts()).LIST_ITEM}
          team={team}
          leader={team}
          members={team.members}
        />
      </View>
    </Touchable>
  );
}
