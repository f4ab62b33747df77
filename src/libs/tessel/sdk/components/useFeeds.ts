import { type ListPart, usePagedList } from "kit/hooks/usePagedList";
import { useEffect, useEffectEvent, useState } from "react";
import type { Feed } from "../core/records";
import { isMeasured, measure } from "../tools/pictures";
import { useFeedEvent } from "../useTesselSdk";

/**
 * Posts that keep up with what happens to them, wherever it happens. A screen of one post is a list of one.
 *
 * @param load is given null for the beginning of the list
 * @param filter a text that stands for everything `load` asks by
 */
export function useFeeds(load: (from: number | null) => Promise<ListPart<Feed, number | null>>, filter = "") {
  const list = usePagedList<Feed, number | null>(load, filter, null);

  const changeFeed = (key: string, update: (feed: Feed) => Partial<Feed>) =>
    list.change((feeds) => feeds.map((feed) => (feed.FeedKey === key ? { ...feed, ...update(feed) } : feed)));

  /** Posts may come without the sizes of their pictures. */
  const [measured] = useState(() => new WeakSet<Feed["Content"]>());
  const measurePictures = useEffectEvent((feeds: Feed[]) => {
    for (const { FeedKey, Content } of feeds) {
      if (measured.has(Content) || Content.Image.every(isMeasured)) continue;
      measured.add(Content);
      measure(Content.Image).then((Image) => changeFeed(FeedKey, () => ({ Content: { ...Content, Image } })));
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
