/*
 * Shows the notes of a past call with components that an SDK instance renders. `callReference`
 * links the two halves: the list is requested with it, and a new post starts from it, so both have
 * to use the same values for a new note to belong to this call. Writing and opening a note both
 * navigate to other screens.
 */
import { View } from "react-native";
import type { PastCall } from "../../../../api/records/call";
import { useTesselSdkInstance } from "../../../../common/hooks/useTesselSdkInstance";
import { MiddleBlock } from "../../../../common/MiddleBlock";
import { DomainConstants } from "../../../../constants/DomainConstants";
import { RouteNames } from "../../../../constants/RouteNames";
import { useTexts } from "../../../../languages/useTexts";
import { useAppNavigation } from "../../../../navigation/useAppNavigation";
import { useTheme } from "../../../../themes/useTheme";

/**
 * The notes on a call. They are stored as intranet posts with a reference to the call, and shown only on this screen.
 */
export function NotesPane({ call }: { call: PastCall }) {
  const texts = useTexts();
  const theme = useTheme();
  const navigation = useAppNavigation();
  const TesselSdk = useTesselSdkInstance();
  // Shows a loading text until the instance is available. The return stands after the hooks, which
  // have to run in the same order on each render.
  if (!TesselSdk) return <MiddleBlock text={texts.LOADING_TEXT} />;
  const callReference = {
    convoid: DomainConstants.INTRANET_FEED_TYPE_JOB,
    moduleid: call.job_id ?? undefined,
    recordid: call.id,
  };
  return (
    <View style={theme.TELESALE_CALL_RESULT_CONTENT_BLOCK_STYLE}>
      {TesselSdk.renderNewFeedButtonComponent({
        onPressed: () =>
          navigation.navigate(RouteNames.NAVIGATION_SCREEN_TELESALE_INTRANET_FEED_NEW, {
            initialData: { ...callReference, ispublic: 0 },
          }),
      })}
      <View style={theme.TELESALE_CALL_RESULT_FEED_LIST_ITEMS_BLOCK_STYLE}>
        {TesselSdk.renderFeedsListComponent({
          ...callReference,
          // The SDK spells the key `FeedKey`, while the route parameter is `feedKey`.
          onFeedPressed: ({ FeedKey: feedKey }) =>
            navigation.navigate(RouteNames.NAVIGATION_SCREEN_TELESALE_INTRANET_FEED_DETAIL, { feedKey }),
        })}
      </View>
    </View>
  );
}
