/*
 * Draws the controls for an agent's subscription to a job purely from the job record and keeps no
 * state of its own. `getSubscriptionState` turns the subscription into a display state, whose
 * action selects the label and the look of the change button. Presses are only handed on through
 * the two callbacks, so confirming, sending and loading the job again are left to the owner of the
 * callbacks. The block changes when it is rendered with a changed job.
 */
import { Touchable } from "kit/layers/Touchable";
import { Image, Text, View } from "react-native";
import type { Job, JobSubscribe } from "../../../../api/records/job";
import { DomainConstants } from "../../../../constants/DomainConstants";
import { useTexts } from "../../../../languages/useTexts";
import { useTheme } from "../../../../themes/useTheme";
import { actionTexts, getSubscriptionState } from "./subscription";

interface Props {
  job: Job;
  /**
   * Gets the subscription that the button was rendered for. The button only exists while there is
   * one, so the handler needs no null check.
   */
  onTakeTestButtonPressed: (subscribe: JobSubscribe) => void;
  /**
   * Gets no argument, so the handler must derive the action from the same job with
   * `getSubscriptionState`. Otherwise the label and the change could differ.
   */
  onChangeSubscribeStatusButtonPressed: () => void;
}

/** The buttons to take a job's test and to change the subscription, and the number of subscribed agents. */
export function SubscriptionBlock({ job, ...props }: Props) {
  const texts = useTexts();
  const theme = useTheme();
  const { subscribe, test_id, subscriber_count } = job;
  // Null for a status that has no entry in the table, which leaves the change button out. A job
  // without a subscription still has a state, with the action "subscribe".
  const state = getSubscriptionState(subscribe);
  const canUnsubscribe = state?.action === "unsubscribe";
  // A missing count is shown as 0. The plural text starts at 2, so 0 and 1 both take the single
  // form.
  const count = subscriber_count ?? 0;
  const subscribersText =
    count > 1
      ? texts.TELESALE_JOB_DETAIL_TOTAL_TELESALE_PART_2_MANY_TEXT
      : texts.TELESALE_JOB_DETAIL_TOTAL_TELESALE_PART_2_SINGLE_TEXT;

  // With an inactive subscription and a test, both buttons appear, because the inactive status
  // maps to "unsubscribe".
  return (
    <View style={theme.TELESALE_JOB_DETAIL_ACTION_BLOCK_STYLE}>
      {test_id && subscribe?.status === DomainConstants.JOB_SUBSCRIBE_STATUS_INACTIVE ? (
        <Touchable
          style={theme.TELESALE_JOB_DETAIL_TAKE_TEST_BUTTON_STYLE}
          onPress={() => props.onTakeTestButtonPressed(subscribe)}
        >
          <Text style={theme.TELESALE_JOB_DETAIL_TAKE_TEST_TEXT_STYLE}>
            {texts.TELESALE_JOB_DETAIL_BUTTON_TAKE_TEST_TEXT}
          </Text>
        </Touchable>
      ) : null}
      {state ? (
        <Touchable
          style={[
            theme.TELESALE_JOB_DETAIL_SUBSCRIBLE_STATUS_BUTTON_STYLE,
            canUnsubscribe && theme.TELESALE_JOB_DETAIL_SUBSCRIBLE_STATUS_BUTTON_LEAVE_STYLE,
          ]}
          onPress={props.onChangeSubscribeStatusButtonPressed}
        >
          <Image
            source={theme.IMAGE_ICON_TELESALES_BLACK}
            style={theme.TELESALE_JOB_DETAIL_SUBSCRIBLE_STATUS_IMAGE_LEFT_STYLE}
          />
          <Text
            style={[
              theme.TELESALE_JOB_DETAIL_SUBSCRIBLE_STATUS_TEXT_STYLE,
              canUnsubscribe && theme.TELESALE_JOB_DETAIL_SUBSCRIBLE_STATUS_TEXT_LEAVE_STYLE,
            ]}
          >
            {texts[actionTexts[state.action].button]}
          </Text>
          <Image
            source={theme.IMAGE_ICON_ARROW_RIGHT}
            style={theme.TELESALE_JOB_DETAIL_SUBSCRIBLE_STATUS_IMAGE_RIGHT_STYLE}
          />
        </Touchable>
      ) : null}
      <View style={theme.TELESALE_JOB_DETAIL_TOTAL_TELESALE_BLOCK_STYLE}>
        <Text style={theme.TELESALE_JOB_DETAIL_TOTAL_TELESALE_TEXT_STYLE}>
          {`${texts.TELESALE_JOB_DETAIL_TOTAL_TELESALE_PART_1_TEXT} `}
          <Text style={theme.TELESALE_JOB_DETAIL_TOTAL_TELESALE_TEXT_BOLD_STYLE}>{count}</Text>
          {` ${subscribersText}`}
        </Text>
      </View>
    </View>
  );
}
