/*
 * Loads how many calls in the chosen period were converted and shows the shares as a ring chart
 * with a legend. The chosen filter is the only state of the component: it goes into the request,
 * into the title and into the decision what a tap in the action sheet does. The loaded numbers go
 * to `CallShares`, which derives both the chart's share and the texts from them, so chart and
 * legend cannot disagree about their source. `HomePart` replaces the content with a message while
 * there is no record.
 */
import { Touchable } from "kit/layers/Touchable";
import { FittedText } from "kit/platform/input/FittedText";
import { useState } from "react";
import { Image, type ImageSourcePropType, type StyleProp, Text, View, type ViewStyle } from "react-native";
import { getCallConversion } from "../../../../api/statistics";
import { useAppEvent } from "../../../../CoreInstances";
import { useActionSheet } from "../../../../common/hooks/useActionSheet";
import { DomainConstants } from "../../../../constants/DomainConstants";
import { EventNames } from "../../../../constants/EventNames";
import { useTexts } from "../../../../languages/useTexts";
import { useTheme } from "../../../../themes/useTheme";
import { type CallNumbers, getFailShare, getShareTexts } from "./callShares";
import { HomePart } from "./HomePart";
import { TabsHomeCallNumbersChart } from "./TabsHomeCallNumbersChart";
import { useHomeRecord } from "./useHomeRecord";

