import { Touchable } from "kit/layers/Touchable";
import { Image, ScrollView, type StyleProp, View, type ViewStyle } from "react-native";
import type { NameWith } from "../themes/Theme";
import { pictureFrame } from "../tools/pictures";
import { useTesselSdk } from "../useTesselSdk";
import { FallbackImageComponent } from "./FallbackImageComponent";

interface Props {
  look: NameWith<"ITEMS_ITEM_IMAGE_STYLE">;
  /** The style of the row in which several pictures scroll. */
  rowStyle: StyleProp<ViewStyle>;
  pictures: { uri: string; width?: number; height?: number }[];
  /** The width of a single picture, or the height of several in a row. */
  side: number;
  /** The post of the pictures. When it changes, failed pictures are loaded again. */
  subject?: unknown;
  /** If set, each picture has a button to remove it. */
  onImageCancelButtonPressed?: (position: number) => void;
}

/** One picture, or several in a row that scrolls sideways. */
export function Pictures(props: Props) {
  const { look, rowStyle, pictures, side, subject, onImageCancelButtonPressed } = props;
  const { Language, Theme } = useTesselSdk();
  const isSingle = pictures.length === 1;
  const item = isSingle ? "ITEM" : "ITEMS_ITEM";
  const frames = pictures.map((picture, position) => (
    <View
      key={position}
      style={[
        Theme.getStyle(`${look}_${item}_BLOCK_STYLE`),
        !isSingle && position === 0 && Theme.getStyle(`${look}_ITEMS_ITEM_FIRST_STYLE`),
        pictureFrame(picture, side, isSingle),
      ]}
    >
      <FallbackImageComponent
        uri={picture.uri}
        defaultSource={Theme.getImage("IMAGE_PICTURE")}
        style={Theme.getStyle(`${look}_${item}_IMAGE_STYLE`)}
        subject={subject}
      />
      {onImageCancelButtonPressed ? (
        <Touchable
          style={Theme.getStyle(`NEW_FEED_IMAGES_${item}_CANCEL_BUTTON_BLOCK_STYLE`)}
          hitSlop={9}
          accessibilityLabel={`${Language.getText("SPOKEN_REMOVE_IMAGE_TEXT")} ${position + 1}`}
          onPress={() => onImageCancelButtonPressed(position)}
        >
          <Image
            source={Theme.getImage("IMAGE_X")}
            style={Theme.getStyle(`NEW_FEED_IMAGES_${item}_CANCEL_BUTTON_IMAGE_STYLE`)}
          />
        </Touchable>
      ) : null}
    </View>
  ));
  if (!frames.length) return null;
  return (
    <View style={Theme.getStyle(`${look}_BLOCK_STYLE`)}>
      {isSingle ? (
        frames
      ) : (
        <ScrollView
          horizontal
          showsHorizontalScrollIndicator={false}
          style={Theme.getStyle(`${look}_ITEMS_BLOCK_STYLE`)}
          contentContainerStyle={rowStyle}
        >
          {frames}
        </ScrollView>
      )}
    </View>
  );
}
