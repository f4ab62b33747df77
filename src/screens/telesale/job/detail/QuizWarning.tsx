/*
 * Draws a dialog that explains the quiz, links to it, and lets the agent cancel or go on. It keeps
 * no state and does not close itself: the caller has to do that in both callbacks. It also does
 * not check whether the quiz was taken, so confirming is the agent's own word.
 */
import { OutsidePressArea } from "kit/layers/OutsidePressArea";
import { Touchable } from "kit/layers/Touchable";
import { useSafeAreaPadding } from "kit/layers/useSafeAreaPadding";
import { openLink } from "kit/platform/device/openLink";
import { ScrollView, Text, View } from "react-native";
import { useTexts } from "../../../../languages/useTexts";
import { useTheme } from "../../../../themes/useTheme";

interface Props {
  /**
   * Serves as both the target and the visible text of the link. The text is cut after three lines,
   * but a press opens the full address.
   */
  quizUrl: string;
  /**
   * Called by the cancel button and also by a press outside the dialog, which can happen by
   * accident. It must therefore not change the subscription.
   */
  onCancelled: () => void;
  /**
   * Stands in for the usual confirmation, so the caller subscribes without asking again.
   */
  onConfirmed: () => void;
}

/** Tells the agent to take a job's quiz before subscribing. Shown through `AppFullscreenModal`. */
export function QuizWarning({ quizUrl, onCancelled, onConfirmed }: Props) {
  const texts = useTexts();
  const theme = useTheme();
  // Comes after the block's style in the array below, so where both set the same padding, this one
  // wins.
  const safeAreaPadding = useSafeAreaPadding(30);
  // Shared by the messages and the line above the link, which adds a top margin to it.
  const messageStyle = theme.TELESALE_JOB_DETAIL_QUIZ_WARNING_CONTENT_MESSAGE_TEXT_STYLE;

  // The order of the children matters: `OutsidePressArea` comes first, so the dialog lies on top
  // of it and a press on the dialog does not cancel. The messages and the link scroll separately,
  // and the buttons are outside both scroll views, so they do not scroll away with a long text or
  // a large font.
  return (
    <View style={[theme.TELESALE_JOB_DETAIL_QUIZ_WARNING_BLOCK_STYLE, safeAreaPadding]}>
      <OutsidePressArea onPressed={onCancelled} />
      <View style={theme.TELESALE_JOB_DETAIL_QUIZ_WARNING_CONTENT_BLOCK_STYLE}>
        <View style={theme.TELESALE_JOB_DETAIL_QUIZ_WARNING_CONTENT_HEADER_BLOCK_STYLE}>
          <Text
            accessibilityRole="header"
            style={theme.TELESALE_JOB_DETAIL_QUIZ_WARNING_CONTENT_HEADER_TITLE_TEXT_STYLE}
          >
            {texts.TELESALE_JOB_DETAIL_QUIZ_WARNING_TITLE_TEXT}
          </Text>
        </View>
        <ScrollView style={theme.TELESALE_JOB_DETAIL_QUIZ_WARNING_CONTENT_BODY_BLOCK_STYLE}>
          <Text style={messageStyle}>{`${texts.TELESALE_JOB_DETAIL_QUIZ_WARNING_MESSAGE_1_TEXT}:`}</Text>
          <Text style={messageStyle}>{`- ${texts.TELESALE_JOB_DETAIL_QUIZ_WARNING_MESSAGE_2_TEXT}`}</Text>
          <Text style={messageStyle}>{`- ${texts.TELESALE_JOB_DETAIL_QUIZ_WARNING_MESSAGE_3_TEXT}`}</Text>
          <Text style={messageStyle}>{`- ${texts.TELESALE_JOB_DETAIL_QUIZ_WARNING_MESSAGE_4_TEXT}`}</Text>
        </ScrollView>
        <ScrollView style={theme.TELESALE_JOB_DETAIL_QUIZ_WARNING_CONTENT_QUIZ_BLOCK_STYLE}>
          <Text
            style={[messageStyle, theme.TELESALE_JOB_DETAIL_QUIZ_WARNING_CONTENT_MESSAGE_MARGIN_TOP_20_STYLE]}
          >
            {`${texts.TELESALE_JOB_DETAIL_QUIZ_WARNING_MESSAGE_5_TEXT}:`}
          </Text>
          <Touchable
            accessibilityRole="link"
            style={theme.TELESALE_JOB_DETAIL_QUIZ_WARNING_CONTENT_QUIZ_BUTTON_BLOCK_STYLE}
            onPress={() => openLink(quizUrl)}
          >
            <Text
              numberOfLines={3}
              style={theme.TELESALE_JOB_DETAIL_QUIZ_WARNING_CONTENT_QUIZ_BUTTON_TEXT_STYLE}
            >
              {quizUrl}
            </Text>
          </Touchable>
        </ScrollView>
        <View style={theme.TELESALE_JOB_DETAIL_QUIZ_WARNING_CONTENT_FOODER_BLOCK_STYLE}>
          <Touchable
            style={theme.TELESALE_JOB_DETAIL_QUIZ_WARNING_CONTENT_FOODER_CANCEL_BUTTON_BLOCK_STYLE}
            onPress={onCancelled}
          >
            <Text style={theme.TELESALE_JOB_DETAIL_QUIZ_WARNING_CONTENT_FOODER_CANCEL_BUTTON_TEXT_STYLE}>
              {texts.TELESALE_JOB_DETAIL_QUIZ_WARNING_CANCEL_BUTTON_TITLE_TEXT}
            </Text>
          </Touchable>
          <Touchable
            style={theme.TELESALE_JOB_DETAIL_QUIZ_WARNING_CONTENT_FOODER_CONFIRM_BUTTON_BLOCK_STYLE}
            onPress={onConfirmed}
          >
            <Text style={theme.TELESALE_JOB_DETAIL_QUIZ_WARNING_CONTENT_FOODER_CONFIRM_BUTTON_TEXT_STYLE}>
              {texts.TELESALE_JOB_DETAIL_QUIZ_WARNING_CONFIRM_BUTTON_TITLE_TEXT}
            </Text>
          </Touchable>
        </View>
      </View>
    </View>
  );
}
