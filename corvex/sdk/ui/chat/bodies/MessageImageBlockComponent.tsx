import { Touchable } from "kit/layers/Touchable";
import { useState } from "react";
import type { ChatFile } from "../../../core/records/chat";
import { useCorvexSdk } from "../../useCorvexSdk";
import { RemoteImage } from "../../widgets/RemoteImage";
import { useExclusiveMedia } from "../useExclusiveMedia";

interface Props {
  imageFile: ChatFile;
  messageKey: string;
  onMessageImagePressed: (pressed: { messageKey: string }) => void;
}

export function MessageImageBlockComponent({ imageFile, messageKey, onMessageImagePressed }: Props) {
  const { CustomStyle, FileConverter } = useCorvexSdk();
  const stopOthers = useExclusiveMedia(messageKey);
  // Ignores later changes of the URL. When the user's own picture has been uploaded, its URL changes from the local
  // file to the server, and the picture would disappear until it is downloaded.
  const [uri] = useState(imageFile.url);
  return (
    <Touchable
      accessibilityLabel={imageFile.name}
      onPress={() => {
        stopOthers();
        onMessageImagePressed({ messageKey });
      }}
    >
      <RemoteImage
        source={{ uri }}
        style={[
          CustomStyle.getStyle("MESSAGE_TYPE_MEDIA_FILE_IMAGE_STYLE"),
          FileConverter.ajustImageSizes(imageFile, { width: 250, height: 250 }),
        ]}
      />
    </Touchable>
  );
}
