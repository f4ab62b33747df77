/** The ID of a user, or of a record of the application that embeds this SDK, such as a job. */
export type FeedId = number | string;

/** A picture of a post. */
export interface FeedPicture {
  url: string;
  /** Width and height are in pixels. The service may omit them. */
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

/** The comments by their keys, oldest first; an empty array if there are none. */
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

/** The user to whom the token belongs. The service may omit the ID. */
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
