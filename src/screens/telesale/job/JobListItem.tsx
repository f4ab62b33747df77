/*
 * Draws one job as a pressable row with its logo, title and pay, and a separate menu button. The
 * row decides nothing itself: both presses hand the whole job back to the caller. The pay parts
 * and the styles here share the prefix `TELESALE_JOB_LIST_ITEM`.
 */
import { Touchable } from "kit/layers/Touchable";
import { Image, Text, View } from "react-native";
import type { ListedJob } from "../../../api/records/job";
import { useTexts } from "../../../languages/useTexts";
import { useTheme } from "../../../themes/useTheme";
import { JobExtraPay, JobPay } from "./JobPay";

interface Props {
  /**
   * A `status` of 0 adds the disabled style, but the row can still be pressed.
   */
  job: ListedJob;
  /**
   * Follows the position in the list, not the job, so the extra style moves to whichever job comes
   * first after a refresh.
   */
  isFirst: boolean;
  onPressed: (job: ListedJob) => void;
  onMenuButtonPressed: (job: ListedJob) => void;
}

/**
 * Without a logo, an empty view takes the place of the image and the text block gets its own
 * no-logo style, so these two styles belong together. The title is part of the menu button's
 * spoken label, as in "More options: Green tea", because the button shows only an icon and would
 * sound the same in each row.
 */
export function JobListItem({ job, isFirst, onPressed, onMenuButtonPressed }: Props) {
  const texts = useTexts();
  const theme = useTheme();

  // The menu button is on top of the row, not inside it, because a nested button cannot be reached by keyboard.
  return (
    <View>
      <Touchable
        style={[
          theme.TELESALE_JOB_LIST_ITEM_BLOCK_STYLE,
          isFirst && theme.TELESALE_JOB_LIST_ITEM_FIRST_STYLE,
          !job.status && theme.TELESALE_JOB_LIST_ITEM_DISABLE_STYLE,
        ]}
        onPress={() => onPressed(job)}
      >
        <View style={theme.TELESALE_JOB_LIST_ITEM_CONTENT_STYLE}>
          {job.company_logo ? (
            <Image
              source={{ uri: job.company_logo }}
              resizeMode="contain"
              style={theme.TELESALE_JOB_LIST_ITEM_IMAGE_BLOCK_STYLE}
            />
          ) : (
            <View
              style={[
                theme.TELESALE_JOB_LIST_ITEM_IMAGE_BLOCK_STYLE,
                theme.TELESALE_JOB_LIST_ITEM_IMAGE_BLOCK_NO_LOGO_STYLE,
              ]}
            />
          )}
          <View
            style={[
              theme.TELESALE_JOB_LIST_ITEM_TEXT_BLOCK_STYLE,
              !job.company_logo && theme.TELESALE_JOB_LIST_ITEM_TEXT_BLOCK_NO_LOGO_STYLE,
            ]}
          >
            <Text style={theme.TELESALE_JOB_LIST_ITEM_TITLE_TEXT_STYLE}>{job.title}</Text>
            <JobPay
              job={job}
              look="TELESALE_JOB_LIST_ITEM"
              promotionStyle={theme.TELESALE_JOB_LIST_ITEM_AMOUNT_PROMOTON_STYLE}
            />
          </View>
        </View>
        <JobExtraPay job={job} look="TELESALE_JOB_LIST_ITEM" />
      </Touchable>
      <Touchable
        accessibilityLabel={`${texts.SPOKEN_MORE_TEXT}: ${job.title}`}
        hitSlop={4}
        style={theme.TELESALE_JOB_LIST_ITEM_MENU_BUTTON_BLOCK_STYLE}
        onPress={() => onMenuButtonPressed(job)}
      >
        <Image source={theme.IMAGE_MORE} style={theme.TELESALE_JOB_LIST_ITEM_MENU_BUTTON_IMAGE_STYLE} />
      </Touchable>
    </View>
  );
}
