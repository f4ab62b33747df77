/*
 * Shows a sticker image scaled to fit a square that depends on the window width, with a translated
 * label for screen readers.
 */
import { useWindowDimensions } from "react-native";
import type { ChatSticker } from "../../../core/records/chat";
import { useCorvexSdk } from "../../useCorvexSdk";
import { RemoteImage } from "../../widgets/RemoteImage";

export function MessageStickerBlockComponent({ sticker }: { sticker: ChatSticker }) {
  const { CustomStyle, FileConverter, Language } = useCorvexSdk();
  // A third of the window, at most 200: a width of 390 gives 130, a width of 800 gives 200.
  const side = Math.min(200, useWindowDimensions().width / 3);
  return (
    <RemoteImage
      source={{ uri: sticker.url }}
      accessibilityLabel={Language.getText("MESSAGE_TYPE_STICKER_TEXT")}
      style={[
        CustomStyle.getStyle("MESSAGE_TYPE_MEDIA_STICKER_STYLE"),
        FileConverter.ajustImageSizes(sticker, { width: side, height: side }),
      ]}
    />
  );
}
