import { Image, Text, View } from "react-native";
import type { ChatFile } from "../../../core/records/chat";
import { useCorvexSdk } from "../../useCorvexSdk";

/** A document: its name and its size. */
export function MessageFileBlockComponent({ file }: { file: ChatFile }) {
  const { CustomStyle, FileConverter } = useCorvexSdk();
  return (
    <View style={CustomStyle.getStyle("MESSAGE_TYPE_MEDIA_FILE_DOWNLOAD_BLOCK_STYLE")}>
      <View style={CustomStyle.getStyle("MESSAGE_TYPE_MEDIA_FILE_DOWNLOAD_IMAGE_BLOCK_STYLE")}>
        <Image
          source={CustomStyle.getImage("IMAGE_FILE")}
          style={CustomStyle.getStyle("MESSAGE_TYPE_MEDIA_FILE_DOWNLOAD_IMAGE_HOLDER_STYLE")}
        />
      </View>
      <View style={CustomStyle.getStyle("MESSAGE_TYPE_MEDIA_FILE_DOWNLOAD_INFO_BLOCK_STYLE")}>
        <Text style={CustomStyle.getStyle("MESSAGE_TYPE_MEDIA_FILE_DOWNLOAD_INFO_NAME_TEXT_STYLE")}>
          {file.name}
        </Text>
        <Text style={CustomStyle.getStyle("MESSAGE_TYPE_MEDIA_FILE_DOWNLOAD_INFO_SIZE_TEXT_STYLE")}>
          {FileConverter.sizeAsString(file.length)}
        </Text>
      </View>
    </View>
  );
}
