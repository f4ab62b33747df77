/*
 * Shows a web page below a header with a back button; both the title and the address come from the
 * route's parameters, so whoever navigates here has to pass them.
 */
import { WebPage } from "kit/platform/device/WebPage";
import { View } from "react-native";
import { BackHeader } from "../../../common/BackHeader";
import { RouteNames } from "../../../constants/RouteNames";
import { useRouteParams } from "../../../navigation/RouteParams";
import { useTheme } from "../../../themes/useTheme";

export function BannerWebsiteScreen() {
  const theme = useTheme();
  const { title, url } = useRouteParams(RouteNames.NAVIGATION_SCREEN_TELESALE_BANNER_WEBSITE);
  return (
    <View style={theme.SCREEN_BLOCK_STYLE}>
      <BackHeader look="TELESALE_BANNER_WEBSITE" title={title} />
      <View style={theme.SCREEN_BODY_BLOCK_STYLE}>
        <WebPage url={url} style={theme.TELESALE_BANNER_WEBSITE_WEBVIEW_BLOCK_STYLE} />
      </View>
    </View>
  );
}
