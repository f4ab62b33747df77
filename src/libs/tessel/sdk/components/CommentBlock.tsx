/*
 * Renders one comment of a post with the commenter's avatar, name, text, time and a like button. A
 * press on the button sends the comment's key to the service, and the answer goes out as an event,
 * not into local state. The number of likes therefore changes only when the parent passes an
 * updated comment.
 */
import { useAction } from "kit/hooks/useAction";
import { Text, View } from "react-native";
import type { FeedComment } from "../core/records";
import { useShowError, useTesselSdk } from "../useTesselSdk";
import { Avatar } from "./Avatar";
import { Likes } from "./Counter";
import { PostedAt } from "./PostedAt";

interface Props {
  feedkey: string;
  /**
   * The key under which the post's record of comments holds this one. The like request needs
   * nothing else.
   */
  commentkey: string;
  comment: FeedComment;
  /**
   * Adds an extra style to both the row and its content, so that the first comment can differ from
   * those below it.
   */
  isFirst: boolean;
}

export function CommentBlock({ feedkey, commentkey, comment, isFirst }: Props) {
  const { EventEmitter, TesselCore, Theme } = useTesselSdk();
  const showError = useShowError();
  const { run: likeComment } = useAction(
    async () => {
      const { data } = await TesselCore.feedLikeComment({ commentkey });
      // Runs only after the request has succeeded, because a rejected await leaves the function
      // first. The event carries both keys: one finds the post, the other the comment in it.
      EventEmitter.emit("EVENT_NAME_FEED_COMMENT_LIKED", { FeedKey: feedkey, CommentKey: commentkey, data });
    },
    { onError: () => showError("LIKE_COMMENT_ERROR_TEXT") },
  );

  return (
    <View
      style={[
        Theme.getStyle("FEED_DETAILS_CONTENT_COMMENTS_ITEM_BLOCK_STYLE"),
        isFirst && Theme.getStyle("FEED_DETAILS_CONTENT_COMMENTS_ITEM_FIRST_STYLE"),
      ]}
    >
      <Avatar user={comment} style={Theme.getStyle("FEED_DETAILS_CONTENT_COMMENTS_AVATAR_BLOCK_STYLE")} />
      <View
        style={[
          Theme.getStyle("FEED_DETAILS_CONTENT_COMMENTS_CONTENT_BLOCK_STYLE"),
          isFirst && Theme.getStyle("FEED_DETAILS_CONTENT_COMMENTS_CONTENT_FIRST_STYLE"),
        ]}
      >
        <Text style={Theme.getStyle("FEED_DETAILS_CONTENT_COMMENTS_CONTENT_NAME_TEXT_STYLE")}>
          {comment.UserFullName}
        </Text>
        <Text style={Theme.getStyle("FEED_DETAILS_CONTENT_COMMENTS_CONTENT_MESSAGE_TEXT_STYLE")}>
          {comment.Comment}
        </Text>
        <View style={Theme.getStyle("FEED_DETAILS_CONTENT_COMMENTS_CONTENT_BOTTOM_BLOCK_STYLE")}>
          <PostedAt
            time={comment.PostedAt}
            style={Theme.getStyle("FEED_DETAILS_CONTENT_COMMENTS_CONTENT_TIME_TEXT_STYLE")}
          />
          <Likes
            look="FEED_DETAILS_CONTENT_COMMENTS_CONTENT_LIKE"
            target={comment}
            textStyle={Theme.getStyle("FEED_DETAILS_CONTENT_COMMENTS_CONTENT_LIKE_BUTTON_TEXT_STYLE")}
            onPress={likeComment}
          />
        </View>
      </View>
    </View>
  );
}