/** The number of successful and failed calls in a period. A successful call has reached the job's target. */
export function TabsHomeCallNumbersPart() {
  const texts = useTexts();
  const theme = useTheme();
  const openActionSheet = useActionSheet();
  // Each time the component is mounted, it starts with today. The choice is not stored anywhere
  // else.
  const [filter, setFilter] = useState<string>(DomainConstants.CALL_NUMBERS_FILTER_TYPE_TODAY);
  // The loader reads `filter` from the current render, and the hook also receives it as a separate
  // argument.
  const { record, loading, failed, reload } = useHomeRecord<CallNumbers>(async (token) => {
    // The response has no count of failed calls, so it is the rest: 20 calls with 5 conversions
    // give 5 successful and 15 failed ones. Calls that have not been converted all count as
    // failed.
    const { total_converted, total_calls } = (await getCallConversion(token, filter)).conversion;
    return { success: total_converted, fail: total_calls - total_converted };
  }, filter);
  // A submitted call changes the counts, so they are loaded again with the current filter.
  useAppEvent(EventNames.EVENT_NAME_TELESALE_JOB_CALL_SUBMITED, reload);

  // Builds the options on each press, so that they compare with the filter that was active when
  // the sheet opened.
  const onFilterButtonPressed = () => {
    const createOption = (title: string, chosen: string) => ({
      title,
      // Setting the state to the value it already has would change nothing in React, so choosing
      // the active period again reloads explicitly. Another period changes the state, and the next
      // render passes the new filter to the hook.
      onPress: () => (chosen === filter ? reload() : setFilter(chosen)),
    });
    openActionSheet(
      texts.TELESALE_TABS_HOME_CALL_NUMBERS_ACTION_SHEET_TITLE_TEXT,
      [
        createOption(
          texts.TELESALE_TABS_HOME_CALL_NUMBERS_ACTION_SHEET_OPTION_TODAY_TEXT,
          DomainConstants.CALL_NUMBERS_FILTER_TYPE_TODAY,
        ),
        createOption(
          texts.TELESALE_TABS_HOME_CALL_NUMBERS_ACTION_SHEET_OPTION_YESTERDAY_TEXT,
          DomainConstants.CALL_NUMBERS_FILTER_TYPE_YESTERDAY,
        ),
        createOption(
          texts.TELESALE_TABS_HOME_CALL_NUMBERS_ACTION_SHEET_OPTION_THIS_WEEK_TEXT,
          DomainConstants.CALL_NUMBERS_FILTER_TYPE_THIS_WEEK,
        ),
        createOption(
          texts.TELESALE_TABS_HOME_CALL_NUMBERS_ACTION_SHEET_OPTION_THIS_MONTH_TEXT,
          DomainConstants.CALL_NUMBERS_FILTER_TYPE_THIS_MONTH,
        ),
      ],
      texts.TELESALE_TABS_HOME_CALL_NUMBERS_ACTION_SHEET_OPTION_CANCEL_TEXT,
    );
  };

  // The wording for the title, kept apart from the wording of the options in the action sheet. A
  // new period needs an entry here and an option above.
  const filterTexts: Record<string, string> = {
    [DomainConstants.CALL_NUMBERS_FILTER_TYPE_ALL]:
      texts.TELESALE_TABS_HOME_CALL_NUMBERS_FILTER_ALL_TIME_TEXT,
    [DomainConstants.CALL_NUMBERS_FILTER_TYPE_TODAY]: texts.TELESALE_TABS_HOME_CALL_NUMBERS_FILTER_TODAY_TEXT,
    [DomainConstants.CALL_NUMBERS_FILTER_TYPE_YESTERDAY]:
      texts.TELESALE_TABS_HOME_CALL_NUMBERS_FILTER_YESTERDAY_TEXT,
    [DomainConstants.CALL_NUMBERS_FILTER_TYPE_THIS_WEEK]:
      texts.TELESALE_TABS_HOME_CALL_NUMBERS_FILTER_THIS_WEEK_TEXT,
    [DomainConstants.CALL_NUMBERS_FILTER_TYPE_THIS_MONTH]:
      texts.TELESALE_TABS_HOME_CALL_NUMBERS_FILTER_THIS_MONTH_TEXT,
  };
  // Undefined for a filter that has no entry. The title then appears without parentheses.
  const filterText = filterTexts[filter];
  // A fragment, because `HomePart` puts the title inside its own `Text`. The nested `Text`
  // therefore only changes the style of the period and stays on the same line as the rest.
  const title = (
    <>
      {texts.TELESALE_TABS_HOME_CALL_NUMBERS_TITLE_TEXT}
      {filterText ? (
        <Text style={theme.TELESALE_TABS_HOME_PART_TITLE_TEXT_HIGHLIGHT_STYLE}>{` (${filterText})`}</Text>
      ) : null}
    </>
  );

  // The filter button is passed as `control`, which `HomePart` shows in every state. The user can
  // thus choose another period even if the current one is loading, failed or has no data.
  return (
    <HomePart
      title={title}
      control={
        <Touchable
          accessibilityLabel={texts.SPOKEN_FILTER_TEXT}
          style={theme.TELESALE_TABS_HOME_PART_BUTTON_BLOCK_STYLE}
          onPress={onFilterButtonPressed}
        >
          <Image source={theme.IMAGE_FILTER} style={theme.TELESALE_TABS_HOME_PART_BUTTON_IMAGE_STYLE} />
        </Touchable>
      }
      loading={loading}
      failed={failed}
      emptyText={texts.TELESALE_TABS_HOME_CALL_NUMBERS_EMPTY_TITLE_TEXT}
      messageStyle={theme.TELESALE_TABS_HOME_CALL_NUMBERS_LOADING_BLOCK_STYLE}
    >
      {record ? <CallShares numbers={record} /> : null}
    </HomePart>
  );
}

/**
 * Shows the ring with the successful share in its centre, and a legend with one line for each
 * outcome.
 */
