/*
 * Draws one row with an icon, the file's name, its length converted to readable text, and a second
 * icon. Both icons use the same image and differ in their styles.
 */
import { Image, Text, View } from "react-native";
import type { ChatFile } from "../../../core/records/chat";
import type { NameWith } from "../../themes/CustomStyle";
import { useCorvexSdk } from "../../useCorvexSdk";

/** The name and the size of a file that is not a picture, sound or video. */
export function MessageFileBlockComponent({ file }: { file: ChatFile }) {
  const { CustomStyle, FileConverter } = useCorvexSdk();
  return (
    <View style={CustomStyle.getStyle("MESSAGE_TYPE_MEDIA_FILE_DOWNLOAD_BLOCK_STYLE")}>
      <FileIcon look="MESSAGE_TYPE_MEDIA_FILE" />
      <View style={CustomStyle.getStyle("MESSAGE_TYPE_MEDIA_FILE_DOWNLOAD_INFO_BLOCK_STYLE")}>
        <Text style={CustomStyle.getStyle("MESSAGE_TYPE_MEDIA_FILE_DOWNLOAD_INFO_NAME_TEXT_STYLE")}>
          {file.name}
        </Text>
        <Text style={CustomStyle.getStyle("MESSAGE_TYPE_MEDIA_FILE_DOWNLOAD_INFO_SIZE_TEXT_STYLE")}>
          {FileConverter.sizeAsString(file.length)}
        </Text>
      </View>
      <FileIcon look="MESSAGE_TYPE_MEDIA_FILE_DOWNLOAD" />
    </View>
  );
}

/**
 * `look` is the common beginning of two style names. For example, "MESSAGE_TYPE_MEDIA_FILE"
 * selects "MESSAGE_TYPE_MEDIA_FILE_IMAGE_BLOCK_STYLE" for the frame and
 * "MESSAGE_TYPE_MEDIA_FILE_IMAGE_HOLDER_STYLE" for the picture, so a new look needs both styles.
 */
function FileIcon({ look }: { look: NameWith<"IMAGE_HOLDER_STYLE"> }) {
  const { CustomStyle } = useCorvexSdk();
  return (
    <View style={CustomStyle.getStyle(`${look}_IMAGE_BLOCK_STYLE`)}>
      <Image
        source={CustomStyle.getImage("IMAGE_FILE")}
        style={CustomStyle.getStyle(`${look}_IMAGE_HOLDER_STYLE`)}
      />
    </View>
  );
}
