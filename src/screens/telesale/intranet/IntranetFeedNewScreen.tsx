/*
 * Hosts the SDK's editor for a new post and protects an unfinished draft. The editor reports
 * whether there is a draft, and the back handling asks for confirmation if there is one. Once the
 * post has been created, the screen closes itself, provided that it is still the active one.
 */
import { useState } from "react";
import { View } from "react-native";
import { BackHeader } from "../../../common/BackHeader";
import { useAlerts } from "../../../common/hooks/useAlerts";
import { useTesselSdkInstance } from "../../../common/hooks/useTesselSdkInstance";
import { MiddleBlock } from "../../../common/MiddleBlock";
import { RouteNames } from "../../../constants/RouteNames";
import { useTexts } from "../../../languages/useTexts";
import { useRouteParams } from "../../../navigation/RouteParams";
import { useAppNavigation } from "../../../navigation/useAppNavigation";
import { useLeaveGuard } from "../../../navigation/useLeaveGuard";
import { useTheme } from "../../../themes/useTheme";

/**
 * Used both to read the params and to recognise this screen as the active route.
 */
const routeName = RouteNames.NAVIGATION_SCREEN_TELESALE_INTRANET_FEED_NEW;

/** The screen to write a post for the intranet feed, or a note on a call. */
export function IntranetFeedNewScreen() {
  const texts = useTexts();
  const theme = useTheme();
  const navigation = useAppNavigation();
  const { confirm } = useAlerts();
  const TesselSdk = useTesselSdkInstance();
  // May be missing, as when the feed list opens this screen. Spreading `undefined` then adds
  // nothing. The callbacks come after the spread, so initial data cannot replace them.
  const params = useRouteParams(routeName);
  const [hasDraft, setHasDraft] = useState(false);

  // Going back without the check would close whichever screen the agent has moved to.
  const onNewFeed = () => {
    // The agent may have left this screen while the post was being sent.
    if (navigation.getActiveRouteName() === routeName) navigation.goBack();
  };
  // `leave` completes the exit. With a draft it is handed to the dialog, so the agent stays here
  // until confirming.
  const onHardBackButtonPressed = (leave: () => void) => {
    if (hasDraft) confirm(texts.TELESALE_INTRANET_FEED_NEW_CONFIRMATION_EXIT_TEXT, leave);
    else leave();
  };
  // The header's button gets the guarded handler, so that it asks the same question.
  const onBackButtonPressed = useLeaveGuard(onHardBackButtonPressed);

  return (
    <View style={theme.SCREEN_BLOCK_STYLE}>
      <BackHeader
        look="TELESALE_INTRANET_FEED_NEW"
        title={texts.TELESALE_INTRANET_FEED_NEW_TITLE_TEXT}
        onBackButtonPressed={onBackButtonPressed}
      />
      <View style={theme.SCREEN_BODY_BLOCK_STYLE}>
        {TesselSdk ? (
          TesselSdk.renderNewFeedComponent({
            ...params?.initialData,
            onNewFeed,
            onDraftChanged: setHasDraft,
          })
        ) : (
          <MiddleBlock text={texts.LOADING_TEXT} />
        )}
      </View>
    </View>
  );
}
