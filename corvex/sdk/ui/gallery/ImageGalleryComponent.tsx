/*
 * Shows image messages as pages of a horizontal list, with a counter and buttons for the previous
 * and the next page. The outer component measures the available area, owns the current index and
 * renders the pager once the width is known. The pager changes that index from two sides, its
 * buttons and the scroll events of the list. The index in turn decides what the counter says,
 * which buttons exist and which pictures are loaded.
 */
import { Touchable } from "kit/layers/Touchable";
import { useRef, useState } from "react";
import { FlatList, Text, View } from "react-native";
import { messageKeyOf } from "../model/messages";
import type { ScreenProps } from "../router/screenOptions";
import { useCorvexSdk } from "../useCorvexSdk";
import { EmptyBlockComponent } from "../widgets/EmptyBlockComponent";
import { RemoteImage } from "../widgets/RemoteImage";
import { ScreenBlockComponent } from "../widgets/ScreenBlockComponent";
import { useHardwareBack } from "../widgets/useHardwareBack";

type Props = ScreenProps<"ImageGalleryComponent">;

/** The pictures of a chat, one at a time. */
export function ImageGalleryComponent(props: Props) {
  // `initialIndex` seeds the index once, so another value does not turn the page of a gallery that
  // is already open. A value of -1, like an empty list, shows the empty text instead of the pager.
  const { imageFiles, initialIndex, onBackButtonPressed, screenStyle } = props;
  const { CustomStyle, Language } = useCorvexSdk();
  // The width stays 0 until the first layout event, and the pager is held back until then, because
  // its page offsets are multiples of the width and the scroll position is divided by it.
  const [size, setSize] = useState({ width: 0, height: 0 });
  /**
   * The index is kept here and not in `Pager`. While a call hides the gallery, browsers report a width of 0, and
   * `Pager` is unmounted.
   */
  const [index, setIndex] = useState(initialIndex);
  useHardwareBack(props);
  return (
    <ScreenBlockComponent
      {...props}
      isDark
      screenStyle={[CustomStyle.getStyle("IMAGE_GALLERY_SCREEN_BLOCK_STYLE"), screenStyle]}
    >
      <View
        style={CustomStyle.getStyle("IMAGE_GALLERY_BLOCK_STYLE")}
        onLayout={({ nativeEvent: { layout } }) => setSize({ width: layout.width, height: layout.height })}
      >
        {imageFiles.length === 0 || initialIndex === -1 ? (
          <EmptyBlockComponent emptyText={Language.getText("IMAGE_GALLERY_EMPTY_TEXT")} />
        ) : size.width ? (
          <Pager imageFiles={imageFiles} index={index} setIndex={setIndex} size={size} />
        ) : null}
      </View>
      <Touchable
        style={CustomStyle.getStyle("IMAGE_GALLERY_CLOSE_BUTTON_BLOCK_STYLE")}
        accessibilityLabel={Language.getText("SPOKEN_CLOSE_TEXT")}
        onPress={onBackButtonPressed}
      >
        <Text style={CustomStyle.getStyle("IMAGE_GALLERY_CLOSE_BUTTON_TEXT_STYLE")}>×</Text>
      </Touchable>
    </ScreenBlockComponent>
  );
}

/**
 * `index` counts from 0, while the counter on the screen starts at 1. The width in `size` must not
 * be 0.
 */
interface PagerProps extends Pick<Props, "imageFiles"> {
  index: number;
  setIndex: (index: number) => void;
  size: { width: number; height: number };
}

/**
 * All pages have the same width, so `getItemLayout` can compute any position: at a width of 390,
 * page 2 starts at 780. This lets the list open at, or jump to, a page without having rendered
 * those before it. Pictures are rendered just for the current page and its direct neighbours, so
 * index 5 loads 4 to 6. Other pages, and messages without a file, keep an empty view of full size,
 * which leaves the offsets unchanged.
 */
