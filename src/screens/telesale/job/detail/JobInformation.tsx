/*
 * Shows the information about one job as a single scrolling page. The top holds the company, the
 * pay and the subscription status; below it come the descriptive parts, which are HTML. It changes
 * nothing itself and only passes a pull to refresh on to the screen.
 */
import { space } from "kit/look/tokens";
import { RefreshControl } from "kit/platform/input/RefreshControl";
import { ScrollView, Text, View } from "react-native";
import type { Job } from "../../../../api/records/job";
import { Html } from "../../../../common/Html";
import { ImageWithDefault } from "../../../../common/ImageWithDefault";
import { useTexts } from "../../../../languages/useTexts";
import { useScreenWidth } from "../../../../themes/useScreenWidth";
import { useTheme } from "../../../../themes/useTheme";
import { JobExtraPay, JobPay } from "../JobPay";
import { getSubscriptionState } from "./subscription";

/** A job's company, pay and description, and the status of the agent's subscription. */
export function JobInformation({ job, onRefresh }: { job: Job; onRefresh: () => void }) {
  const texts = useTexts();
  const theme = useTheme();
  // The HTML needs its width in points, so the space of the screen and of the card is subtracted
  // on both sides. If those spaces were 16 and 12 on a screen 390 wide, 390 - 2 × 28 = 334 would
  // remain. A change to the padding around the HTML must be repeated in that sum.
  const width = useScreenWidth();
  // `text` is a key of the texts and `color` completes the name of a theme style, so a new state
  // needs both entries. Without a state, the status line is left out.
  const state = getSubscriptionState(job.subscribe);
  // The order here is the order on the screen. A part without content is dropped together with its
  // title. The titles also serve as React keys, so they must differ in each language. `as const`
  // keeps each entry a pair of title and HTML for the type checker.
  const parts = [
    [texts.TELESALE_JOB_DETAIL_JOB_OUTLINE_TITLE_TEXT, job.outline],
    [texts.TELESALE_JOB_DETAIL_JOB_OBJECTIVE_TITLE_TEXT, job.objective],
    [texts.TELESALE_JOB_DETAIL_JOB_GUIDE_TITLE_TEXT, job.guide],
  ] as const;

  // `refreshing` stays false, so the control only reports the pull and does not show any progress
  // itself. The company may be missing: its name is then blank, and the logo gets the no-logo
  // style.
  return (
    <ScrollView
      style={theme.TELESALE_JOB_DETAIL_SCROLL_BLOCK_STYLE}
      contentContainerStyle={theme.TELESALE_JOB_DETAIL_SCROLL_CONTENT_STYLE}
      refreshControl={<RefreshControl refreshing={false} onRefresh={onRefresh} />}
    >
      <View style={theme.TELESALE_JOB_DETAIL_INFORMATION_BLOCK_STYLE}>
        <View style={theme.TELESALE_JOB_DETAIL_TOP_BLOCK_STYLE}>
          <View style={theme.TELESALE_JOB_DETAIL_TOP_BLOCK_CONTENT_STYLE}>
            <View
              style={[
                theme.TELESALE_JOB_DETAIL_COMPANY_LOGO_STYLE,
                !job.company?.logo && theme.TELESALE_JOB_DETAIL_COMPANY_NO_LOGO_STYLE,
              ]}
            >
              <ImageWithDefault source={{ uri: job.company?.logo }} />
            </View>
            <View style={theme.TELESALE_JOB_DETAIL_TEXTS_BLOCK_STYLE}>
              <Text style={theme.TELESALE_JOB_DETAIL_COMPANY_NAME_STYLE}>{job.company?.name}</Text>
              <JobPay
                job={job}
                look="TELESALE_JOB_DETAIL"
                promotionStyle={theme.TELESALE_JOB_DETAIL_AMOUNT_PROMOTION_STYLE}
              />
              {state ? (
                <Text
                  style={[
                    theme.TELESALE_JOB_DETAIL_SUBSCRIBLE_TEXT_STYLE,
                    theme[`TELESALE_JOB_DETAIL_SUBSCRIBLE_${state.color}_STYLE`],
                  ]}
                >
                  {texts[state.text]}
                </Text>
              ) : null}
            </View>
          </View>
          <JobExtraPay job={job} look="TELESALE_JOB_DETAIL" />
        </View>
        <View style={theme.TELESALE_JOB_DETAIL_DETAIL_BLOCK_STYLE}>
          {parts.map(([title, html]) =>
            html ? (
              <View key={title} style={theme.TELESALE_JOB_DETAIL_DETAIL_PART_BLOCK_STYLE}>
                <Text accessibilityRole="header" style={theme.TELESALE_JOB_DETAIL_DETAIL_PART_LABEL_STYLE}>
                  {title}
                </Text>
                <View style={theme.TELESALE_JOB_DETAIL_DETAIL_PART_HTML_STYLE}>
                  <Html html={html} contentWidth={width - 2 * (space.screen + space.card)} />
                </View>
              </View>
            ) : null,
          )}
        </View>
      </View>
    </ScrollView>
  );
}
