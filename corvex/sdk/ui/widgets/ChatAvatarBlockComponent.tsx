import { type StyleProp, Text, type TextStyle, View, type ViewStyle } from "react-native";
import { chatConstants } from "../../core/constants/chatConstants";
import { useCorvexSdk } from "../useCorvexSdk";
import { palette } from "./palette";

const getColor = (name: string): string => palette[name.charCodeAt(0) % palette.length] ?? palette[0];

/** The initials: one letter for a user, two for a group. */
function getFirstLetters(chatType: number, name: string): string {
  if (!name) return "-";
  if (chatType !== chatConstants.CHAT_TYPE_GROUP) return Array.from(name)[0]?.toUpperCase() ?? "-";
  const [first, second] = name.split(" ").filter(Boolean);
  if (!first) return "--";
  const [letter, next = "-"] = Array.from(first);
  return `${letter}${second ? Array.from(second)[0] : next}`.toUpperCase();
}

interface Props {
  chatType: number;
  /** A user or a group. The name is missing until it is loaded. */
  chatTarget: { fullname?: string; name?: string };
  containerStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
}

/** The initials of a user or a group, on a background colour that depends on the name. */
export function ChatAvatarBlockComponent({ chatType, chatTarget, containerStyle, textStyle }: Props) {
  const { CustomStyle } = useCorvexSdk();
  const name = chatTarget.fullname || chatTarget.name || "";
  return (
    <View
      aria-hidden
      style={[
        CustomStyle.getStyle("AVATAR_BLOCK_STYLE"),
        containerStyle,
        { backgroundColor: getColor(name) },
      ]}
    >
      <Text maxFontSizeMultiplier={1} style={[CustomStyle.getStyle("AVATAR_TEXT_STYLE"), textStyle]}>
        {getFirstLetters(chatType, name)}
      </Text>
    </View>
  );
}
