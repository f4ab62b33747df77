/*
 * Draws an icon and a number as one pressable button. The general form takes its image and label
 * from the caller, while the likes form derives them from a record and passes the rest through.
 * Neither keeps state, so a press changes the number only if the caller then passes a new one.
 */
import { Touchable } from "kit/layers/Touchable";
import { Image, type StyleProp, Text, type TextStyle } from "react-native";
import type { FeedLikes } from "../core/records";
import type { TextKey } from "../languages/Language";
import type { NameWith } from "../themes/Theme";
import { useTesselSdk } from "../useTesselSdk";

interface Props {
  /**
   * The start of the style names: "X" selects X_BUTTON_BLOCK_STYLE and X_BUTTON_IMAGE_STYLE.
   */
  look: NameWith<"BUTTON_IMAGE_STYLE">;
  image: "IMAGE_LIKE" | "IMAGE_LIKED" | "IMAGE_COMMENT";
  /** What is counted. Used in the accessibility label. */
  label: TextKey;
  count: number;
  textStyle: StyleProp<TextStyle>;
  onPress: () => void;
}

export function Counter({ look, image, label, count, textStyle, onPress }: Props) {
  const { Language, Theme } = useTesselSdk();
  return (
    <Touchable
      style={Theme.getStyle(`${look}_BUTTON_BLOCK_STYLE`)}
      hitSlop={9}
      accessibilityLabel={`${Language.getText(label)}: ${count}`}
      onPress={onPress}
    >
      <Image source={Theme.getImage(image)} style={Theme.getStyle(`${look}_BUTTON_IMAGE_STYLE`)} />
      <Text style={textStyle}>{count}</Text>
    </Touchable>
  );
}

interface LikesProps extends Pick<Props, "look" | "textStyle" | "onPress"> {
  /** The post or comment whose likes are shown. */
  target: FeedLikes;
}

/**
 * The spread comes last, but its type holds only the look, text style and press handler, so it
 * cannot replace the derived props.
 */
export const Likes = ({ target: { isYouLiked, LikesCount }, ...props }: LikesProps) => (
  <Counter
    image={isYouLiked ? "IMAGE_LIKED" : "IMAGE_LIKE"}
    label={isYouLiked ? "SPOKEN_LIKED_TEXT" : "SPOKEN_LIKE_TEXT"}
    count={LikesCount}
    {...props}
  />
);
