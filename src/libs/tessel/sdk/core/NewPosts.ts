import type { NewFeed, NewFeedParams } from "./operations";
import type { TesselCore } from "./TesselCore";
import { type TesselFailure, TesselReturnCodes } from "./TesselReturnCodes";

type StoredPost = Pick<NewFeed, "feedkey" | "feeddata">;

const day = 24 * 60 * 60 * 1000;

const hasNoAnswer = (error: TesselFailure) => error.code === TesselReturnCodes.RETURN_CODE_ERROR_HTTP_REQUEST;

const letters = (text: string) => text.replace(/\W/g, "");

/** Whether the service has made this HTML of what the user typed. */
const isMadeOf = (html: string, typed: string) =>
  letters(html.replace(/<[^>]*>|&#?\w+;/g, "")) === letters(typed);

/**
 * Stores a post and never twice. No answer is not a refusal: then the user's latest posts tell whether it has
 * arrived, also before it is sent again.
 */
export class NewPosts {
  /** The post whose fate is unknown, and the keys of those that were there before it, if they could be read. */
  private unanswered: { content: string; known?: readonly string[] } | null = null;

  constructor(private readonly core: TesselCore) {}

  async create(post: NewFeedParams): Promise<StoredPost> {
    const { content } = post;
    const lost = this.unanswered?.content === content ? this.unanswered : null;
    const mine = await this.readMine(post).catch((error) => {
      // What was never sent cannot be there, whatever the list would say.
      if (lost || hasNoAnswer(error)) throw error;
    });
    const { known } = lost ?? { known: mine?.map(({ feedkey }) => feedkey) };
    // To a user whom it does not know, the service shows the posts of all: only the words tell which is his.
    const areMine = known && this.core.connectedUser?.UserID;
    const isNew = ({ feedkey, feeddata }: StoredPost) =>
      !known?.includes(feedkey) && (areMine || isMadeOf(feeddata.Content.Content, content));

    const stored =
      mine?.find(isNew) ?? (await this.send(post)) ?? (await this.readMine(post).catch(() => [])).find(isNew);
    this.unanswered = stored ? null : { content, known };
    if (!stored) throw new Error("The post may be stored or not");
    return stored;
  }

  /** Answers nothing when there was no answer. */
  private async send(post: NewFeedParams): Promise<StoredPost | undefined> {
    try {
      return (await this.core.feedNew(post)).data;
    } catch (error) {
      if (!hasNoAnswer(error as TesselFailure)) throw error;
    }
  }

  private async readMine(post: NewFeedParams): Promise<StoredPost[]> {
    const userid = this.core.connectedUser?.UserID;
    // The clock of a phone may be behind the service's.
    const { data } = await this.core.feedGetList({ ...post, userid, t: Date.now() + day });
    return data.feeds.map((feed) => ({ feedkey: feed.FeedKey, feeddata: feed }));
  }
}
