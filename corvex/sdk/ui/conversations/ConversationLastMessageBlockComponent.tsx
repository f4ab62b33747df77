import { Text, View } from "react-native";
import { chatConstants } from "../../core/constants/chatConstants";
import { contentKindOf } from "../../core/contentKinds";
import type { LastChatMessage } from "../../core/records/chat";
import { summary } from "../model/sentences";
import { useCorvexSdk } from "../useCorvexSdk";
import { useSpeech } from "../useSpeech";
import { MessageStatusBlockComponent } from "../widgets/MessageStatusBlockComponent";

/** The last message of a conversation in one line, with the delivery status if the user has sent it. */
export function ConversationLastMessageBlockComponent({ lastMessage }: { lastMessage: LastChatMessage }) {
  const { CustomStyle } = useCorvexSdk();
  const speech = useSpeech(lastMessage);
  const { senderId, status } = lastMessage;
  const hasMark =
    senderId === speech.myId &&
    status !== chatConstants.MESSAGE_STATUS_CANCELLED &&
    contentKindOf(lastMessage) !== undefined;
  return (
    <View style={CustomStyle.getStyle("CONVERSATION_LAST_MESSAGE_BLOCK_STYLE")}>
      <Text numberOfLines={1} style={CustomStyle.getStyle("CONVERSATION_LAST_MESSAGE_TEXT_STYLE")}>
        {summary(lastMessage, speech).map(({ text, isBold }, index) => (
          <Text
            key={index}
            style={isBold && CustomStyle.getStyle("CONVERSATION_LAST_MESSAGE_TEXT_BOLD_STYLE")}
          >
            {text}
          </Text>
        ))}
      </Text>
      {hasMark ? (
        <MessageStatusBlockComponent
          status={status}
          containerStyle={CustomStyle.getStyle("CONVERSATION_LAST_MESSAGE_STATUS_BLOCK_STYLE")}
          textStyle={CustomStyle.getStyle("CONVERSATION_LAST_MESSAGE_STATUS_TEXT_STYLE")}
        />
      ) : null}
    </View>
  );
}
