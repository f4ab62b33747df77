/*
 * Draws jobs as a scrolling list of rows with the same gap between neighbours. The caller owns the
 * data and passes in the jobs and the callbacks; the list keeps no state of its own.
 */
import { LongList } from "kit/layers/LongList";
import { space } from "kit/look/tokens";
import type { ReactElement } from "react";
import { type StyleProp, View, type ViewStyle } from "react-native";
import type { ListedJob } from "../../../api/records/job";
import { useTheme } from "../../../themes/useTheme";
import { JobListItem } from "./JobListItem";

interface Props {
  /**
   * Ids must be unique, because a row's key is made from its id: job 201 gets the key
   * `job_item_201`.
   */
  jobs: readonly ListedJob[];
  /** Shown above the jobs, and scrolls with them. */
  header?: ReactElement;
  style?: StyleProp<ViewStyle>;
  /** The style of the scrolled content. */
  listStyle?: StyleProp<ViewStyle>;
  onJobPressed: (job: ListedJob) => void;
  onJobMenuButtonPressed: (job: ListedJob) => void;
  onRefresh: () => void;
  onEndReached?: () => void;
}

const Gap = () => <View style={{ height: space.betweenCards }} />;

/**
 * `style`, `onRefresh` and `onEndReached` are not named here, so they reach `LongList` through
 * `props`. The spread comes last, so its props win over those set before it.
 */
export function JobList({ jobs, header, listStyle, onJobPressed, onJobMenuButtonPressed, ...props }: Props) {
  const theme = useTheme();
  return (
    <LongList
      contentContainerStyle={[theme.TELESALE_JOB_LIST_BLOCK_STYLE, listStyle]}
      ItemSeparatorComponent={Gap}
      data={jobs}
      keyExtractor={({ id }) => `job_item_${id}`}
      ListHeaderComponent={header}
      renderItem={({ item, index }) => (
        <JobListItem
          job={item}
          isFirst={index === 0}
          onPressed={onJobPressed}
          onMenuButtonPressed={onJobMenuButtonPressed}
        />
      )}
      {...props}
    />
  );
}
