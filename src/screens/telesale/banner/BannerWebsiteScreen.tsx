import { WebPage } from "kit/platform/device/WebPage";
import { View } from "react-native";
import { HeaderBackArrow, HeaderTitle, ScreenHeader } from "../../../common/ScreenHeader";
import { RouteNames } from "../../../constants/RouteNames";
import { useRouteParams } from "../../../navigation/RouteParams";
import { useAppNavigation } from "../../../navigation/useAppNavigation";
import { useTheme } from "../../../themes/useTheme";

export function BannerWebsiteScreen() {
  const theme = useTheme();
  const navigation = useAppNavigation();
  const { title, url } = useRouteParams(RouteNames.NAVIGATION_SCREEN_TELESALE_BANNER_WEBSITE);
  return (
    <View style={theme.SCREEN_BLOCK_STYLE}>
      <ScreenHeader
        content={<HeaderTitle>{title}</HeaderTitle>}
        leftButton={<HeaderBackArrow />}
        onLeftButtonPressed={() => navigation.goBack()}
      />
      <View style={theme.SCREEN_BODY_BLOCK_STYLE}>
        <WebPage url={url} style={theme.TELESALE_BANNER_WEBSITE_WEBVIEW_BLOCK_STYLE} />
      </View>
    </View>
  );
}
