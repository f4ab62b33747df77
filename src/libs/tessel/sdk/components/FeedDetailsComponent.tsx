/*
 * Loads one post by its key and shows it with its comments and an input for a new one. The outer
 * component waits for a connected user and gives the inner one the post's key, so another post
 * starts with fresh state. The inner one treats the post as a list of at most one row, which lets
 * it share the loading hook of the post list. Refs link the parts: the comments button focuses the
 * input, and a stored comment makes the next change of the content's size scroll to the end.
 */
import { KeyboardAvoidingBlock } from "kit/platform/input/KeyboardAvoidingBlock";
import { keyboardDismissMode } from "kit/platform/input/keyboardDismissMode";
import { RefreshControl } from "kit/platform/input/RefreshControl";
import { useRef } from "react";
import { ScrollView, type TextInput, View } from "react-native";
import { type TesselFailure, TesselReturnCodes } from "../core/TesselReturnCodes";
import { useTesselSdk } from "../useTesselSdk";
import { CommentBlock } from "./CommentBlock";
import { ConnectedBlock } from "./ConnectedBlock";
import { FeedBlock, type OwnerPressed } from "./FeedBlock";
import { MiddleTextComponent } from "./MiddleTextComponent";
import { NewCommentBlock } from "./NewCommentBlock";
import { useFeeds } from "./useFeeds";

interface Props {
  /** The key of the post. Without it, "Not found" is shown. */
  feedkey?: string;
  onFeedOnwerPressed?: OwnerPressed;
}

/** Returns null if the service has rejected the request, because there is no such post. Rethrows other errors. */
function nullIfRejected(error: TesselFailure): null {
  // A rejected post becomes null and then an empty list, so the user sees the empty message and
  // not an error with a retry button.
  if (error.code === TesselReturnCodes.RETURN_CODE_ERROR_UNEXPECTED_RECEIVED_DATA) return null;
  throw error;
}

/** A post with its comments, and an input for a new comment. */
export function FeedDetailsComponent(props: Props) {
  return (
    <ConnectedBlock look="FEEDS_DETAILS" emptyText="FEED_DETAILS_EMPTY_TEXT">
      <FeedDetails key={props.feedkey} {...props} />
    </ConnectedBlock>
  );
}

/**
 * A missing key becomes an empty string, so both take the same path below.
 */
function FeedDetails({ feedkey = "", onFeedOnwerPressed }: Props) {
  const { TesselCore, Theme } = useTesselSdk();
  const scrollView = useRef<ScrollView>(null);
  const input = useRef<TextInput>(null);
  // A ref and not state, because setting it must not cause a render.
  const hasCommented = useRef(false);
  const {
    rows: [feed],
    loading,
    failed,
    refresh,
  } = useFeeds(async () => {
    // Without a key no request is sent, and the empty result leads to the empty message.
    if (!feedkey) return { rows: [], next: null };
    // The handler is the second argument of then, so it sees only a failure of the request, not an
    // error thrown while the answer is read.
    const feed = await TesselCore.feedView({ feedkey }).then(({ data }) => data.feed, nullIfRejected);
    // There is never a second page, so next is null.
    return { rows: feed ? [feed] : [], next: null };
  });

  // Runs whenever the height of the content changes, which also happens when something other than
  // a comment grows. It scrolls only if the flag is set, and clears it so that later changes do
  // not move the reader away.
  const scrollToNewComment = () => {
    if (hasCommented.current) scrollView.current?.scrollToEnd();
    hasCommented.current = false;
  };
  // The comment input stands outside the condition and is only hidden while there is no post. It
  // thus stays mounted, and a text typed before is not lost.
  return (
    <KeyboardAvoidingBlock automaticOffset style={Theme.getStyle("FEED_DETAILS_BLOCK_STYLE")}>
      <View style={Theme.getStyle("FEED_DETAILS_DATA_BLOCK_STYLE")}>
        {feed ? (
          <ScrollView
            ref={scrollView}
            style={Theme.getStyle("FEED_DETAILS_CONTENT_BLOCK_STYLE")}
            contentContainerStyle={Theme.getStyle("FEED_DETAILS_CONTENT_CONTAINER_BLOCK_STYLE")}
            showsVerticalScrollIndicator={false}
            keyboardDismissMode={keyboardDismissMode}
            keyboardShouldPersistTaps="handled"
            refreshControl={<RefreshControl refreshing={false} onRefresh={refresh} />}
            onContentSizeChange={scrollToNewComment}
          >
            <FeedBlock
              look="FEED_DETAILS_CONTENT_MAIN"
              picturesStyle={Theme.getStyle("FEED_DETAILS_CONTENT_MAIN_IMAGES_ITEMS_CONTAINER_STYLE")}
              andText="FEED_DETAILS_AND_TEXT"
              otherText="FEED_DETAILS_OTHER_TEXT"
              feed={feed}
              onCommentsPressed={() => input.current?.focus()}
              onFeedOnwerPressed={onFeedOnwerPressed}
            />
            <View style={Theme.getStyle("FEED_DETAILS_CONTENT_COMMENTS_BLOCK_STYLE")}>
              {Object.entries(feed.Comments).map(([key, comment], position) => (
                <CommentBlock
                  key={key}
                  feedkey={feedkey}
                  commentkey={key}
                  comment={comment}
                  isFirst={position === 0}
                />
              ))}
            </View>
          </ScrollView>
        ) : (
          <MiddleTextComponent
            look="FEEDS_DETAILS"
            isLoading={loading}
            hasFailed={failed}
            emptyText="FEED_DETAILS_EMPTY_TEXT"
            onRefresh={refresh}
          />
        )}
        <NewCommentBlock
          show={Boolean(feed)}
          feedkey={feedkey}
          comments={feed?.Comments ?? []}
          inputRef={input}
          onCommented={() => {
            // Only marks the wish to scroll. The new comment has not been laid out yet, so
            // scrolling right here would stop at the old end.
            hasCommented.current = true;
          }}
        />
      </View>
    </KeyboardAvoidingBlock>
  );
}
