import { useSnapshot } from "kit/hooks/useSnapshot";
import { useEffect } from "react";
import { type StyleProp, Text, type TextStyle } from "react-native";
import { useCorvexSdk } from "../useCorvexSdk";

interface Props {
  /** The ids of the users who are typing, in the order in which they started. */
  senders: readonly number[];
  textStyle?: StyleProp<TextStyle>;
  /** Limits how much the text grows with the system's font size setting. Needed where the line has a fixed height. */
  maxFontSizeMultiplier?: number;
}

/** A text with the names of the users who are typing. */
export function TypingBlockComponent({ senders, textStyle, maxFontSizeMultiplier = 2 }: Props) {
  const { CustomStyle, Language, People } = useCorvexSdk();
  const users = useSnapshot(People, (snapshot) => snapshot.users);
  useEffect(() => {
    for (const userId of senders) People.loadUserOnce(userId);
  }, [People, senders]);
  const preposition = senders.length > 1 ? "TYPING_PREPOSITION_MANY_TEXT" : "TYPING_PREPOSITION_TEXT";
  return (
    <Text
      numberOfLines={1}
      maxFontSizeMultiplier={maxFontSizeMultiplier}
      style={[CustomStyle.getStyle("TYPING_BLOCK_STYLE"), textStyle]}
    >
      <Text style={CustomStyle.getStyle("TYPING_BLOCK_BOLD_STYLE")}>
        {senders.map((userId) => users.get(userId)?.fullname ?? "").join(", ")}
      </Text>
      {` ${Language.getText(preposition)} ${Language.getText("TYPING_TEXT")}`}
    </Text>
  );
}
