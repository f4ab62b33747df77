import type { Feed, FeedComments, FeedFile, FeedId, FeedLikes, FeedUser } from "./records";
import type { Rule } from "./Validator";

/** One request to the service. */
export interface Operation<Params extends object, Data, Reply = Data> {
  /** The name of the operation in logs and error messages. */
  label: string;
  method: "get" | "post";
  path: string;
  /** The validation rules of all parameters, which are sent in this order. */
  rules: Record<keyof Params, Rule>;
  /** Converts the response before the caller receives it. By default, it is not changed. */
  read?: (response: Reply) => Data;
}

const operation = <Params extends object, Data, Reply = Data>(definition: Operation<Params, Data, Reply>) =>
  definition;

const text: Rule = { dataTypes: ["string"] };
const requiredText: Rule = { ...text, required: true };
const id: Rule = { dataTypes: ["number", "string"] };
const flag: Rule = { dataTypes: ["number"], in: [0, 1] };

export interface SubscriberParams {
  clientid: string;
  userid: FeedId;
  fullname: string;
  domain?: string;
  password?: string;
  email?: string;
  mobile?: string;
  nickname?: string;
  socketid?: string;
  title?: string;
  tag?: string;
  department?: string;
}

/** The IDs that link a post to a record of the host application, such as a call. */
interface RecordLinks {
  convoid?: FeedId;
  moduleid?: FeedId;
  recordid?: FeedId;
  channelid?: FeedId;
  typeid?: FeedId;
}

export interface FeedFilters extends RecordLinks {
  clientid?: string;
  userid?: FeedId;
}

/** Optional fields that a host can set for a new post. */
export interface FeedFields extends RecordLinks {
  touserid?: FeedId;
  deptid?: FeedId;
  islike?: 0 | 1;
  /**
   * 0 hides the post from the general feed. It is then listed only with the record that it is linked to, such as a
   * call.
   */
  ispublic?: 0 | 1;
  location?: string;
}

export interface NewFeedParams extends FeedFields {
  content: string;
  image?: FeedFile[];
}

export interface NewFeed {
  feedid: FeedId;
  feedkey: string;
  feeddata: Feed;
}

interface FeedPage {
  feeds: Feed[];
  /** The cursor of the next page; null after the last one. */
  lastpost: number | null;
}

export interface NewComment {
  /** All of the post's comments. */
  Comments: FeedComments;
  CommentCount: number;
}

/** Removes null entries, which the service may send in place of deleted records. */
const withoutNulls = <Entry>(list: readonly Entry[]) => list.filter((entry) => entry !== null);

/** The service may send a number as text, or omit it instead of 0. */
const toNumber = (value: number | null | undefined) => Number(value ?? 0);

const readLikes = <Reply extends FeedLikes>(response: Reply): Reply => ({
  ...response,
  LikesCount: toNumber(response.LikesCount),
});

const readComments = <Reply extends { Comments: FeedComments }>(response: Reply): Reply => ({
  ...response,
  Comments: Object.fromEntries(Object.entries(response.Comments ?? []).filter(([, comment]) => comment)),
});

const readFeed = ({ Content, CommentCount, ...feed }: Feed): Feed => ({
  ...readLikes(readComments(feed)),
  Content: {
    Content: Content?.Content ?? "",
    Image: Array.isArray(Content?.Image) ? withoutNulls(Content.Image) : [],
  },
  CommentCount: toNumber(CommentCount),
});

export const ConnectionHandler = {
  newSubscriber: operation<SubscriberParams, { token: string }>({
    label: "Connection new subscriber",
    method: "post",
    path: "connection/newsubscriber",
    rules: {
      clientid: requiredText,
      domain: text,
      userid: { dataTypes: ["string", "number"], required: true },
      password: text,
      email: text,
      mobile: text,
      fullname: requiredText,
      nickname: text,
      socketid: text,
      title: text,
      tag: text,
      department: text,
    },
  }),
};

export const UserHandler = {
  getInfo: operation<{ userid?: FeedId }, { user: FeedUser }, { data?: FeedUser }>({
    label: "User get info",
    method: "get",
    path: "user/info",
    rules: { userid: id },
    read: ({ data }) => ({ user: data ?? {} }),
  }),
};

export const FeedHandler = {
  new: operation<NewFeedParams, NewFeed>({
    label: "Feed new",
    method: "post",
    path: "feed/newfeed",
    rules: {
      content: requiredText,
      touserid: id,
      typeid: id,
      channelid: id,
      deptid: id,
      convoid: id,
      moduleid: id,
      recordid: id,
      islike: flag,
      ispublic: flag,
      location: text,
      image: { dataTypes: ["array"] },
    },
    read: ({ feeddata, ...response }) => ({
      ...response,
      feeddata: { ...readFeed(feeddata), Comments: [], isYouLiked: false },
    }),
  }),

  getList: operation<FeedFilters & { t: number }, FeedPage>({
    label: "Feed get list",
    method: "get",
    path: "feed/getfeeds",
    rules: {
      t: { dataTypes: ["number"] },
      clientid: text,
      userid: id,
      moduleid: id,
      recordid: id,
      convoid: id,
      channelid: id,
      typeid: id,
    },
    read: ({ feeds, lastpost, ...response }) => ({
      ...response,
      lastpost: toNumber(lastpost) || null,
      feeds: withoutNulls(feeds).map(readFeed),
    }),
  }),

  view: operation<{ feedkey: string }, { feed: Feed }>({
    label: "Feed view",
    method: "get",
    path: "feed/viewfeed",
    rules: { feedkey: requiredText },
    read: ({ feed }) => ({ feed: readFeed(feed) }),
  }),

  like: operation<{ feedkey: string }, FeedLikes>({
    label: "Feed like",
    method: "post",
    path: "feed/like",
    rules: { feedkey: requiredText },
    read: readLikes,
  }),

  comment: operation<{ feedkey: string; comment: string }, NewComment>({
    label: "Feed comment",
    method: "post",
    path: "feed/comment",
    rules: { feedkey: requiredText, comment: requiredText },
    read: (response) => ({ ...readComments(response), CommentCount: toNumber(response.CommentCount) }),
  }),

  getComments: operation<{ feedkey: string }, { Comments: FeedComments }>({
    label: "Feed get comments",
    method: "post",
    path: "feed/getcomments",
    rules: { feedkey: requiredText },
    read: readComments,
  }),

  likeComment: operation<{ commentkey: string }, FeedLikes>({
    label: "Feed like comment",
    method: "post",
    path: "feed/likecomment",
    rules: { commentkey: requiredText },
    read: readLikes,
  }),
};
