/*
 * Frames the SDK's feed list and its button for a new post with the app's header. The SDK draws
 * both parts and reports presses, and this screen turns those presses into navigation. A loading
 * text is shown until the SDK instance exists.
 */
import { View } from "react-native";
import { BackHeader } from "../../../common/BackHeader";
import { useTesselSdkInstance } from "../../../common/hooks/useTesselSdkInstance";
import { MiddleBlock } from "../../../common/MiddleBlock";
import { RouteNames } from "../../../constants/RouteNames";
import { useTexts } from "../../../languages/useTexts";
import { useAppNavigation } from "../../../navigation/useAppNavigation";
import { useTheme } from "../../../themes/useTheme";

/** The intranet feed with the posts of colleagues. */
export function IntranetFeedListScreen() {
  const texts = useTexts();
  const theme = useTheme();
  const navigation = useAppNavigation();
  // The button and the list wait for the same instance, so they appear together.
  const TesselSdk = useTesselSdkInstance();
  return (
    <View style={theme.SCREEN_BLOCK_STYLE}>
      <BackHeader look="TELESALE_INTRANET_FEED_LIST" title={texts.TELESALE_INTRANET_FEED_LIST_TITLE_TEXT} />
      <View style={theme.SCREEN_BODY_BLOCK_STYLE}>
        {TesselSdk ? (
          <>
            {TesselSdk.renderNewFeedButtonComponent({
              // Passes no params, so the new post starts without initial data.
              onPressed: () => navigation.navigate(RouteNames.NAVIGATION_SCREEN_TELESALE_INTRANET_FEED_NEW),
            })}
            <View style={theme.TELESALE_INTRANET_FEED_LIST_ITEMS_BLOCK_STYLE}>
              {TesselSdk.renderFeedsListComponent({
                // The SDK reports the key as `FeedKey`; the detail route expects `feedKey`.
                onFeedPressed: ({ FeedKey: feedKey }) =>
                  navigation.navigate(RouteNames.NAVIGATION_SCREEN_TELESALE_INTRANET_FEED_DETAIL, {
                    feedKey,
                  }),
              })}
            </View>
          </>
        ) : (
          <MiddleBlock text={texts.LOADING_TEXT} />
        )}
      </View>
    </View>
  );
}
