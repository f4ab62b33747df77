/*
 * Draws one item of the bottom tab bar and defines which tabs exist. The tables map a tab's route
 * name to the key of its title and to its two icon keys; the component resolves these keys through
 * the current texts and theme, so a change of language or theme needs no change here.
 */
import { Image, Text, View } from "react-native";
import { RouteNames } from "../constants/RouteNames";
import { useTexts } from "../languages/useTexts";
import { useTheme } from "../themes/useTheme";

/**
 * `as const` keeps the literal keys, so that TypeScript can check each lookup in the texts.
 * `TabNavigator` uses the same table for the accessibility labels.
 */
export const tabTitleKeys = {
  [RouteNames.NAVIGATION_SCREEN_TELESALE_TABS_HOME]: "TELESALE_TABS_TITLE_HOME_TEXT",
  [RouteNames.NAVIGATION_SCREEN_TELESALE_TABS_MESSAGE]: "TELESALE_TABS_TITLE_MESSAGE_TEXT",
  [RouteNames.NAVIGATION_SCREEN_TELESALE_TABS_JOB]: "TELESALE_TABS_TITLE_JOB_TEXT",
  [RouteNames.NAVIGATION_SCREEN_TELESALE_TABS_TEAM]: "TELESALE_TABS_TITLE_TEAM_TEXT",
  [RouteNames.NAVIGATION_SCREEN_TELESALE_TABS_MORE]: "TELESALE_TABS_TITLE_MORE_TEXT",
} as const;

/**
 * The order matters: the icon of the focused tab comes first, then that of an unfocused one.
 */
const icons = {
  [RouteNames.NAVIGATION_SCREEN_TELESALE_TABS_HOME]: ["IMAGE_TAB_ICON_HOME_ON", "IMAGE_TAB_ICON_HOME_OFF"],
  [RouteNames.NAVIGATION_SCREEN_TELESALE_TABS_MESSAGE]: [
    "IMAGE_TAB_ICON_MESSAGE_ON",
    "IMAGE_TAB_ICON_MESSAGE_OFF",
  ],
  [RouteNames.NAVIGATION_SCREEN_TELESALE_TABS_JOB]: ["IMAGE_TAB_ICON_JOB_ON", "IMAGE_TAB_ICON_JOB_OFF"],
  [RouteNames.NAVIGATION_SCREEN_TELESALE_TABS_TEAM]: ["IMAGE_TAB_ICON_TEAM_ON", "IMAGE_TAB_ICON_TEAM_OFF"],
  [RouteNames.NAVIGATION_SCREEN_TELESALE_TABS_MORE]: ["IMAGE_TAB_ICON_MORE_ON", "IMAGE_TAB_ICON_MORE_OFF"],
} as const;

/**
 * Derived from the titles, so a tab added there but not to `icons` fails the type check in
 * `TabItem`.
 */
export type TabRoute = keyof typeof tabTitleKeys;

/** A tab's icon with its title. */
export function TabItem({ type, focused }: { type: TabRoute; focused: boolean }) {
  const texts = useTexts();
  const theme = useTheme();
  const [on, off] = icons[type];
  return (
    <View style={theme.COMMON_TAB_ITEM_BLOCK_STYLE}>
      <Image source={theme[focused ? on : off]} style={theme.COMMON_TAB_ITEM_IMAGE_STYLE} />
      <Text
        numberOfLines={1}
        adjustsFontSizeToFit
        maxFontSizeMultiplier={1.3}
        style={[theme.COMMON_TAB_ITEM_TITLE_STYLE, focused && theme.COMMON_TAB_ITEM_TITLE_ACTIVE_STYLE]}
      >
        {texts[tabTitleKeys[type]]}
      </Text>
    </View>
  );
}
