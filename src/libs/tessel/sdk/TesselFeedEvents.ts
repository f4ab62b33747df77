import type { NewComment } from "./core/operations";
import type { Feed, FeedLikes } from "./core/records";

/** New posts, comments and likes. All lists and screens of posts update themselves on these events. */
export interface TesselFeedEvents {
  EVENT_NAME_FEED_NEW: { FeedKey: string; data: Feed };
  EVENT_NAME_FEED_LIKED: { FeedKey: string; data: FeedLikes };
  EVENT_NAME_FEED_COMMENT_NEW: { FeedKey: string; data: NewComment };
  EVENT_NAME_FEED_COMMENT_LIKED: { FeedKey: string; CommentKey: string; data: FeedLikes };
}

/** The names of the events. The host application can also listen to them. */
export const TesselFeedEventNames = {
  EVENT_NAME_FEED_NEW: "EVENT_NAME_FEED_NEW",
  EVENT_NAME_FEED_LIKED: "EVENT_NAME_FEED_LIKED",
  EVENT_NAME_FEED_COMMENT_NEW: "EVENT_NAME_FEED_COMMENT_NEW",
  EVENT_NAME_FEED_COMMENT_LIKED: "EVENT_NAME_FEED_COMMENT_LIKED",
} as const satisfies { [Name in keyof TesselFeedEvents]: Name };
