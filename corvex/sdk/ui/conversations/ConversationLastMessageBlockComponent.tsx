/*
 * Turns the last message into a summary made of text parts, some of them bold, and draws them as a
 * single line. Where it applies, a delivery mark follows the line.
 */
import { Text, View } from "react-native";
import { chatConstants } from "../../core/constants/chatConstants";
import { contentKindOf } from "../../core/contentKinds";
import type { LastChatMessage } from "../../core/records/chat";
import { getMessageSummary } from "../model/sentences";
import { useCorvexSdk } from "../useCorvexSdk";
import { useSentenceContext } from "../useSentenceContext";
import { MessageStatusBlockComponent } from "../widgets/MessageStatusBlockComponent";

/** The last message of a conversation in one line, with the delivery status if the user has sent it. */
export function ConversationLastMessageBlockComponent({ lastMessage }: { lastMessage: LastChatMessage }) {
  const { CustomStyle } = useCorvexSdk();
  // Supplies what the summary needs besides the message, and the user's own id, which is compared
  // with the sender below.
  const context = useSentenceContext(lastMessage);
  const { senderId, status } = lastMessage;
  // All three conditions must hold. A message from someone else has no delivery status to show, a
  // cancelled one no longer needs it, and group events such as a renaming have no content kind,
  // even if the user caused them.
  const hasStatusMark =
    senderId === context.myId &&
    status !== chatConstants.MESSAGE_STATUS_CANCELLED &&
    contentKindOf(lastMessage) !== undefined;
  return (
    <View style={CustomStyle.getStyle("CONVERSATION_LAST_MESSAGE_BLOCK_STYLE")}>
      <Text numberOfLines={1} style={CustomStyle.getStyle("CONVERSATION_LAST_MESSAGE_TEXT_STYLE")}>
        {getMessageSummary(lastMessage, context).map(({ text, isBold }, index) => (
          <Text
            key={index}
            style={isBold && CustomStyle.getStyle("CONVERSATION_LAST_MESSAGE_TEXT_BOLD_STYLE")}
          >
            {text}
          </Text>
        ))}
      </Text>
      {hasStatusMark ? (
        <MessageStatusBlockComponent
          status={status}
          containerStyle={CustomStyle.getStyle("CONVERSATION_LAST_MESSAGE_STATUS_BLOCK_STYLE")}
          textStyle={CustomStyle.getStyle("CONVERSATION_LAST_MESSAGE_STATUS_TEXT_STYLE")}
        />
      ) : null}
    </View>
  );
}
