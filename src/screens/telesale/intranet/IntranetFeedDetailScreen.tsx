import { View } from "react-native";
import { useTesselSdkInstance } from "../../../common/hooks/useTesselSdkInstance";
import { HeaderBackArrow, HeaderTitle, ScreenHeader } from "../../../common/ScreenHeader";
import { RouteNames } from "../../../constants/RouteNames";
import { useTexts } from "../../../languages/useTexts";
import { useRouteParams } from "../../../navigation/RouteParams";
import { useAppNavigation } from "../../../navigation/useAppNavigation";
import { useTheme } from "../../../themes/useTheme";

/** One post with its comments. */
export function IntranetFeedDetailScreen() {
  const texts = useTexts();
  const theme = useTheme();
  const navigation = useAppNavigation();
  const TesselSdk = useTesselSdkInstance();
  const { feedKey } = useRouteParams(RouteNames.NAVIGATION_SCREEN_TELESALE_INTRANET_FEED_DETAIL);
  return (
    <View style={theme.SCREEN_BLOCK_STYLE}>
      <ScreenHeader
        content={<HeaderTitle>{texts.TELESALE_INTRANET_FEED_DETAIL_TITLE_TEXT}</HeaderTitle>}
        leftButton={<HeaderBackArrow />}
        onLeftButtonPressed={() => navigation.goBack()}
      />
      {TesselSdk?.renderFeedDetailsComponent({ feedkey: feedKey })}
    </View>
  );
}
