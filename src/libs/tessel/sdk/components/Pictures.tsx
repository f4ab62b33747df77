import { Touchable } from "kit/layers/Touchable";
import { Image, ScrollView, View } from "react-native";
import { pictureFrame } from "../tools/pictures";
import { useTesselSdk } from "../useTesselSdk";
import { FallbackImageComponent } from "./FallbackImageComponent";

interface Props {
  pictures: { uri: string; width?: number; height?: number }[];
  /** How wide one picture is, and how high several are. */
  side: number;
  /** The post that has them. */
  subject?: unknown;
  /** Draws a button on each picture. */
  onImageCancelButtonPressed?: (position: number) => void;
  disabled?: boolean;
}

/** One picture, or several in a row that scrolls sideways. */
export function Pictures({ pictures, side, subject, onImageCancelButtonPressed, disabled }: Props) {
  const { Language, Theme } = useTesselSdk();
  const isAlone = pictures.length === 1;
  const frames = pictures.map((picture, position) => (
    <View key={position} style={pictureFrame(picture, side, isAlone)}>
      <FallbackImageComponent
        uri={picture.uri}
        defaultSource={Theme.getImage("IMAGE_PICTURE")}
        style={Theme.getStyle("PICTURES_ITEM_IMAGE_STYLE")}
        subject={subject}
      />
      {onImageCancelButtonPressed ? (
        <Touchable
          style={Theme.getStyle("PICTURES_ITEM_CANCEL_BUTTON_BLOCK_STYLE")}
          hitSlop={9}
          accessibilityLabel={`${Language.getText("SPOKEN_REMOVE_IMAGE_TEXT")} ${position + 1}`}
          disabled={disabled}
          onPress={() => onImageCancelButtonPressed(position)}
        >
          <Image
            source={Theme.getImage("IMAGE_X")}
            style={Theme.getStyle("PICTURES_ITEM_CANCEL_BUTTON_IMAGE_STYLE")}
          />
        </Touchable>
      ) : null}
    </View>
  ));
  if (frames.length < 2) return frames;
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      contentContainerStyle={Theme.getStyle("PICTURES_ITEMS_CONTAINER_STYLE")}
    >
      {frames}
    </ScrollView>
  );
}
