import { type StyleProp, Text, type TextStyle, View, type ViewStyle } from "react-native";
import { chatConstants } from "../../core/constants/chatConstants";
import { useCorvexSdk } from "../useCorvexSdk";

const colors = [
  "#4C87B9",
  "#1BA39C",
  "#E35B5A",
  "#5E738B",
  "#C49F47",
  "#F3C200",
  "#95A5A6",
  "#C8D046",
  "#8775A7",
] as const;

const getColor = (name: string): string => colors[name.charCodeAt(0) % colors.length] ?? colors[0];

/** One letter for a user, two for a group. */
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
  /** A user or a group, of whom perhaps only the id is known. */
  chatTarget: { fullname?: string; name?: string };
  containerStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
}

/** The letters of a user or a group on a colour of their own. */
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
