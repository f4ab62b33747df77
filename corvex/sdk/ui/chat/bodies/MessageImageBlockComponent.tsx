import { Touchable } from "kit/layers/Touchable";
import { useState } from "react";
import type { ChatFile } from "../../../core/records/chat";
import { useCorvexSdk } from "../../useCorvexSdk";
import { RemoteImage } from "../../widgets/RemoteImage";
import { useMediaNotice } from "../useMediaNotice";

interface Props {
  imageFile: ChatFile;
  messageKey: string;
  onMessageImagePressed: (pressed: { messageKey: string }) => void;
}

export function MessageImageBlockComponent({ imageFile, messageKey, onMessageImagePressed }: Props) {
  const { CustomStyle, FileConverter } = useCorvexSdk();
  const tellOthers = useMediaNotice(messageKey);
  // A picture of mine gets another address once it is uploaded, and would vanish while that loads.
  const [uri] = useState(imageFile.url);
  return (
    <Touchable
      accessibilityLabel={imageFile.name}
      onPress={() => {
        tellOthers();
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
