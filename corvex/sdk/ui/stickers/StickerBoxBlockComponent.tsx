/*
 * Shows a row of pack tabs above a grid of stickers and sends the pressed sticker to the chat. The
 * selected pack id ties the two together: a tab sets it, the grid is built from it, and sending
 * uses it for the picture's address. The tabs are derived on each render from the offered and the
 * downloaded packs, so they follow both without a copy of their own.
 */
import { useBackHandler } from "kit/hooks/useBackHandler";
import { Touchable } from "kit/layers/Touchable";
import { loadPictureSize } from "kit/platform/files/loadPictureSize";
import { useState } from "react";
import { ScrollView, Text, View } from "react-native";
import type { ChatKey } from "../model/messages";
import { useCorvexEvent, useCorvexSdk } from "../useCorvexSdk";
import { PictureButton } from "../widgets/PictureButton";
import { RemoteImage } from "../widgets/RemoteImage";
import { useAlerts } from "../widgets/useAlerts";
import { useBoxFocus } from "../widgets/useBoxFocus";
import { StickerGrid } from "./StickerGrid";
import { useDownloadedPackIds, useOfferedPacks } from "./useStickerPacks";

interface Props {
  chat: ChatKey;
  onCloseButtonPressed: () => void;
}

/** The `catId` of the pack that needs no download. Its pictures are loaded from the file server. */
const BUILT_IN_PACK_ID = 1;

/** The box below the message input to send stickers, from the built-in pack and the downloaded packs. */
export function StickerBoxBlockComponent({ chat, onCloseButtonPressed }: Props) {
  const { CustomStyle, Language, Outbox, linkConstants, showStickersList } = useCorvexSdk();
  const { showError } = useAlerts();
  // Until the offer has loaded, only the built-in tab is shown.
  const offeredPacks = useOfferedPacks() ?? [];
  const downloadedPackIds = useDownloadedPackIds();
  const [selectedPackId, changeStickerTab] = useState(BUILT_IN_PACK_ID);
  const box = useBoxFocus();

  // True marks the press as handled, so the back button closes the box and not the screen behind
  // it.
  useBackHandler(() => {
    onCloseButtonPressed();
    return true;
  });
  // The selected pack may no longer be there after this event, while the built-in tab is there in
  // every case. A finished download emits it too, so the selection also moves back then.
  useCorvexEvent("EVENT_NAME_ON_STICKER_PACKET_DOWNLOAD_STATUS_CHANGED", () =>
    changeStickerTab(BUILT_IN_PACK_ID),
  );

  // A downloaded pack gets a tab only if it is also offered, as its name and cover come from the
  // offer. With packs 5, 3 and 2 offered and 2 and 5 downloaded, the tabs are 1, 2, 5. Sorting
  // works on the new array from filter and map, so the offered list keeps its order.
  const tabs = [
    {
      catId: BUILT_IN_PACK_ID,
      name: Language.getText("SPOKEN_BUILT_IN_STICKERS_TEXT"),
      miniCover: `${linkConstants.LINK_API_URL_STICKER}${BUILT_IN_PACK_ID}/icon.png`,
    },
    ...offeredPacks
      .filter(({ catId }) => downloadedPackIds.includes(catId))
      .map(({ catId, name, urls: { miniCover } }) => ({ catId, name, miniCover }))
      .sort((one, other) => one.catId - other.catId),
  ];

  // File names can hold characters with a meaning in URLs, so the name is encoded: "a #1.png"
  // becomes "a%20%231.png". The pack id is that of the render in which the press happened, so a
  // change of tab while the size loads does not affect the message.
  const onStickerPressed = async (name: string) => {
    if (!Outbox.canSend) {
      showError("CHAT_INPUT_SEND_MESSAGE_ERROR_TEXT");
      return;
    }
    // The recipients load the picture from the file server. If the server does not have it, the sticker is not sent.
    const url = `${linkConstants.LINK_API_URL_STICKER}${selectedPackId}/${encodeURIComponent(name)}`;
    const size = await loadPictureSize(url);
    if (size) Outbox.send(chat, { sticker: { name, catId: selectedPackId, url, ...size } });
  };

  // The key on the grid gives each pack a new instance. The grid sets up its first pictures only
  // when it mounts, so without the key a switch to the built-in pack would leave the previous
  // pack's stickers in place.
  return (
    <View ref={box} style={CustomStyle.getStyle("CHAT_INPUT_STICKER_BOX_BLOCK_STYLE")}>
      <View style={CustomStyle.getStyle("CHAT_INPUT_STICKER_BOX_HEADER_BLOCK_STYLE")}>
        <PictureButton
          image="IMAGE_CROSS"
          label="SPOKEN_ADD_STICKERS_TEXT"
          blockStyle="CHAT_INPUT_STICKER_BOX_TABS_TAB_BUTTON_STYLE"
          imageStyle="CHAT_INPUT_STICKER_BOX_ADD_IMAGE_STYLE"
          onPress={() => showStickersList()}
        />
        <ScrollView
          horizontal
          showsHorizontalScrollIndicator={false}
          style={CustomStyle.getStyle("CHAT_INPUT_STICKER_BOX_TABS_BLOCK_STYLE")}
          accessibilityRole="tablist"
        >
          {tabs.map(({ catId, name, miniCover }) => (
            <Touchable
              key={catId}
              style={[
                CustomStyle.getStyle("CHAT_INPUT_STICKER_BOX_TABS_TAB_BUTTON_STYLE"),
                catId === selectedPackId &&
                  CustomStyle.getStyle("CHAT_INPUT_STICKER_BOX_TABS_TAB_BUTTON_ACTIVE_STYLE"),
              ]}
              accessibilityRole="tab"
              accessibilityLabel={name}
              accessibilityState={{ selected: catId === selectedPackId }}
              onPress={() => changeStickerTab(catId)}
            >
              <RemoteImage
                source={{ uri: miniCover }}
                style={CustomStyle.getStyle("CHAT_INPUT_STICKER_BOX_TABS_TAB_IMAGE_STYLE")}
              />
            </Touchable>
          ))}
        </ScrollView>
        <Touchable
          style={CustomStyle.getStyle("CHAT_INPUT_STICKER_BOX_CLOSE_BUTTON_BLOCK_STYLE")}
          accessibilityLabel={Language.getText("SPOKEN_CLOSE_TEXT")}
          onPress={onCloseButtonPressed}
        >
          <Text style={CustomStyle.getStyle("CHAT_INPUT_STICKER_BOX_CLOSE_BUTTON_TEXT_STYLE")}>×</Text>
        </Touchable>
      </View>
      <StickerGrid
        key={selectedPackId}
        catId={selectedPackId}
        isBuiltIn={selectedPackId === BUILT_IN_PACK_ID}
        onStickerPressed={onStickerPressed}
      />
    </View>
  );
}
