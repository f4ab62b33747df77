/*
 * Renders a text as one Text element in which the URLs are nested, pressable links.
 */
import { Text } from "react-native";
import { useCorvexSdk } from "../../useCorvexSdk";
import { extractText } from "../textParts";

interface Props {
  isFromMe: boolean;
  text: string;
  onMessageUrlPressed: (pressed: { url: string }) => void;
}

export function MessageTextBlockComponent({ isFromMe, text, onMessageUrlPressed }: Props) {
  const { CustomStyle } = useCorvexSdk();
  const parts = extractText(text);
  return (
    <Text
      style={[
        CustomStyle.getStyle("MESSAGE_TYPE_MEDIA_TEXT_TEXT_STYLE"),
        isFromMe && CustomStyle.getStyle("MESSAGE_TYPE_MEDIA_TEXT_TEXT_FROM_ME_STYLE"),
      ]}
    >
      {parts.map(({ isUrl, content }, index) =>
        isUrl ? (
          <Text key={index}>
            <Text
              accessibilityRole="link"
              style={CustomStyle.getStyle("MESSAGE_TYPE_MEDIA_TEXT_TEXT_URL_STYLE")}
              onPress={() => onMessageUrlPressed({ url: content })}
            >
              {content}
            </Text>
            {/^\S/.test(parts[index + 1]?.content ?? "") ? " " : ""}
          </Text>
        ) : (
          content
        ),
      )}
    </Text>
  );
}
