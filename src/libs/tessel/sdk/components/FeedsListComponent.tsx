/*
 * Shows posts page by page, once a user is connected. The inner component asks for each page with
 * a time cursor and hands the rows to a long list, which loads more at its end. A post created
 * elsewhere in the app arrives as an event and is put on top without a new request. While there
 * are no rows, a message takes the place of the list.
 */
import { LongList } from "kit/layers/LongList";
import { View } from "react-native";
import type { FeedFilters } from "../core/operations";
import type { Feed } from "../core/records";
import { useFeedEvent, useTesselSdk } from "../useTesselSdk";
import { ConnectedBlock } from "./ConnectedBlock";
import { FeedBlock, type OwnerPressed } from "./FeedBlock";
import { MiddleTextComponent } from "./MiddleTextComponent";
import { useFeeds } from "./useFeeds";

interface Props extends FeedFilters {
  onFeedPressed: (feed: Feed) => void;
  onFeedOnwerPressed?: OwnerPressed;
}

/** A list of posts, newest first. The filter props limit it, for example to the posts of one user. */
export function FeedsListComponent(props: Props) {
  const { Theme } = useTesselSdk();
  return (
    <View style={Theme.getStyle("FEEDS_LIST_BLOCK_STYLE")}>
      <ConnectedBlock look="FEEDS_LIST" emptyText="FEEDS_LIST_EMPTY_TEXT">
        <FeedsList {...props} />
      </ConnectedBlock>
    </View>
  );
}

/**
 * Everything except the two callbacks counts as a filter and is sent with the request. A new prop
 * that is not a filter must be taken out here as well.
 */
function FeedsList({ onFeedPressed, onFeedOnwerPressed, ...filters }: Props) {
  const { TesselCore, Theme } = useTesselSdk();
  // The filters are a new object on each render, so they are passed to the hook as a string, which
  // stays equal while their values do.
  const list = useFeeds(async (cursor) => {
    // The first page has no cursor and starts from the current time.
    const { data } = await TesselCore.feedGetList({ t: cursor ?? Date.now(), ...filters });
    // The cursor for the next page is the service's lastpost. An empty page gives null, which
    // marks the end.
    return { rows: data.feeds, next: data.feeds.length ? data.lastpost : null };
  }, JSON.stringify(filters));

  // Any older copy is removed before the new one goes on top: [A] becomes [B, A], and a second
  // event for B still leaves a single B. Duplicates would also break the list, whose row keys are
  // the post keys.
  useFeedEvent("EVENT_NAME_FEED_NEW", ({ FeedKey, data }) => {
    // The list may already contain the post after a refresh.
    list.change((feeds) => [data, ...feeds.filter((feed) => feed.FeedKey !== FeedKey)]);
  });

  // Loading and failure are passed on only while there are no rows. Once there are some, they stay
  // on screen whatever the last request did.
  if (!list.rows.length) {
    return (
      <MiddleTextComponent
        look="FEEDS_LIST"
        isLoading={list.loading}
        hasFailed={list.failed}
        emptyText="FEEDS_LIST_EMPTY_TEXT"
        onRefresh={list.refresh}
      />
    );
  }
  return (
    <LongList
      contentContainerStyle={Theme.getStyle("FEEDS_LIST_ITEMS_BLOCK_STYLE")}
      showsVerticalScrollIndicator={false}
      initialNumToRender={4}
      windowSize={7}
      data={list.rows}
      keyExtractor={({ FeedKey }) => FeedKey}
      renderItem={({ item, index }) => (
        <FeedBlock
          look="FEEDS_LIST_ITEMS_ITEM"
          style={index === 0 && Theme.getStyle("FEEDS_LIST_ITEMS_ITEM_FIRST_STYLE")}
          picturesStyle={Theme.getStyle("FEEDS_LIST_ITEMS_ITEM_IMAGES_ITEMS_CONTAINER_BLOCK_STYLE")}
          andText="FEEDS_LIST_ITEM_AND_TEXT"
          otherText="FEEDS_LIST_ITEM_OTHER_TEXT"
          feed={item}
          onPressed={() => onFeedPressed(item)}
          onCommentsPressed={() => onFeedPressed(item)}
          onFeedOnwerPressed={onFeedOnwerPressed}
        />
      )}
      onRefresh={list.refresh}
      onEndReached={list.loadMore}
    />
  );
}
