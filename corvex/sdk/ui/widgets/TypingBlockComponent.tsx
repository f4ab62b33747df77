import { type StyleProp, Text, type TextStyle } from "react-native";
import type { KnownUser } from "../model/People";
import { useCorvexSdk } from "../useCorvexSdk";

interface Props {
  /** In the order in which they began. */
  typing: { senders: readonly KnownUser[] };
  textStyle?: StyleProp<TextStyle>;
}

/** Says who is typing. */
export function TypingBlockComponent({ typing: { senders }, textStyle }: Props) {
  const { CustomStyle, Language } = useCorvexSdk();
  const preposition = senders.length > 1 ? "TYPING_PREPOSITION_MANY_TEXT" : "TYPING_PREPOSITION_TEXT";
  return (
    <Text numberOfLines={1} style={[CustomStyle.getStyle("TYPING_BLOCK_STYLE"), textStyle]}>
      <Text style={CustomStyle.getStyle("TYPING_BLOCK_BOLD_STYLE")}>
        {senders.map(({ fullname = "" }) => fullname).join(", ")}
      </Text>
      {` ${Language.getText(preposition)} ${Language.getText("TYPING_TEXT")}`}
    </Text>
  );
}
