/*
 * Shows the agent's own team, or the block for agents without one. `useRecord` loads the team
 * under a counter as key. Pulling down, retrying, the app event and the operations that change the
 * team all call `onRefreshData`, which raises that counter and so starts a new load. The
 * operations keep no team themselves: the handlers below pass them the loaded one on press.
 */
import { useRecord } from "kit/hooks/useRecord";
import { Touchable } from "kit/layers/Touchable";
import { KeyboardScrollView } from "kit/platform/input/KeyboardScrollView";
import { RefreshControl } from "kit/platform/input/RefreshControl";
import { useState } from "react";
import { ScrollView, Text, View } from "react-native";
import { nullIfRejected } from "../../../../api/request";
import { getMyTeam } from "../../../../api/teams";
import { useAppEvent } from "../../../../CoreInstances";
import { LoadStateBlock } from "../../../../common/LoadStateBlock";
import { EventNames } from "../../../../constants/EventNames";
import { useTexts } from "../../../../languages/useTexts";
import { useAuthenticatedData } from "../../../../store/hooks";
import { useTheme } from "../../../../themes/useTheme";
import { TeamMembers } from "../../team/TeamMembers";
import { MyTeamInformation } from "./MyTeamInformation";
import { NoTeamBlock } from "./NoTeamBlock";
import { useMyTeamOperations } from "./useMyTeamOperations";

/** Resolves with null for an agent without a team, for whom the server returns no team or rejects the request. */
const loadMyTeam = async (token: string) => (await nullIfRejected(getMyTeam(token)))?.team ?? null;

/** The agent's own team. It is loaded even while the part is hidden. */
export function MyTeamPart({ show }: { show: boolean }) {
  const texts = useTexts();
  const theme = useTheme();
  const session = useAuthenticatedData();
  // Every refresh changes this key of `useRecord`, which discards the loaded team. Otherwise, a failed refresh would
  // leave outdated data on the screen.
  const [refreshCount, setRefreshCount] = useState(0);
  // A rejected request ends as a null team with `failed` unset, while a lost connection sets
  // `failed`. The two lead to different screens below.
  const { record: team, loading, failed } = useRecord(() => loadMyTeam(session?.token ?? ""), refreshCount);
  // The updater form does not read `refreshCount`, so an operation that finishes after several
  // renders can still call the `onRefreshData` it was given. Two calls before the next render turn
  // 0 into 2.
  const onRefreshData = () => setRefreshCount((before) => before + 1);
  useAppEvent(EventNames.EVENT_NAME_TELESALE_MY_TEAM_DATA_SHOULD_REFRESH, onRefreshData);
  const operations = useMyTeamOperations(onRefreshData);

  const content = () => {
    // This has to come before the check for a missing team. `team` is also empty while loading or
    // after a failure, and the agent would be told to join or create one.
    if (loading || failed) {
      return (
        <LoadStateBlock
          loading={loading}
          failed={failed}
          emptyText={texts.TELESALE_TEAM_TOP_LIST_EMPTY_TEXT}
          onRefresh={onRefreshData}
        />
      );
    }
    // `refreshing` can stay false, because a reload replaces this whole content with the loading
    // block.
    const refreshControl = <RefreshControl refreshing={false} onRefresh={onRefreshData} />;
    if (!team) {
      return (
        <ScrollView
          style={theme.TELESALE_TEAM_MY_EMPTY_BLOCK_STYLE}
          contentContainerStyle={theme.TELESALE_TEAM_MY_EMPTY_CONTENT_BLOCK_STYLE}
          refreshControl={refreshControl}
        >
          <NoTeamBlock />
        </ScrollView>
      );
    }
    // Without a session this is false. Members get no remove handler, and so no remove buttons.
    const isLeader = session?.user.uid === team.uid;
    // The delete button depends on the list of members alone. The leader is not in that list, so
    // it appears once the last other member is gone.
    return (
      <KeyboardScrollView
        style={theme.TELESALE_TEAM_MY_CONTENT_BLOCK_STYLE}
        contentContainerStyle={theme.TELESALE_TEAM_MY_CONTENT_CONTAINER_BLOCK_STYLE}
        keyboardShouldPersistTaps="handled"
        refreshControl={refreshControl}
      >
        <MyTeamInformation
          team={team}
          onTeamAvatarButtonPressed={() => operations.onTeamAvatarButtonPressed(team)}
          onTeamNameShouldChange={(name) => operations.onTeamNameShouldChange(team, name)}
          onLeaveButtonPressed={() => operations.onLeaveButtonPressed(team)}
          onChatButtonPressed={() => operations.onChatButtonPressed(team)}
        />
        <TeamMembers
          look="TELESALE_TEAM_MY"
          members={team.members}
          onRemoveMemberButtonPressed={
            isLeader ? (member) => operations.onRemoveMemberButtonPressed(team, member) : undefined
          }
        />
        {team.members.length === 0 ? (
          <Touchable
            style={theme.TELESALE_TEAM_MY_DELETE_BUTTON_BLOCK_STYLE}
            onPress={() => operations.onDeleteTeamButtonPressed(team)}
          >
            <Text style={theme.TELESALE_TEAM_MY_DELETE_BUTTON_TEXT_STYLE}>
              {texts.TELESALE_TEAM_MY_DELETE_TITLE_TEXT}
            </Text>
          </Touchable>
        ) : null}
      </KeyboardScrollView>
    );
  };
  // Hiding the part keeps the loaded team and the counter, but unmounts the content with any state
  // its components hold.
  return show ? <View style={theme.TELESALE_TEAM_MY_BLOCK_STYLE}>{content()}</View> : null;
}
