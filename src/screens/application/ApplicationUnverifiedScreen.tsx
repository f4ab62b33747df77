/*
 * Loads the applicant's record and shows either a placeholder or the web page with the KYC result
 * on top. `useApplicant` supplies the user and the state of the request, and its `reload` serves
 * both the placeholder and the pull-down in the result. `showResult` switches between result and
 * web page, and the same logout handler is passed to whichever block is shown.
 */
import { Inert } from "kit/layers/Inert";
import { Touchable } from "kit/layers/Touchable";
import { WebPage } from "kit/platform/device/WebPage";
import { useState } from "react";
import { Image, Text, View } from "react-native";
import { Config } from "../../Config";
import { BackButtonExit } from "../../common/BackButtonExit";
import { useLogout } from "../../common/hooks/useLogout";
import { NoAccountBlock } from "../../common/NoAccountBlock";
import { RouteNames } from "../../constants/RouteNames";
import { useTexts } from "../../languages/useTexts";
import { useTheme } from "../../themes/useTheme";
import { ApplicationResult } from "./ApplicationResult";
import { useApplicant } from "./useApplicant";

/**
 * The screen for agents whose KYC application is pending or rejected. The result covers a web page about the work,
 * which the agent can also read.
 */
export function ApplicationUnverifiedScreen() {
  const texts = useTexts();
  const theme = useTheme();
  // Kept here and not in `ApplicationResult`, which is unmounted during loading, so the agent's
  // choice survives a reload.
  const [showResult, setShowResult] = useState(true);
  // A reload may end in a redirect instead of a new result: the tests expect an agent who has been
  // verified meanwhile to be sent to the telesale screens.
  const { user, loading, error, reload } = useApplicant(RouteNames.NAVIGATION_SCREEN_APPLICATION_UNVERIFIED);

  const onLogoutButtonPressed = useLogout({
    confirmation: texts.APPLICATION_UNVERIFIED_LOGOUT_COMFIRMATION_TITLE_TEXT,
    loading: { look: "APPLICATION_UNVERIFIED", text: texts.APPLICATION_UNVERIFIED_LOGOUT_LOADING_TEXT },
    failed: texts.APPLICATION_UNVERIFIED_LOGOUT_ERROR_TITLE_TEXT,
  });

  const renderContent = () => {
    // An error wins over a user that may still be held, since that result could be outdated. A
    // user without `kyc` ends here too, so `ApplicationResult` below can rely on having one.
    if (loading || error || !user?.kyc) {
      return (
        <NoAccountBlock
          loading={loading}
          error={error}
          emptyText={texts.APPLICATION_UNVERIFIED_EMPTY_TEXT}
          textStyle={theme.APPLICATION_UNVERIFIED_MESSAGE_TEXT_STYLE}
          onRefresh={reload}
          logoutText={texts.APPLICATION_UNVERIFIED_LOGOUT_BUTTON_TITLE_TEXT}
          onLogoutButtonPressed={onLogoutButtonPressed}
        />
      );
    }
    // The web page stays mounted under the result, so switching back and forth does not load it
    // anew. `Inert` has to follow `showResult`, or the covered button and page could still be
    // reached.
    return (
      <>
        <Inert when={showResult} style={theme.APPLICATION_UNVERIFIED_WEBVIEW_BLOCK_STYLE}>
          <Touchable
            style={theme.APPLICATION_UNVERIFIED_SHOW_RESULT_BUTTON_BLOCK_STYLE}
            onPress={() => setShowResult(true)}
          >
            <Text style={theme.APPLICATION_UNVERIFIED_SHOW_RESULT_BUTTON_TEXT_STYLE}>
              {texts.APPLICATION_UNVERIFIED_SHOW_RESULT_TITLE_TEXT}
            </Text>
            <Image
              source={theme.IMAGE_DOUBLE_ANGLES_DOWN}
              style={theme.APPLICATION_UNVERIFIED_SHOW_RESULT_BUTTON_IMAGE_STYLE}
            />
          </Touchable>
          <WebPage
            url={Config.EXTERNAL_LINKS.KESTREL_INFORMATION}
            style={theme.APPLICATION_UNVERIFIED_WEBVIEW_CONTAINER_BLOCK_STYLE}
          />
        </Inert>
        {showResult ? (
          <ApplicationResult
            kyc={user.kyc}
            onRefresh={reload}
            onReadMorePressed={() => setShowResult(false)}
            onLogoutButtonPressed={onLogoutButtonPressed}
          />
        ) : null}
      </>
    );
  };

  return (
    <BackButtonExit>
      <View style={[theme.SCREEN_BLOCK_STYLE, theme.APPLICATION_UNVERIFIED_BLOCK_STYLE]}>
        {renderContent()}
      </View>
    </BackButtonExit>
  );
}
