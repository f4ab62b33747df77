import type { NewFeed, NewFeedParams } from "./operations";
import type { TesselCore } from "./TesselCore";
import { type TesselFailure, TesselReturnCodes } from "./TesselReturnCodes";

type StoredPost = Pick<NewFeed, "feedkey" | "feeddata">;

const DAY_MS = 24 * 60 * 60 * 1000;

const hasNoResponse = (error: TesselFailure) =>
  error.code === TesselReturnCodes.RETURN_CODE_ERROR_HTTP_REQUEST;

const toAsciiLetters = (text: string) => text.replace(/\W/g, "");

/** Whether the HTML of a stored post has the text that the user typed. Compares only ASCII letters, digits and "_". */
const hasSameText = (html: string, typedText: string) =>
  toAsciiLetters(html.replace(/<[^>]*>|&#?\w+;/g, "")) === toAsciiLetters(typedText);

/**
 * Creates posts without duplicates. A post whose request got no response may have been stored all the same. So it is
 * looked for among the user's latest posts, both after the failure and before it is sent again.
 */
export class NewPosts {
  /**
   * The post that was sent but not confirmed by the server. `earlierKeys` are the keys of the posts that existed
   * before; undefined if they could not be loaded.
   */
  private unconfirmedPost: { content: string; earlierKeys?: readonly string[] } | null = null;

  constructor(private readonly core: TesselCore) {}

  async create(post: NewFeedParams): Promise<StoredPost> {
    const { content } = post;
    const previousAttempt = this.unconfirmedPost?.content === content ? this.unconfirmedPost : null;
    const ownPosts = await this.loadOwnPosts(post).catch((error) => {
      // At the first attempt, the post cannot have been stored before. So it is sent even if the service has rejected
      // the request for the list.
      if (previousAttempt || hasNoResponse(error)) throw error;
    });
    const { earlierKeys } = previousAttempt ?? { earlierKeys: ownPosts?.map(({ feedkey }) => feedkey) };
    // Usually, any post in the list that is not among the earlier ones is the sent post. But without a user ID, the
    // list has the posts of all users, and without the earlier keys, it may have older posts of the user. In both
    // cases, the text is compared, too.
    const isOwnList = earlierKeys && this.core.connectedUser?.UserID;
    const isNew = ({ feedkey, feeddata }: StoredPost) =>
      !earlierKeys?.includes(feedkey) && (isOwnList || hasSameText(feeddata.Content.Content, content));

    const storedPost =
      ownPosts?.find(isNew) ??
      (await this.send(post)) ??
      (await this.loadOwnPosts(post).catch(() => [])).find(isNew);
    this.unconfirmedPost = storedPost ? null : { content, earlierKeys };
    if (!storedPost) throw new Error("The service has not confirmed the post");
    return storedPost;
  }

  /** Resolves with undefined if there was no response. */
  private async send(post: NewFeedParams): Promise<StoredPost | undefined> {
    try {
      return (await this.core.feedNew(post)).data;
    } catch (error) {
      if (!hasNoResponse(error as TesselFailure)) throw error;
    }
  }

  private async loadOwnPosts(post: NewFeedParams): Promise<StoredPost[]> {
    const userid = this.core.connectedUser?.UserID;
    // The list contains the posts from before the time `t`. One day is added, because the newest posts would be missing
    // if the phone's clock is behind the server's.
    const { data } = await this.core.feedGetList({ ...post, userid, t: Date.now() + DAY_MS });
    return data.feeds.map((feed) => ({ feedkey: feed.FeedKey, feeddata: feed }));
  }
}
