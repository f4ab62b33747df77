/*
 * Lays out the pictures of a pack as square buttons and reports the name of the pressed one. The
 * names of the built-in pack are computed and point to the file server, while the pictures of a
 * downloaded pack are read from stickerStore after the first render.
 */
import { Touchable } from "kit/layers/Touchable";
import { maxScreenWidth } from "kit/look/tokens";
import type { StoredPicture } from "kit/platform/files/pictureStoreTypes";
import { useEffect, useState } from "react";
import { FlatList, useWindowDimensions, View } from "react-native";
import { useCorvexSdk } from "../useCorvexSdk";
import { RemoteImage } from "../widgets/RemoteImage";
import { stickerStore } from "./stickerStore";

interface Props {
  catId: number;
  isBuiltIn: boolean;
  onStickerPressed: (name: string) => void;
}

const stickerSize = 70;
/**
 * The names run from 001.png to 050.png.
 */
const builtInNames = Array.from({ length: 50 }, (_, index) => `${String(index + 1).padStart(3, "0")}.png`);

/** The stickers of one pack. */
export function StickerGrid({ catId, isBuiltIn, onStickerPressed }: Props) {
  const { CustomStyle, Language, linkConstants } = useCorvexSdk();
  // The initial value is computed once per instance, so a caller that switches packs has to mount
  // a new grid.
  const [pictures, setPictures] = useState<readonly StoredPicture[]>(() =>
    isBuiltIn
      ? builtInNames.map((name) => ({ name, uri: `${linkConstants.LINK_API_URL_STICKER}${catId}/${name}` }))
      : [],
  );
  // A failed read leaves the grid empty.
  useEffect(() => {
    if (!isBuiltIn) stickerStore.pictures(String(catId)).then(setPictures, () => {});
  }, [catId, isBuiltIn]);

  // A usable width of 390 gives 5 columns, as 390 / 70 is about 5.57, and a list 350 wide.
  const itemsPerLine = Math.floor(Math.min(useWindowDimensions().width, maxScreenWidth) / stickerSize);
  // FlatList does not support changing numColumns while mounted, so the key creates a new list
  // when the number of columns changes.
  return (
    <View style={CustomStyle.getStyle("CHAT_INPUT_STICKER_BOX_BODY_BLOCK_STYLE")}>
      <FlatList
        key={itemsPerLine}
        style={[
          CustomStyle.getStyle("CHAT_INPUT_STICKER_BOX_STICKERS_BLOCK_STYLE"),
          { width: itemsPerLine * stickerSize },
        ]}
        data={pictures}
        keyExtractor={({ name }) => name}
        numColumns={itemsPerLine}
        initialNumToRender={5}
        renderItem={({ item: { name, uri }, index }) => (
          <Touchable
            style={[
              CustomStyle.getStyle("CHAT_INPUT_STICKER_BOX_STICKERS_STICKER_BUTTON_STYLE"),
              { width: stickerSize, height: stickerSize },
            ]}
            accessibilityLabel={`${Language.getText("MESSAGE_TYPE_STICKER_TEXT")} ${index + 1}`}
            onPress={() => onStickerPressed(name)}
          >
            <RemoteImage
              source={{ uri }}
              resizeMode="contain"
              style={CustomStyle.getStyle("CHAT_INPUT_STICKER_BOX_STICKERS_STICKER_IMAGE_STYLE")}
            />
          </Touchable>
        )}
      />
    </View>
  );
}
