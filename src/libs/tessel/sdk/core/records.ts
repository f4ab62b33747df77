/** Of a user or a record of the host. */
export type FeedId = number | string;

/** A picture of a post. */
export interface FeedPicture {
  url: string;
  /** In pixels; posts may come without. */
  width?: number;
  height?: number;
}

export interface FeedComment {
  UserID: FeedId;
  UserFullName: string;
  Comment: string;
  /** Seconds since the epoch. */
  PostedAt: number;
  isYouLiked: boolean;
  LikesCount: number;
}

/** By their keys, in the order in which they were written; an empty list when there are none. */
export type FeedComments = Record<string, FeedComment> | never[];

export interface FeedLikes {
  isYouLiked: boolean;
  LikesCount: number;
}

/** A post. */
export interface Feed extends FeedLikes {
  FeedKey: string;
  UserID: FeedId;
  UserFullName: string;
  /** Seconds since the epoch. */
  PostedAt: number;
  Content: {
    /** HTML. */
    Content: string;
    Image: FeedPicture[];
  };
  Comments: FeedComments;
  CommentCount: number;
}

/** Whom the service takes the token's owner for. It may not say. */
export interface FeedUser {
  UserID?: FeedId;
}

/** A picture on the device. */
export interface FeedFile {
  name: string;
  /** The MIME type. */
  type: string;
  uri: string;
}
