import { Text, View } from "react-native";
import { useCorvexSdk } from "../useCorvexSdk";

/** Replaces the input until the other user or the group is loaded, and in groups that the user has left. */
export function ChatInputDisabledBlockComponent() {
  const { CustomStyle, Language } = useCorvexSdk();
  return (
    <View style={CustomStyle.getStyle("CHAT_INPUT_DISABLED_BLOCK_STYLE")}>
      <Text style={CustomStyle.getStyle("CHAT_INPUT_DISABLED_TEXT_STYLE")}>
        {Language.getText("CHAT_INPUT_DISABLED_TEXT")}
      </Text>
    </View>
  );
}