function Pager({ imageFiles, index, setIndex, size }: PagerProps) {
  const { CustomStyle, FileConverter, Language } = useCorvexSdk();
  // The page length, the divisor for the scroll offset and the key of the list all use this width.
  // A change of the height alone resizes the pages but keeps the list.
  const { width } = size;
  const flatList = useRef<FlatList>(null);

  // Sets the index before the list reports the scroll, so that a quick second press turns to the next page.
  const showPage = (page: number) => {
    // The scroll event that follows confirms the same index: after a jump to page 2 at a width of
    // 390, 780 / 390 is 2. The jump is not animated, because offsets on the way would set the
    // index back to pages already left.
    setIndex(page);
    flatList.current?.scrollToIndex({ index: page, animated: false });
  };

  // During a swipe the index changes halfway between two pages: at a width of 390, an offset of
  // 580 gives 1.49 and rounds to 1, while 590 gives 1.51 and rounds to 2. The previous button is
  // missing on the first page and the next button on the last, which keeps the argument of
  // `showPage` within the list. A single picture gets neither counter nor buttons.
  return (
    <>
      <FlatList
        // When the phone is rotated, a new list starts at the same picture.
        key={width}
        ref={flatList}
        horizontal
        pagingEnabled
        showsHorizontalScrollIndicator={false}
        data={imageFiles}
        keyExtractor={(message) => messageKeyOf(message)}
        initialScrollIndex={index}
        initialNumToRender={1}
        windowSize={3}
        getItemLayout={(_, page) => ({ length: width, offset: width * page, index: page })}
        onScroll={({ nativeEvent: { contentOffset, layoutMeasurement } }) => {
          // Ignores the last scroll event if the list is already hidden: browsers report a width and offset of 0 then.
          if (layoutMeasurement.width) setIndex(Math.round(contentOffset.x / width));
        }}
        scrollEventThrottle={16}
        renderItem={({ item: { file }, index: page }) => (
          <View style={[CustomStyle.getStyle("IMAGE_GALLERY_ITEM_BLOCK_STYLE"), size]}>
            {file && Math.abs(page - index) <= 1 ? (
              <RemoteImage
                source={{ uri: file.url }}
                accessibilityLabel={file.name}
                style={[
                  CustomStyle.getStyle("IMAGE_GALLERY_ITEM_IMAGE_STYLE"),
                  FileConverter.ajustImageSizes(file, size),
                ]}
              />
            ) : null}
          </View>
        )}
      />
      {imageFiles.length > 1 ? (
        <>
          <View style={CustomStyle.getStyle("IMAGE_GALLERY_ITEM_TITLE_BLOCK_STYLE")}>
            <Text style={CustomStyle.getStyle("IMAGE_GALLERY_ITEM_TITLE_INDEX_STYLE")}>
              {`${index + 1}/${imageFiles.length}`}
            </Text>
          </View>
          {index > 0 ? (
            <Touchable
              style={CustomStyle.getStyle("IMAGE_GALLERY_PREVIOUS_BUTTON_STYLE")}
              accessibilityLabel={Language.getText("SPOKEN_PREVIOUS_TEXT")}
              onPress={() => showPage(index - 1)}
            >
              <Text style={CustomStyle.getStyle("IMAGE_GALLERY_CONTROL_BUTTON_TEXT_STYLE")}>‹</Text>
            </Touchable>
          ) : null}
          {index < imageFiles.length - 1 ? (
            <Touchable
              style={CustomStyle.getStyle("IMAGE_GALLERY_NEXT_BUTTON_STYLE")}
              accessibilityLabel={Language.getText("SPOKEN_NEXT_TEXT")}
              onPress={() => showPage(index + 1)}
            >
              <Text style={CustomStyle.getStyle("IMAGE_GALLERY_CONTROL_BUTTON_TEXT_STYLE")}>›</Text>
            </Touchable>
          ) : null}
        </>
      ) : null}
    </>
  );
}
