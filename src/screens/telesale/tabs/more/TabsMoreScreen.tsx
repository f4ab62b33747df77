/*
 * Loads the agent's account and arranges the greeting, the badges, the menu and the support data
 * around it. As long as there is no account, another block takes their place; it shows the
 * progress or the error and still offers the logout, so an agent whose session has ended can
 * leave. Pulling down reloads the account and the banners, while a new avatar reloads only the
 * account.
 */
import { useRecord } from "kit/hooks/useRecord";
import { RefreshControl } from "kit/platform/input/RefreshControl";
import { ScrollView, View } from "react-native";
import { getUserInfo } from "../../../../api/user";
import { useAppEmit } from "../../../../CoreInstances";
import { Banners } from "../../../../common/Banners";
import { useAccountLogout } from "../../../../common/hooks/useLogout";
import { NoAccountBlock } from "../../../../common/NoAccountBlock";
import { DomainConstants } from "../../../../constants/DomainConstants";
import { EventNames } from "../../../../constants/EventNames";
import { useTexts } from "../../../../languages/useTexts";
import { useToken } from "../../../../store/hooks";
import { useTheme } from "../../../../themes/useTheme";
import { AboutBlock } from "./AboutBlock";
import { BadgesBlock } from "./BadgesBlock";
import { MenuBlock } from "./MenuBlock";
import { WelcomeBlock } from "./WelcomeBlock";

/**
 * Must be the same for Banners and for the event that refreshes them.
 */
const containScreen = "tab_more";

/** The account tab. */
export function TabsMoreScreen() {
  const theme = useTheme();
  const texts = useTexts();
  const emit = useAppEmit();
  const token = useToken();
  const { record, loading, error, refresh: onUserInfoShouldRefresh } = useRecord(() => getUserInfo(token));
  // Undefined until an account has been loaded; this alone decides which of the two views below is
  // shown.
  const user = record?.user;
  const onLogoutButtonPressed = useAccountLogout();

  // Serves the pull as well as the block without an account. Banners is rendered outside that
  // choice, so it is there to receive the event in both cases. The pull control keeps refreshing
  // at false and does not follow the progress of the reload.
  const onRefreshScreen = () => {
    emit(EventNames.EVENT_NAME_TELESALE_BANNERS_SHOULD_REFRESH, { containScreen });
    onUserInfoShouldRefresh();
  };

  return (
    <View style={theme.SCREEN_BLOCK_STYLE}>
      <Banners section={DomainConstants.BANNER_SECTION_TYPE_ACCOUNT} containScreen={containScreen} />
      {user ? (
        <ScrollView
          style={theme.TELESALE_TABS_MORE_CONTENT_BLOCK_STYLE}
          refreshControl={<RefreshControl refreshing={false} onRefresh={onRefreshScreen} />}
        >
          <WelcomeBlock user={user} onAvatarChanged={onUserInfoShouldRefresh} />
          <BadgesBlock badges={user.badges ?? []} />
          <MenuBlock onLogoutButtonPressed={onLogoutButtonPressed} />
          <AboutBlock user={user} />
        </ScrollView>
      ) : (
        <NoAccountBlock
          loading={loading}
          error={error}
          emptyText={texts.TELESALE_TABS_MORE_EMPTY_TEXT}
          onRefresh={onRefreshScreen}
          logoutText={texts.TELESALE_TABS_MORE_BUTTON_LOGOUT_TEXT}
          onLogoutButtonPressed={onLogoutButtonPressed}
        />
      )}
    </View>
  );
}
