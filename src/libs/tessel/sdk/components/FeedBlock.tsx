import { useAction } from "kit/hooks/useAction";
import { Touchable } from "kit/layers/Touchable";
import { Text, View } from "react-native";
import type { Feed, FeedId } from "../core/records";
import { useScreenWidth, useTellError, useTesselSdk } from "../useTesselSdk";
import { Avatar } from "./Avatar";
import { Counter, Likes } from "./Counter";
import { Pictures } from "./Pictures";
import { PostedAt } from "./PostedAt";

export type OwnerPressed = (owner: { UserID: FeedId; UserFullName: string }) => void;

interface Props {
  feed: Feed;
  onPressed?: () => void;
  onCommentsPressed: () => void;
  onFeedOnwerPressed?: OwnerPressed;
}

/** A post without its comments. */
export function FeedBlock({ feed, onPressed, onCommentsPressed, onFeedOnwerPressed }: Props) {
  const { Delegate, EventEmitter, TesselCore, Theme } = useTesselSdk();
  const tellError = useTellError();
  const { FeedKey, Content } = feed;
  const style = Theme.getStyle("FEED_BLOCK_STYLE");
  const width = useScreenWidth() - 2 * style.paddingHorizontal;

  const { run: likeFeed } = useAction(
    async () => {
      const { data } = await TesselCore.feedLike({ feedkey: FeedKey });
      EventEmitter.emit("EVENT_NAME_FEED_LIKED", { FeedKey, data });
    },
    { onError: () => tellError("LIKE_FEED_ERROR_TEXT") },
  );

  const post = (
    <>
      <Author feed={feed} onFeedOnwerPressed={onFeedOnwerPressed} />
      <Delegate.Html html={Content.Content} contentWidth={width} />
      <Pictures
        pictures={Content.Image.map(({ url, ...size }) => ({ uri: url, ...size }))}
        side={width}
        subject={feed}
      />
      <View style={Theme.getStyle("FEED_NUMBERS_BLOCK_STYLE")}>
        <Summary feed={feed} />
        <Likes liked={feed} onPress={likeFeed} />
        <Counter
          image="IMAGE_COMMENT"
          label="SPOKEN_COMMENTS_TEXT"
          count={feed.CommentCount}
          onPress={onCommentsPressed}
        />
      </View>
    </>
  );
  if (!onPressed) return <View style={style}>{post}</View>;
  return (
    <Touchable
      style={style}
      // A screen reader would not find the buttons and links in a button; the comments lead on as well.
      accessible={false}
      accessibilityRole="none"
      tabIndex={-1}
      onPress={onPressed}
    >
      {post}
    </Touchable>
  );
}

function Author({ feed, onFeedOnwerPressed }: Pick<Props, "feed" | "onFeedOnwerPressed">) {
  const { Theme } = useTesselSdk();
  const { UserID, UserFullName, PostedAt: time } = feed;
  const avatar = <Avatar user={feed} style={Theme.getStyle("FEED_INFORMATION_AUTHOR_AVATAR_STYLE")} />;
  return (
    <View style={Theme.getStyle("FEED_INFORMATION_BLOCK_STYLE")}>
      {onFeedOnwerPressed ? (
        <Touchable
          accessibilityLabel={UserFullName}
          onPress={() => onFeedOnwerPressed({ UserID, UserFullName })}
        >
          {avatar}
        </Touchable>
      ) : (
        avatar
      )}
      <View style={Theme.getStyle("FEED_INFORMATION_TEXTS_BLOCK_STYLE")}>
        <Text style={Theme.getStyle("FEED_INFORMATION_AUTHOR_NAME_TEXT_STYLE")}>{UserFullName}</Text>
        <PostedAt time={time} style={Theme.getStyle("FEED_INFORMATION_CREATED_DATE_TEXT_STYLE")} />
      </View>
    </View>
  );
}

/** Such as "Linh and 5 other". */
function Summary({ feed: { Comments, CommentCount, LikesCount } }: Pick<Props, "feed">) {
  const { Language, Theme } = useTesselSdk();
  const [first] = Object.values(Comments);
  const words = first && [
    first.UserFullName,
    Language.getText("FEEDS_LIST_ITEM_AND_TEXT"),
    CommentCount + LikesCount,
    Language.getText("FEEDS_LIST_ITEM_OTHER_TEXT"),
  ];
  return (
    <Text numberOfLines={1} style={Theme.getStyle("FEED_NUMBERS_TEXT_STYLE")}>
      {words?.join(" ")}
    </Text>
  );
}
