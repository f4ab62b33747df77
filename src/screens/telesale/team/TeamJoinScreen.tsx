/*
 * Lets the agent search for a team by code, check its terms and join it. Two records meet here:
 * the agent's own data, whose experience points decide whether joining is possible, and the team
 * found, which lives in local state. A join passes the local checks, then a confirmation, then the
 * request, and finally the return to the team tab. Refreshing reloads the agent's data only, so a
 * found team keeps its figures until the next search.
 */
import { useRecord } from "kit/hooks/useRecord";
import { Touchable } from "kit/layers/Touchable";
import { RefreshControl } from "kit/platform/input/RefreshControl";
import { useState } from "react";
import { Keyboard, ScrollView, Text, View } from "react-native";
import type { Team } from "../../../api/records/team";
import { RefusedError } from "../../../api/request";
import { findTeam, joinTeam } from "../../../api/teams";
import { getUserInfo } from "../../../api/user";
import { BackHeader } from "../../../common/BackHeader";
import { useAction } from "../../../common/hooks/useAction";
import { useAlerts } from "../../../common/hooks/useAlerts";
import { useCorvexSdkInstance } from "../../../common/hooks/useCorvexSdkInstance";
import { MiddleBlock } from "../../../common/MiddleBlock";
import { NoRecordBlock } from "../../../common/NoRecordBlock";
import { SearchBox } from "../../../common/SearchBox";
import { RouteNames } from "../../../constants/RouteNames";
import { useTexts } from "../../../languages/useTexts";
import { useToken } from "../../../store/hooks";
import { useTheme } from "../../../themes/useTheme";
import { changeTeam } from "./changeTeam";
import { getJoinError } from "./getJoinError";
import { TeamFigures, TeamPicture, TeamTerms } from "./TeamFigures";
import { memberBenefit, teamTexts } from "./teamTexts";
import { useReturnToTeamTab } from "./useReturnToTeamTab";
import { useTeamSteps } from "./useTeamSteps";

/** Finds a team by its code, which the agent gets from the leader, and joins it. */
export function TeamJoinScreen() {
  const texts = useTexts();
  const theme = useTheme();
  const token = useToken();
  const sdk = useCorvexSdkInstance();
  const { showError, confirm } = useAlerts();
  const { run, step } = useTeamSteps("TELESALE_TEAM_JOIN_TEAM");
  const returnToTeamTab = useReturnToTeamTab(RouteNames.NAVIGATION_SCREEN_TELESALE_TEAM_JOIN);
  // The join check needs the agent's experience points, so the search area stays hidden until this
  // record is there.
  const { record: user, loading, error, refresh } = useRecord(async () => (await getUserInfo(token)).user);
  /** null during a search and after a search without a result; undefined before the first search and after an error. */
  const [team, setTeam] = useState<Team | null>();

  const { run: searchTeam, running: isSearching } = useAction(
    async (code: string) => {
      // Clears the old result before the request, so that its join button cannot be pressed while
      // another code is being searched.
      setTeam(null);
      setTeam((await findTeam(token, code)).team);
    },
    {
      onError: (error) => {
        // A refusal means that the server found no team for the code. The null set at the start
        // stays and shows the "not found" text. Other errors say nothing about the code, so the
        // result area is removed and an alert appears.
        if (error instanceof RefusedError) return;
        setTeam(undefined);
        showError(texts.ALERT_MESSAGE_ERROR_GENERAL_TEXT);
      },
    },
  );
  const onSearchButtonPressed = (code: string) => {
    // An empty code stops here, before the state is touched, so an earlier result stays visible
    // behind the alert.
    if (code === "") showError(texts.TELESALE_TEAM_JOIN_SEARCH_EMPTY_TITLE_TEXT);
    else searchTeam(code);
  };

  // Takes the team and points as arguments, because the caller has already ruled out null for
  // both.
  const onJoinButtonPressed = (team: Team, exp: number) => {
    Keyboard.dismiss();
    // Read at the moment of the press. A missing SDK instance counts as not connected.
    const isConnected = Boolean(sdk?.CorvexCore.slaveSocketConnected);
    const joinError = getJoinError(texts, team, { exp, isConnected });
    // Checked before the confirmation, so the agent is not asked to confirm a join that would be
    // refused at once. With a limit of 5000, an agent above it sees the reason here and no request
    // is sent.
    if (joinError) {
      showError(joinError);
      return;
    }
    // Nothing is sent until the agent confirms. The callback keeps the team that was on screen at
    // the press, so the request and its check refer to the same id.
    confirm(texts.TELESALE_TEAM_JOIN_JOIN_CONFIRMATION_TITLE_TEXT, () =>
      run(async () => {
        // Here the team's id is known in advance, so finding it on the agent's own team proves the
        // join even if the answer was lost. The create screen has to compare the leader instead.
        await step(
          texts.TELESALE_TEAM_JOIN_JOIN_LOADING_TITLE_TEXT,
          texts.TELESALE_TEAM_JOIN_JOIN_ERROR_TITLE_TEXT,
          () => changeTeam(token, joinTeam(token, team.id), (ownTeam) => ownTeam?.id === team.id),
        );
        returnToTeamTab();
      }),
    );
  };

  // The three states of the team decide the result: undefined renders nothing, null gives the
  // loading or the "not found" text depending on whether a search is running, and a team gives its
  // card once the agent's record is present too.
  const renderResult = () => {
    if (team === undefined) return null;
    return (
      <View style={theme.TELESALE_TEAM_JOIN_CONTENT_BLOCK_STYLE}>
        {team && user ? (
          <FoundTeam team={team} onJoinButtonPressed={() => onJoinButtonPressed(team, user.exp)} />
        ) : (
          <MiddleBlock text={isSearching ? texts.LOADING_TEXT : texts.TELESALE_TEAM_JOIN_EMPTY_TITLE_TEXT} />
        )}
      </View>
    );
  };

  return (
    <View style={theme.SCREEN_BLOCK_STYLE}>
      <BackHeader look="TELESALE_TEAM_JOIN" title={texts.TELESALE_TEAM_JOIN_SCREEN_TITLE_TEXT} />
      <View style={theme.SCREEN_BODY_BLOCK_STYLE}>
        {user ? null : (
          <NoRecordBlock
            loading={loading}
            error={error}
            emptyText={texts.TELESALE_TEAM_JOIN_SCREEN_USER_EMPTY_TEXT}
            onRefresh={refresh}
          />
        )}
        {/* Stays mounted while the agent's data is refreshed, to keep the entered code and the team found. */}
        <ScrollView
          style={[theme.TELESALE_TEAM_JOIN_BLOCK_STYLE, !user && { display: "none" }]}
          contentContainerStyle={theme.TELESALE_TEAM_JOIN_BLOCK_CONTAINER_STYLE}
          keyboardShouldPersistTaps="handled"
          refreshControl={<RefreshControl refreshing={false} onRefresh={refresh} />}
        >
          <SearchBox
            look="TELESALE_TEAM_JOIN"
            style={theme.TELESALE_TEAM_JOIN_SEARCH_BLOCK_STYLE}
            placeholder={texts.TELESALE_TEAM_JOIN_SEARCH_TITLE_TEXT}
            onSearch={onSearchButtonPressed}
          />
          {renderResult()}
        </ScrollView>
      </View>
    </View>
  );
}

