/*
 * Puts a filter for missed or all calls above the list of calls, and a button in the header that
 * leads to the key pad. The chosen filter is the only state here. It goes both to the switch and
 * to the list, which does the rest of the work with the calls.
 */
import { useState } from "react";
import { Image, View } from "react-native";
import { BackHeader } from "../../../common/BackHeader";
import { FilterSwitch } from "../../../common/FilterSwitch";
import { RouteNames } from "../../../constants/RouteNames";
import { useTexts } from "../../../languages/useTexts";
import { useAppNavigation } from "../../../navigation/useAppNavigation";
import { useTheme } from "../../../themes/useTheme";
import { CallCenterCallsList, type CallsFilter } from "./CallCenterCallsList";

/** The calls of the company's call center. A press on a call opens the screen to call that customer. */
export function CallCallCenterScreen() {
  const texts = useTexts();
  const theme = useTheme();
  const navigation = useAppNavigation();
  // Missed calls come first. The value is also the list's `key`: a change of filter mounts a new
  // list, so no rows, loading state or scroll position of the other filter remain.
  const [showing, setShowing] = useState<CallsFilter>("missCalls");

  return (
    <View style={theme.SCREEN_BLOCK_STYLE}>
      <BackHeader
        look="TELESALE_CALL_CALL_CENTER"
        content={
          <FilterSwitch
            look="TELESALE_CALL_CALL_CENTER_FILTER"
            options={[
              {
                value: "missCalls",
                title: texts.TELESALE_CALL_CALL_CENTER_FILTER_BUTTON_MISS_CALLS_TITLE_TEXT,
              },
              { value: "allCalls", title: texts.TELESALE_CALL_CALL_CENTER_FILTER_BUTTON_ALL_TITLE_TEXT },
            ]}
            filter={showing}
            onFilterChanged={setShowing}
          />
        }
        rightButton={
          <Image
            source={theme.IMAGE_KEY_PAD}
            style={theme.TELESALE_CALL_CALL_CENTER_HEADER_RIGHT_BUTTON_IMAGE_STYLE}
          />
        }
        rightButtonLabel={texts.TELESALE_CALL_KEY_PAD_TITLE_TEXT}
        onRightButtonPressed={() => navigation.navigate(RouteNames.NAVIGATION_SCREEN_TELESALE_CALL_KEY_PAD)}
      />
      <View style={theme.SCREEN_BODY_BLOCK_STYLE}>
        <CallCenterCallsList key={showing} filter={showing} />
      </View>
    </View>
  );
}
