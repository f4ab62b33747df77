/*
 * Renders a sentence with two buttons in it. Joining leads straight to its screen. Creating a team
 * first requests the terms, then shows them in a dialog, and navigates when the agent agrees.
 * `useAction` runs the request with a loading text and hands its failures to `onError`. One
 * visibility check, started before the request, guards both the dialog and the navigation.
 */
import { useTrackVisibility } from "kit/hooks/useTrackVisibility";
import { Touchable } from "kit/layers/Touchable";
import { useConfirmation } from "kit/layers/useConfirmation";
import { Text, View } from "react-native";
import type { TeamConfig } from "../../../../api/records/team";
import { RefusedError } from "../../../../api/request";
import { getTeamConfig } from "../../../../api/teams";
import { useAction } from "../../../../common/hooks/useAction";
import { useAlerts } from "../../../../common/hooks/useAlerts";
import { RouteNames } from "../../../../constants/RouteNames";
import { MoneyHelper } from "../../../../helpers/MoneyHelper";
import type { TextTable } from "../../../../languages/TextTables";
import { useTexts } from "../../../../languages/useTexts";
import { useAppNavigation } from "../../../../navigation/useAppNavigation";
import { useToken } from "../../../../store/hooks";
import { useTheme } from "../../../../themes/useTheme";
import { percentage } from "../../team/teamTexts";

/**
 * `bonnus` is a share, while `bonnus_exp` is a surplus on top of the normal points, hence the
 * added 1: 0.05 gives "5%", and 0.2 gives 1.2 and thus "120%". The parts are joined with single
 * spaces, so a slash or full stop that must follow a number directly is put into the same part, as
 * in "500,000/member" and "10.".
 */
const getNewTeamTerms = (texts: TextTable, terms: TeamConfig) =>
  [
    texts.TELESALE_TEAM_MY_CREATE_TEAM_INFORMATION_PART_1_TEXT,
    percentage(terms.bonnus),
    texts.TELESALE_TEAM_MY_CREATE_TEAM_INFORMATION_PART_2_TEXT,
    percentage(terms.bonnus_exp + 1),
    texts.TELESALE_TEAM_MY_CREATE_TEAM_INFORMATION_PART_3_TEXT,
    `${MoneyHelper.toString(terms.max_bonnus)}/${texts.TELESALE_TEAM_MY_CREATE_TEAM_INFORMATION_PART_4_TEXT}`,
    `${terms.max_mem}.`,
    texts.TELESALE_TEAM_MY_CREATE_TEAM_INFORMATION_PART_5_TEXT,
    `${terms.max_exp_canjoin}.`,
  ].join(" ");

/** For agents without a team: a sentence with the buttons to join or create one. */
export function NoTeamBlock() {
  const texts = useTexts();
  const theme = useTheme();
  const navigation = useAppNavigation();
  const token = useToken();
  const { showError } = useAlerts();
  const confirm = useConfirmation();
  const trackVisibility = useTrackVisibility();

  /**
   * Loads the terms of a new team and shows them in a dialog, which leads to the screen to create one. The server
   * rejects the request for the terms if the agent has too few experience points.
   */
  const { run: onCreateTeamButtonPressed } = useAction(
    async () => {
      // This has to be taken before the request, so that a call which comes in during the wait is
      // noticed. The check answers for the moment at which it is asked: it refuses while a call
      // covers the screen, and agrees again after the call has ended.
      const checkStillVisible = trackVisibility();
      const { configuration } = await getTeamConfig(token);
      // Ends without a message. The agent has to press the button again after the call.
      if (!checkStillVisible()) return;
      confirm(texts.ALERT_TITLE_INFORMATION_TEXT, getNewTeamTerms(texts, configuration), [
        { text: texts.ALERT_CANCEL_BUTTON_TITLE_TEXT },
        {
          text: texts.TELESALE_TEAM_MY_CREATE_TEAM_ALERT_CREATE_TEXT,
          // On phones, a call can come in while the dialog is open. The next screen must not cover the call.
          onPress: () =>
            checkStillVisible() && navigation.navigate(RouteNames.NAVIGATION_SCREEN_TELESALE_TEAM_CREATE),
        },
      ]);
    },
    {
      loading: { look: "TELESALE_TEAM_MY", text: texts.TELESALE_TEAM_MY_GEETING_TEAM_CONFIG_LOADING_TEXT },
      // A `RefusedError` means that the server answered and said no, which here stands for too few
      // experience points. Other errors, such as a lost connection, get the general text.
      onError: (error) =>
        showError(
          error instanceof RefusedError
            ? texts.TELESALE_TEAM_MY_GEETING_TEAM_CONFIG_BLOCKED_TEXT
            : texts.TELESALE_TEAM_MY_GEETING_TEAM_CONFIG_ERROR_TEXT,
        ),
    },
  );

  // The order of the texts and buttons is fixed: part 1, join, part 2, create, part 3.
  // Translations have to form a sentence around the two button titles in this order.
  return (
    <View style={theme.TELESALE_TEAM_MY_EMPTY_TEXT_BLOCK_STYLE}>
      <Text style={theme.TELESALE_TEAM_MY_EMPTY_TEXT_STYLE}>
        {texts.TELESALE_TEAM_MY_EMPTY_TEAM_PART_1_TEXT}
      </Text>
      <Touchable
        style={theme.TELESALE_TEAM_MY_EMPTY_JOIN_BUTTON_BLOCK_STYLE}
        onPress={() => navigation.navigate(RouteNames.NAVIGATION_SCREEN_TELESALE_TEAM_JOIN)}
      >
        <Text style={theme.TELESALE_TEAM_MY_EMPTY_JOIN_BUTTON_TEXT_STYLE}>
          {texts.TELESALE_TEAM_MY_EMPTY_JOIN_BUTTON_TITLE_TEXT}
        </Text>
      </Touchable>
      <Text style={theme.TELESALE_TEAM_MY_EMPTY_TEXT_STYLE}>
        {texts.TELESALE_TEAM_MY_EMPTY_TEAM_PART_2_TEXT}
      </Text>
      <Touchable
        style={theme.TELESALE_TEAM_MY_EMPTY_CREATE_BUTTON_BLOCK_STYLE}
        onPress={onCreateTeamButtonPressed}
      >
        <Text style={theme.TELESALE_TEAM_MY_EMPTY_CREATE_BUTTON_TEXT_STYLE}>
          {texts.TELESALE_TEAM_MY_EMPTY_CREATE_BUTTON_TITLE_TEXT}
        </Text>
      </Touchable>
      <Text style={theme.TELESALE_TEAM_MY_EMPTY_TEXT_STYLE}>
        {texts.TELESALE_TEAM_MY_EMPTY_TEAM_PART_3_TEXT}
      </Text>
    </View>
  );
}
