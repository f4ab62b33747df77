/*
 * Lists the offered packs that match the search text and lets the user open one, or remove it if
 * it is downloaded. The offered packs and the downloaded ids come from two hooks and meet in the
 * rows, where each pack's id is looked up among the downloaded ones. Apart from the search text
 * the component holds no state of its own, so the filter runs again on each render. Downloading is
 * left to the details screen, which a press on a row opens.
 */
import { Touchable } from "kit/layers/Touchable";
import { keyboardDismissMode } from "kit/platform/input/keyboardDismissMode";
import { useState } from "react";
import { FlatList, Image, Text, View } from "react-native";
import type { StickerPacket } from "../../core/records/users";
import type { ScreenProps } from "../router/screenOptions";
import { useCorvexSdk } from "../useCorvexSdk";
import { ConnectionBlockComponent } from "../widgets/ConnectionBlockComponent";
import { EmptyBlockComponent } from "../widgets/EmptyBlockComponent";
import { RemoteImage } from "../widgets/RemoteImage";
import { ScreenBlockComponent } from "../widgets/ScreenBlockComponent";
import { ScreenBodyBlockComponent } from "../widgets/ScreenBodyBlockComponent";
import { ScreenHeaderBlockComponent } from "../widgets/ScreenHeaderBlockComponent";
import { SearchBlockComponent } from "../widgets/SearchBlockComponent";
import { useHardwareBack } from "../widgets/useHardwareBack";
import { useDownloadedPackIds, useOfferedPacks } from "./useStickerPacks";
import { useStickerRemoval } from "./useStickerRemoval";

/** The sticker store: a searchable list of all packs that the server offers. */
export function StickerListComponent(props: ScreenProps<"StickerListComponent">) {
  const { CustomStyle, Diacritic, Language } = useCorvexSdk();
  // Null until the offer has arrived, which further down separates loading from an empty result.
  const offeredPacks = useOfferedPacks();
  const downloadedPackIds = useDownloadedPackIds();
  const [searchText, setSearchText] = useState("");
  useHardwareBack(props);

  // The name goes through searchKey before the comparison, while the search text is passed on as
  // it was reported.
  const foundPacks = (offeredPacks ?? []).filter(({ name }) =>
    Diacritic.matches(Diacritic.searchKey(name), searchText),
  );
  // The empty block covers two cases: it is marked as loading while the offer is null, and
  // otherwise means that nothing is offered or nothing matches the search. Because handled taps
  // persist, a press on a row counts while the keyboard is open; by default the first tap would
  // only dismiss the keyboard.
  return (
    <ScreenBlockComponent {...props}>
      <ScreenHeaderBlockComponent
        withHeader={props.withHeader}
        title={Language.getText("STICKERS_LIST_HEADER_TITLE_TEXT")}
        onBackButtonPressed={props.onBackButtonPressed}
      />
      <ScreenBodyBlockComponent>
        <SearchBlockComponent
          containerStyle={CustomStyle.getStyle("STICKERS_LIST_SEARCH_BLOCK_STYLE")}
          placeholder={Language.getText("STICKERS_LIST_EARCH_PLACEHOLDER_TEXT")}
          onSearchTextChanged={setSearchText}
          onSearchTextCleared={() => setSearchText("")}
        />
        {foundPacks.length > 0 ? (
          <FlatList
            style={CustomStyle.getStyle("STICKERS_LIST_BLOCK_STYLE")}
            data={foundPacks}
            keyExtractor={({ catId }) => String(catId)}
            renderItem={({ item }) => (
              <StickerRow sticker={item} isDownloaded={downloadedPackIds.includes(item.catId)} />
            )}
            keyboardDismissMode={keyboardDismissMode}
            keyboardShouldPersistTaps="handled"
          />
        ) : (
          <EmptyBlockComponent
            emptyText={Language.getText("STICKERS_LIST_EMPTY_TEXT")}
            isLoading={offeredPacks === null}
          />
        )}
        <ConnectionBlockComponent />
      </ScreenBodyBlockComponent>
    </ScreenBlockComponent>
  );
}

/**
 * One pack in the list. The remove button stands beside the pressable part of the row, not inside
 * it, so removing a pack does not also open its details. Its spoken label includes the pack's
 * name, because several rows can show the same button.
 */
function StickerRow({ sticker, isDownloaded }: { sticker: StickerPacket; isDownloaded: boolean }) {
  const { CustomStyle, Language, showStickerDetails } = useCorvexSdk();
  // Each row has its own instance of the hook, with other texts than the details screen uses. The
  // pack id is passed only at the press.
  const onRemoveButtonPressed = useStickerRemoval(
    "STICKERS_LIST_REMOVE_CONFIRM_TEXT",
    "STICKERS_LIST_REMOVE_ERROR_TEXT",
  );
  const { catId, name, urls } = sticker;
  return (
    <View style={CustomStyle.getStyle("STICKERS_LIST_ITEM_BLOCK_STYLE")}>
      <Touchable
        style={CustomStyle.getStyle("STICKERS_LIST_ITEM_PACK_STYLE")}
        onPress={() => showStickerDetails({ sticker })}
      >
        <RemoteImage
          source={{ uri: urls.miniCover }}
          resizeMode="contain"
          style={CustomStyle.getStyle("STICKERS_LIST_ITEM_MINI_COVER_IMAGE")}
        />
        <Text numberOfLines={1} style={CustomStyle.getStyle("STICKERS_LIST_ITEM_NAME_TEXT_STYLE")}>
          {name}
        </Text>
      </Touchable>
      {isDownloaded ? (
        <Touchable
          style={CustomStyle.getStyle("STICKERS_LIST_ITEM_ACTION_BUTTON_STYLE")}
          accessibilityLabel={`${Language.getText("SPOKEN_REMOVE_TEXT")}: ${name}`}
          onPress={() => onRemoveButtonPressed(catId)}
        >
          <Image
            source={CustomStyle.getImage("IMAGE_TRASH")}
            style={CustomStyle.getStyle("STICKERS_LIST_ITEM_ACTION_BUTTON_IMAGE_STYLE")}
          />
        </Touchable>
      ) : null}
    </View>
  );
}
