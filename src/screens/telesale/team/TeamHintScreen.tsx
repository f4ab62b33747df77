/*
 * Embeds an external page below the app's own header, with the address taken from the
 * configuration.
 */
import { WebPage } from "kit/platform/device/WebPage";
import { View } from "react-native";
import { Config } from "../../../Config";
import { BackHeader } from "../../../common/BackHeader";
import { useTexts } from "../../../languages/useTexts";
import { useTheme } from "../../../themes/useTheme";

/** A web page about the benefits of teams. */
export function TeamHintScreen() {
  const texts = useTexts();
  const theme = useTheme();
  // In a style array the later entry wins, so the hint's content style can override the shared
  // body style.
  return (
    <View style={theme.SCREEN_BLOCK_STYLE}>
      <BackHeader look="TELESALE_TEAM_HINT" title={texts.TELESALE_TEAM_HINT_SCREEN_TITLE_TEXT} />
      <View style={[theme.SCREEN_BODY_BLOCK_STYLE, theme.TELESALE_TEAM_HINT_CONTENT_BLOCK_STYLE]}>
        <WebPage
          url={Config.EXTERNAL_LINKS.TEAM_HINT}
          style={theme.TELESALE_TEAM_HINT_WEB_VIEW_BLOCK_STYLE}
        />
      </View>
    </View>
  );
}