function CallShares({ numbers }: { numbers: CallNumbers }) {
  const texts = useTexts();
  const theme = useTheme();
  // Can be missing even though `numbers` is there. The centre then shows "--" and both legend
  // lines show "----", without the counts.
  const shares = getShareTexts(numbers);
  // The chart receives the share of failed calls, while the text in its centre is the share of
  // successful ones. In the legend, the count follows the share in parentheses, so 5 successful
  // calls end in "(5)".
  return (
    <View style={theme.TELESALE_TABS_HOME_CALL_NUMBERS_BLOCK_STYLE}>
      <View style={theme.TELESALE_TABS_HOME_CALL_NUMBERS_CIRCLES_BLOCK_STYLE}>
        <View style={theme.TELESALE_TABS_HOME_CALL_NUMBERS_CIRCLES_BOUND_BLOCK_STYLE}>
          <TabsHomeCallNumbersChart share={getFailShare(numbers)} />
        </View>
        <View style={theme.TELESALE_TABS_HOME_CALL_NUMBERS_CIRCLES_TEXT_BLOCK_STYLE}>
          <Text
            maxFontSizeMultiplier={1.3}
            style={theme.TELESALE_TABS_HOME_CALL_NUMBERS_CIRCLES_TITLE_TEXT_STYLE}
          >
            {texts.TELESALE_TABS_HOME_CALL_NUMBERS_SUCCESS_TITLE_TEXT}
          </Text>
          <Text
            maxFontSizeMultiplier={1.3}
            style={theme.TELESALE_TABS_HOME_CALL_NUMBERS_CIRCLES_PERCENT_TEXT_STYLE}
          >
            {shares?.success ?? "--"}
          </Text>
        </View>
      </View>
      <View style={theme.TELESALE_TABS_HOME_CALL_NUMBERS_INFORMATION_BLOCK_STYLE}>
        <LegendLine
          style={theme.TELESALE_TABS_HOME_CALL_NUMBERS_INFORMATION_LINE_FIRST_STYLE}
          rectStyle={theme.TELESALE_TABS_HOME_CALL_NUMBERS_INFORMATION_LINE_RECT_SUCCESS_BLOCK_STYLE}
          title={texts.TELESALE_TABS_HOME_CALL_NUMBERS_SUCCESS_TITLE_TEXT}
          arrow={theme.IMAGE_CIRCLE_ARROW_UP}
          value={shares ? `${shares.success} (${numbers.success})` : "----"}
        />
        <LegendLine
          rectStyle={theme.TELESALE_TABS_HOME_CALL_NUMBERS_INFORMATION_LINE_RECT_FAIL_BLOCK_STYLE}
          title={texts.TELESALE_TABS_HOME_CALL_NUMBERS_FAIL_TITLE_TEXT}
          arrow={theme.IMAGE_CIRCLE_ARROW_DOWN}
          value={shares ? `${shares.fail} (${numbers.fail})` : "----"}
        />
      </View>
    </View>
  );
}

/**
 * The texts and styles of one legend line. The line does no calculation of its own.
 */
interface LegendLineProps {
  /**
   * Extra style for the whole line. Only the first line of the legend sets it.
   */
  style?: StyleProp<ViewStyle>;
  /**
   * Added to the common style of the small box, so that the box can match its part of the ring.
   */
  rectStyle: StyleProp<ViewStyle>;
  title: string;
  arrow: ImageSourcePropType;
  /**
   * The finished text, including the count or the dashes for missing shares.
   */
  value: string;
}

/**
 * The styles from the props come last in their arrays, so they override the common ones where both
 * set the same property.
 */
function LegendLine({ style, rectStyle, title, arrow, value }: LegendLineProps) {
  const theme = useTheme();
  return (
    <View style={[theme.TELESALE_TABS_HOME_CALL_NUMBERS_INFORMATION_LINE_BLOCK_STYLE, style]}>
      <View style={[theme.TELESALE_TABS_HOME_CALL_NUMBERS_INFORMATION_LINE_RECT_BLOCK_STYLE, rectStyle]} />
      <View style={theme.TELESALE_TABS_HOME_CALL_NUMBERS_INFORMATION_LINE_TEXT_BLOCK_STYLE}>
        <Text style={theme.TELESALE_TABS_HOME_CALL_NUMBERS_INFORMATION_TITLE_TEXT_BLOCK_STYLE}>{title}</Text>
        <View style={theme.TELESALE_TABS_HOME_CALL_NUMBERS_INFORMATION_PERCENTAGE_BLOCK_STYLE}>
          <Image
            source={arrow}
            style={theme.TELESALE_TABS_HOME_CALL_NUMBERS_INFORMATION_PERCENTAGE_IMAGE_STYLE}
          />
          <FittedText style={theme.TELESALE_TABS_HOME_CALL_NUMBERS_INFORMATION_PERCENTAGE_TEXT_STYLE}>
            {value}
          </FittedText>
        </View>
      </View>
    </View>
  );
}
