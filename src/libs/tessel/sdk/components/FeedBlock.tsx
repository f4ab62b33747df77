/*
 * Lays out one post: author, HTML text, pictures, a summary line, and buttons for likes and
 * comments. The parts read their styles by adding suffixes to one shared prefix, so the same code
 * serves both the list and the details. Likes are sent from here and announced as an event,
 * whereas presses on the post, its author or its comments are left to the parent. The post itself
 * is not changed here, so new numbers arrive through the props.
 */
import { useAction } from "kit/hooks/useAction";
import { Touchable } from "kit/layers/Touchable";
import { type StyleProp, Text, View, type ViewStyle } from "react-native";
import type { Feed, FeedId } from "../core/records";
import type { TextKey } from "../languages/Language";
import type { NameWith } from "../themes/Theme";
import { useScreenWidth, useShowError, useTesselSdk } from "../useTesselSdk";
import { Avatar } from "./Avatar";
import { Counter, Likes } from "./Counter";
import { Pictures } from "./Pictures";
import { PostedAt } from "./PostedAt";

/**
 * Gets only the owner's ID and name, not the post that was pressed.
 */
export type OwnerPressed = (owner: { UserID: FeedId; UserFullName: string }) => void;

interface Props {
  /**
   * The start of every style name below. For example, "FEEDS_LIST_ITEMS_ITEM" selects
   * FEEDS_LIST_ITEMS_ITEM_BLOCK_STYLE for the outer block.
   */
  look: NameWith<"HTML_CONTAINER_STYLE">;
  style?: StyleProp<ViewStyle>;
  /** The style of the row in which several pictures scroll. */
  picturesStyle: StyleProp<ViewStyle>;
  /** The keys of the texts "and" and "other" in the summary, such as "Linh and 5 other". */
  andText: TextKey;
  otherText: TextKey;
  feed: Feed;
  /**
   * If absent, the post is a plain view that does not react to presses, as on the details screen.
   */
  onPressed?: () => void;
  onCommentsPressed: () => void;
  /**
   * If absent, the avatar is shown without a button around it.
   */
  onFeedOnwerPressed?: OwnerPressed;
}

/** A post without its comments. */
export function FeedBlock(props: Props) {
  const { look, feed, onPressed, onCommentsPressed } = props;
  const { Delegate, EventEmitter, TesselCore, Theme } = useTesselSdk();
  const showError = useShowError();
  const { FeedKey, Content } = feed;
  const blockStyle = Theme.getStyle(`${look}_BLOCK_STYLE`);
  // The width left for the text and pictures after the padding on both sides. With a screen of 400
  // and a padding of 16, it is 400 - 32 = 368. The theme's block style must have a numeric
  // paddingHorizontal, or the result is NaN. Padding added through the style prop is not
  // subtracted.
  const width = useScreenWidth() - 2 * blockStyle.paddingHorizontal;
  const style = [blockStyle, props.style];
  // Shared by the like and comment buttons. "as const" keeps the look as a template literal type;
  // as a plain string it would not fit the prop of the buttons.
  const counter = {
    look: `${look}_NUMBERS_ITEMS_ITEM`,
    textStyle: Theme.getStyle(`${look}_NUMBERS_ITEMS_ITEM_NUMBER_TEXT_STYLE`),
  } as const;

  const { run: likeFeed } = useAction(
    async () => {
      const { data } = await TesselCore.feedLike({ feedkey: FeedKey });
      // Emitted only after the service has accepted the like, so a failed request leaves the
      // numbers alone and shows an error.
      EventEmitter.emit("EVENT_NAME_FEED_LIKED", { FeedKey, data });
    },
    { onError: () => showError("LIKE_FEED_ERROR_TEXT") },
  );

  // Built once, because the same content goes into either a plain view or a touchable one below.
  const post = (
    <>
      <Author {...props} />
      <View style={Theme.getStyle(`${look}_HTML_CONTAINER_STYLE`)}>
        <Delegate.Html html={Content.Content} contentWidth={width} />
      </View>
      <Pictures
        look={`${look}_IMAGES`}
        rowStyle={props.picturesStyle}
        pictures={Content.Image.map(({ url, ...size }) => ({ uri: url, ...size }))}
        side={width}
        subject={feed}
      />
      <View style={Theme.getStyle(`${look}_NUMBERS_BLOCK_STYLE`)}>
        <Summary {...props} />
        <View style={Theme.getStyle(`${look}_NUMBERS_ITEMS_BLOCK_STYLE`)}>
          <View style={Theme.getStyle(`${look}_NUMBERS_ITEMS_ITEM_BLOCK_STYLE`)}>
            <Likes {...counter} target={feed} onPress={likeFeed} />
          </View>
          <View
            style={[
              Theme.getStyle(`${look}_NUMBERS_ITEMS_ITEM_BLOCK_STYLE`),
              Theme.getStyle(`${look}_NUMBERS_ITEMS_ITEM_MARGIN_STYLE`),
            ]}
          >
            <Counter
              {...counter}
              image="IMAGE_COMMENT"
              label="SPOKEN_COMMENTS_TEXT"
              count={feed.CommentCount}
              onPress={onCommentsPressed}
            />
          </View>
        </View>
      </View>
    </>
  );
  if (!onPressed) return <View style={style}>{post}</View>;
  return (
    <Touchable
      style={style}
      // Not a button for screen readers, because they could not reach the buttons and links inside it. They can open
      // the post with its Comments button.
      accessible={false}
      accessibilityRole="none"
      tabIndex={-1}
      onPress={onPressed}
    >
      {post}
    </Touchable>
  );
}

function Author({ look, feed, onFeedOnwerPressed }: Props) {
  const { Theme } = useTesselSdk();
  // The time is renamed because PostedAt is also the component that shows it, and the field would
  // hide that component here.
  const { UserID, UserFullName, PostedAt: time } = feed;
  const avatar = <Avatar user={feed} style={Theme.getStyle(`${look}_INFORMATION_AUTHOR_AVATAR_STYLE`)} />;
  return (
    <View style={Theme.getStyle(`${look}_INFORMATION_BLOCK_STYLE`)}>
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
      <View style={Theme.getStyle(`${look}_INFORMATION_TEXTS_BLOCK_STYLE`)}>
        <Text style={Theme.getStyle(`${look}_INFORMATION_AUTHOR_NAME_TEXT_STYLE`)}>{UserFullName}</Text>
        <PostedAt time={time} style={Theme.getStyle(`${look}_INFORMATION_CREATED_DATE_TEXT_STYLE`)} />
      </View>
    </View>
  );
}

/**
 * The name of the first commenter and the sum of all likes and comments. For example, "Linh and 5 other" stands for 3
 * likes and 2 comments.
 */
function Summary({ look, feed, andText, otherText }: Props) {
  const { Language, Theme } = useTesselSdk();
  const { Comments, CommentCount, LikesCount } = feed;
  // Undefined if there are no comments. The words are then undefined too, and the line stays empty
  // even if the post has likes.
  const [firstComment] = Object.values(Comments);
  const words = firstComment && [
    firstComment.UserFullName,
    Language.getText(andText),
    CommentCount + LikesCount,
    Language.getText(otherText),
  ];
  return (
    <Text numberOfLines={1} style={Theme.getStyle(`${look}_NUMBERS_TEXT_STYLE`)}>
      {words?.join(" ")}
    </Text>
  );
}
