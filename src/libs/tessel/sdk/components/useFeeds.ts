import { type ListPart, usePagedList } from "kit/hooks/usePagedList";
import { useEffect, useEffectEvent, useState } from "react";
import type { Feed } from "../core/records";
import { addMissingSizes, isMeasured } from "../tools/pictures";
import { useFeedEvent } from "../useTesselSdk";

/**
 * An infinite list of posts that updates itself when a post is liked or commented on, even if that happens on another
 * screen. The screen of a single post uses it as a list with one row.
 *
 * @param load receives the cursor of the next part, or null for the first one
 * @param filter identifies the request parameters of `load`; when it changes, the list is loaded again from the start
 */
export function useFeeds(
  load: (cursor: number | null) => Promise<ListPart<Feed, number | null>>,
  filter = "",
) {
  const list = usePagedList<Feed, number | null>(load, filter, null);

  const changeFeed = (key: string, update: (feed: Feed) => Partial<Feed>) =>
    list.change((feeds) => feeds.map((feed) => (feed.FeedKey === key ? { ...feed, ...update(feed) } : feed)));

  /** The posts whose pictures have been measured, because the service did not send their sizes. */
  const [measured] = useState(() => new WeakSet<Feed["Content"]>());
  const measurePictures = useEffectEvent((feeds: Feed[]) => {
    for (const { FeedKey, Content } of feeds) {
      if (measured.has(Content) || Content.Image.every(isMeasured)) continue;
      measured.add(Content);
      addMissingSizes(Content.Image).then((Image) =>
        changeFeed(FeedKey, () => ({ Content: { ...Content, Image } })),
      );
    }
  });
  useEffect(() => measurePictures(list.rows), [list.rows]);

  useFeedEvent("EVENT_NAME_FEED_LIKED", ({ FeedKey, data: { isYouLiked, LikesCount } }) =>
    changeFeed(FeedKey, () => ({ isYouLiked, LikesCount })),
  );
  useFeedEvent("EVENT_NAME_FEED_COMMENT_NEW", ({ FeedKey, data: { Comments, CommentCount } }) =>
    changeFeed(FeedKey, () => ({ Comments, CommentCount })),
  );
  useFeedEvent("EVENT_NAME_FEED_COMMENT_LIKED", ({ FeedKey, CommentKey, data: { isYouLiked, LikesCount } }) =>
    changeFeed(FeedKey, ({ Comments }) => ({
      Comments: Object.fromEntries(
        Object.entries(Comments).map(([key, comment]) => [
          key,
          key === CommentKey ? { ...comment, isYouLiked, LikesCount } : comment,
        ]),
      ),
    })),
  );
  return list;
}
