import type { NewFeed, NewFeedParams } from "./operations";
import type { TesselCore } from "./TesselCore";
import { type TesselFailure, TesselReturnCodes } from "./TesselReturnCodes";

type StoredPost = Pick<NewFeed, "feedkey" | "feeddata">;

/**
 * Stores a post and never twice. No answer is not a refusal: then the user's latest posts tell whether it has
 * arrived, also before it is sent again.
 */
export class NewPosts {
  /** The post whose fate is unknown, and the keys of those that were there before it. */
  private unanswered: { content: string; known: readonly string[] } | null = null;

  constructor(private readonly core: TesselCore) {}

  async create(post: NewFeedParams): Promise<StoredPost> {
    const mine = await this.readMine(post);
    const isRepeated = this.unanswered?.content === post.content;
    const known = (isRepeated && this.unanswered?.known) || mine.map(({ feedkey }) => feedkey);
    const findNew = (posts: StoredPost[]) => posts.find(({ feedkey }) => !known.includes(feedkey));

    const stored =
      findNew(mine) ?? (await this.send(post)) ?? findNew(await this.readMine(post).catch(() => []));
    this.unanswered = stored ? null : { content: post.content, known };
    if (!stored) throw new Error("The post may be stored or not");
    return stored;
  }

  /** Answers nothing when there was no answer. */
  private async send(post: NewFeedParams): Promise<StoredPost | undefined> {
    try {
      return (await this.core.feedNew(post)).data;
    } catch (error) {
      if ((error as TesselFailure).code !== TesselReturnCodes.RETURN_CODE_ERROR_HTTP_REQUEST) throw error;
    }
  }

  private async readMine(post: NewFeedParams): Promise<StoredPost[]> {
    const { data } = await this.core.feedGetList({ ...post, userid: this.core.connectedUser?.UserID });
    return data.feeds.map((feed) => ({ feedkey: feed.FeedKey, feeddata: feed }));
  }
}
