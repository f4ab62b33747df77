/*
 * Loads one team by the id in the route and shows its information card above its members. The
 * record hook supplies the team, the loading and error states and the refresh function, which both
 * branches of the body use. There is no local state, so what is visible follows from the hook
 * alone.
 */
import { useRecord } from "kit/hooks/useRecord";
import { RefreshControl } from "kit/platform/input/RefreshControl";
import { ScrollView, View } from "react-native";
import { nullIfRejected } from "../../../api/request";
import { getTeam } from "../../../api/teams";
import { BackHeader } from "../../../common/BackHeader";
import { NoRecordBlock } from "../../../common/NoRecordBlock";
import { RouteNames } from "../../../constants/RouteNames";
import { useTexts } from "../../../languages/useTexts";
import { useRouteParams } from "../../../navigation/RouteParams";
import { useToken } from "../../../store/hooks";
import { useTheme } from "../../../themes/useTheme";
import { TeamInformation } from "./TeamInformation";
import { TeamMembers } from "./TeamMembers";

export function TeamDetailScreen() {
  const texts = useTexts();
  const theme = useTheme();
  const token = useToken();
  const { teamId } = useRouteParams(RouteNames.NAVIGATION_SCREEN_TELESALE_TEAM_DETAIL);
  // A rejected request that yields null and an answer without a team both end as null, which leads
  // to the empty text. Other failures reach the hook as errors.
  const {
    record: team,
    loading,
    error,
    refresh: onRefreshData,
  } = useRecord(async () => (await nullIfRejected(getTeam(token, teamId)))?.team ?? null, teamId);

  // While loading is true, the block replaces the team even if a record is still held. The pull
  // indicator can therefore stay at false, but the scroll view is mounted anew afterwards.
  return (
    <View style={theme.SCREEN_BLOCK_STYLE}>
      <BackHeader look="TELESALE_TEAM_DETAIL" title={texts.TELESALE_TEAM_DETAIL_TITLE_TEXT} />
      <View style={theme.SCREEN_BODY_BLOCK_STYLE}>
        {team && !loading ? (
          <ScrollView
            style={theme.TELESALE_TEAM_DETAIL_CONTENT_BLOCK_STYLE}
            contentContainerStyle={theme.TELESALE_TEAM_DETAIL_CONTENT_CONTAINER_BLOCK_STYLE}
            refreshControl={<RefreshControl refreshing={false} onRefresh={onRefreshData} />}
          >
            <TeamInformation look="TELESALE_TEAM_DETAIL_INFORMATION" team={team} />
            <TeamMembers look="TELESALE_TEAM_DETAIL" members={team.members} />
          </ScrollView>
        ) : (
          <NoRecordBlock
            loading={loading}
            error={error}
            emptyText={texts.TELESALE_TEAM_DETAIL_EMPTY_TEXT}
            onRefresh={onRefreshData}
          />
        )}
      </View>
    </View>
  );
}