/**
 * Shows the team as a prospective member sees it, so the benefit sentence is the member's one. The
 * press handler comes from outside, which keeps the join checks in the screen.
 */
function FoundTeam({ team, onJoinButtonPressed }: { team: Team; onJoinButtonPressed: () => void }) {
  const texts = useTexts();
  const theme = useTheme();
  // The limit must be the second part, because the terms component highlights odd positions
  // counted from 0. The space belongs to the first part; without it the text would run into the
  // number.
  const condition = [`${texts.TELESALE_TEAM_JOIN_MAX_EXP_TEXT} `, String(team.max_exp_canjoin), "."];
  return (
    <View style={theme.TELESALE_TEAM_JOIN_TEAM_BLOCK_STYLE}>
      <TeamPicture icon={team.icon} style={theme.TELESALE_TEAM_JOIN_TEAM_AVATAR_IMAGE_STYLE} />
      <Text style={theme.TELESALE_TEAM_JOIN_TEAM_NAME_TEXT_STYLE}>{team.title}</Text>
      <TeamFigures
        look="TELESALE_TEAM_JOIN_TEAM"
        team={team}
        leader={team.leader}
        members={team.members.length}
        memberStyle={theme.TELESALE_TEAM_JOIN_TEAM_MEMBER_TEXT_STYLE}
      />
      <TeamTerms
        sentence={memberBenefit(teamTexts(texts).TELESALE_TEAM_JOIN_TEAM, team)}
        style={theme.TELESALE_TEAM_JOIN_TEAM_BENEFIT_TEXT_STYLE}
      />
      <TeamTerms sentence={condition} style={theme.TELESALE_TEAM_JOIN_TEAM_MAX_EXP_TEXT_STYLE} />
      <Touchable style={theme.TELESALE_TEAM_JOIN_TEAM_JOIN_BUTTON_BLOCK_STYLE} onPress={onJoinButtonPressed}>
        <Text style={theme.TELESALE_TEAM_JOIN_TEAM_JOIN_BUTTON_TEXT_STYLE}>
          {texts.TELESALE_TEAM_JOIN_JOIN_BUTTON_TITLE_TEXT}
        </Text>
      </Touchable>
    </View>
  );
}
