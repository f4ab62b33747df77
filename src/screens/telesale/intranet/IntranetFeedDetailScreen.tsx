/*
 * Shows the post whose key came with the route, using a component that the SDK renders. The screen
 * itself adds the header and a loading text for the time before the SDK is available.
 */
import { View } from "react-native";
import { BackHeader } from "../../../common/BackHeader";
import { useTesselSdkInstance } from "../../../common/hooks/useTesselSdkInstance";
import { MiddleBlock } from "../../../common/MiddleBlock";
import { RouteNames } from "../../../constants/RouteNames";
import { useTexts } from "../../../languages/useTexts";
import { useRouteParams } from "../../../navigation/RouteParams";
import { useTheme } from "../../../themes/useTheme";

/** One post of the intranet feed with its comments. */
export function IntranetFeedDetailScreen() {
  const texts = useTexts();
  const theme = useTheme();
  // Falsy until there is an instance, so the render calls below must stay behind the check.
  const TesselSdk = useTesselSdkInstance();
  // The SDK spells this property `feedkey`, so it is renamed when passed on.
  const { feedKey } = useRouteParams(RouteNames.NAVIGATION_SCREEN_TELESALE_INTRANET_FEED_DETAIL);
  return (
    <View style={theme.SCREEN_BLOCK_STYLE}>
      <BackHeader
        look="TELESALE_INTRANET_FEED_DETAIL"
        title={texts.TELESALE_INTRANET_FEED_DETAIL_TITLE_TEXT}
      />
      {TesselSdk ? (
        TesselSdk.renderFeedDetailsComponent({ feedkey: feedKey })
      ) : (
        <MiddleBlock text={texts.LOADING_TEXT} />
      )}
    </View>
  );
}
