/*
 * Builds the rows of the account tab's menu. Rows with an arrow navigate to another screen, while
 * the language and guide rows open a sheet over the current one. Logging out is left to the
 * caller, which uses the same handler when no account could be loaded.
 */
import { Touchable } from "kit/layers/Touchable";
import { Image, Text } from "react-native";
import { useLanguageSheet } from "../../../../common/hooks/useLanguageSheet";
import { RouteNames } from "../../../../constants/RouteNames";
import { useTexts } from "../../../../languages/useTexts";
import { useAppNavigation } from "../../../../navigation/useAppNavigation";
import { useAuthenticatedData, useLanguage } from "../../../../store/hooks";
import { useTheme } from "../../../../themes/useTheme";
import { useGuideSheet } from "./useGuideSheet";

export function MenuBlock({ onLogoutButtonPressed }: { onLogoutButtonPressed: () => void }) {
  const texts = useTexts();
  const language = useLanguage();
  const navigation = useAppNavigation();
  // Read from the stored session and not from the account that the tab loads. A missing session,
  // null and 0 all count as no partner; for a partner, the row with the transactions is left out.
  const isPartner = Boolean(useAuthenticatedData()?.user.partner_id);
  // Hooks cannot be called inside a press handler, so both sheets are prepared during rendering
  // and only opened by the press.
  const onSelectLanguageButtonPressed = useLanguageSheet("TELESALE_TABS_MORE");
  const onGuideButtonPressed = useGuideSheet();

  return (
    <>
      <MenuRow
        opensScreen
        title={texts.TELESALE_TABS_MORE_BUTTON_NOTIFICATION_TEXT}
        onPress={() => navigation.navigate(RouteNames.NAVIGATION_SCREEN_TELESALE_NOTIFICATION_HISTORY)}
      />
      <MenuRow
        opensScreen
        title={texts.TELESALE_TABS_MORE_BUTTON_LEADERBOARD_TEXT}
        onPress={() => navigation.navigate(RouteNames.NAVIGATION_SCREEN_TELESALE_LEADERBOARD_MAIN)}
      />
      {isPartner ? null : (
        <MenuRow
          opensScreen
          title={texts.TELESALE_TABS_MORE_BUTTON_TRANSACTION_TEXT}
          onPress={() => navigation.navigate(RouteNames.NAVIGATION_SCREEN_TELESALE_TRANSACTION_HISTORY)}
        />
      )}
      <MenuRow
        opensScreen
        title={texts.TELESALE_TABS_MORE_BUTTON_CALL_LOGS_TEXT}
        onPress={() => navigation.navigate(RouteNames.NAVIGATION_SCREEN_TELESALE_CALL_LOG)}
      />
      <MenuRow
        opensScreen
        title={texts.TELESALE_TABS_MORE_BUTTON_CALL_CENTER_TEXT}
        onPress={() => navigation.navigate(RouteNames.NAVIGATION_SCREEN_TELESALE_CALL_CALL_CENTER)}
      />
      <MenuRow
        title={`${texts.TELESALE_TABS_MORE_SELECT_LANGUAGE_BUTTON_TITLE_TEXT} ${language.toUpperCase()}`}
        onPress={onSelectLanguageButtonPressed}
      />
      <MenuRow title={texts.TELESALE_TABS_MORE_GUIDE_BUTTON_TITLE_TEXT} onPress={onGuideButtonPressed} />
      <MenuRow title={texts.TELESALE_TABS_MORE_BUTTON_LOGOUT_TEXT} onPress={onLogoutButtonPressed} />
    </>
  );
}

interface MenuRowProps {
  title: string;
  /**
   * Only draws the arrow. The press itself is up to onPress, so a row that navigates has to set
   * both.
   */
  opensScreen?: boolean;
  onPress: () => void;
}

/**
 * The row gets no separate accessibility label: the title is its spoken name, and also the name by
 * which the tests find it. For the language row this includes the current code, as in "Language:
 * EN".
 */
function MenuRow({ title, opensScreen, onPress }: MenuRowProps) {
  const theme = useTheme();
  return (
    <Touchable style={theme.TELESALE_TABS_MORE_BUTTON_BLOCK_STYLE} onPress={onPress}>
      <Text style={theme.TELESALE_TABS_MORE_BUTTON_TEXT_STYLE}>{title}</Text>
      {opensScreen ? (
        <Image source={theme.IMAGE_ICON_ARROW_RIGHT} style={theme.TELESALE_TABS_MORE_BUTTON_IMAGE_STYLE} />
      ) : null}
    </Touchable>
  );
}
