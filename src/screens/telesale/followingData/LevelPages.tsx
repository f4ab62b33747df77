/*
 * Shows contacts that are already grouped by level as pages to swipe through, with a row of dots
 * below. The carousel reports the page in view, and that index decides which dot is highlighted.
 * Everything except the contacts themselves is handed unchanged to the list on each page.
 */
import { type ComponentProps, useState } from "react";
import { Text, View } from "react-native";
import { Carousel } from "../../../common/Carousel";
import { MiddleBlock } from "../../../common/MiddleBlock";
import { useTexts } from "../../../languages/useTexts";
import { useTheme } from "../../../themes/useTheme";
import type { LevelPage } from "./followingData";
import { JobFollowingDataFollowingList } from "./JobFollowingDataFollowingList";

/**
 * Each page supplies its own contacts. `onEndReached` is left out because the groups come from one
 * loaded set, so the end of one level's list is no reason to load more.
 */
type Props = Omit<ComponentProps<typeof JobFollowingDataFollowingList>, "contacts" | "onEndReached"> & {
  pages: LevelPage[];
};

/** A carousel of the followed contacts, with one page for each level. */
export function LevelPages({ pages, ...list }: Props) {
  const texts = useTexts();
  const theme = useTheme();
  // Affects just the dots. It is compared with positions in `pages`, so the dots must be drawn in
  // the same order as the pages.
  const [showingIndex, setShowingIndex] = useState(0);
  // A level without contacts keeps its page, with a count of 0 and a message that can still be
  // refreshed. Dropping it would shift the pages after it.
  return (
    <View style={theme.TELESALE_JOB_FOLLOWING_DATA_CONTENT_DATA_ITEMS_BLOCK_STYLE}>
      {/* Shares the style of the carousel on the login screen. */}
      <Carousel style={theme.AUTHENTICATION_MAIN_IMAGES_BLOCK_STYLE} onPageChanged={setShowingIndex}>
        {pages.map(({ key, title, contacts }) => (
          <View key={key} style={theme.TELESALE_JOB_FOLLOWING_DATA_CONTENT_DATA_ITEMS_BLOCK_STYLE}>
            <Text style={theme.TELESALE_JOB_FOLLOWING_DATA_CONTENT_DATA_ITEMS_SHOWING_TEXT_STYLE}>
              {`${texts.TELESALE_JOB_FOLLOWING_DATA_FOLLOWING_LEVEL_TEXT}: ${title} (${contacts.length})`}
            </Text>
            {contacts.length > 0 ? (
              <JobFollowingDataFollowingList contacts={contacts} {...list} />
            ) : (
              <MiddleBlock
                text={texts.TELESALE_JOB_FOLLOWING_DATA_FOLLOWING_LEVEL_EMPTY_TEXT}
                onRefresh={list.onRefresh}
              />
            )}
          </View>
        ))}
      </Carousel>
      <View style={theme.TELESALE_JOB_FOLLOWING_DATA_CONTENT_DATA_DOTS_BLOCK_STYLE} aria-hidden>
        {pages.map(({ key }, index) => (
          <View
            key={key}
            style={[
              theme.TELESALE_JOB_FOLLOWING_DATA_CONTENT_DATA_DOTS_ITEM_BLOCK_STYLE,
              index === showingIndex && theme.TELESALE_JOB_FOLLOWING_DATA_CONTENT_DATA_DOTS_ITEM_ACTIVE_STYLE,
            ]}
          >
            <View style={theme.TELESALE_JOB_FOLLOWING_DATA_CONTENT_DATA_DOTS_ITEM_CENTER_STYLE} />
          </View>
        ))}
      </View>
    </View>
  );
}
