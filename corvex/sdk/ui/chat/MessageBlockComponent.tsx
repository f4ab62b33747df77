/*
 * Renders one row of the message list: an optional time mark, followed by a sentence for a group
 * event, or by the content with sender, body and delivery status. Each row keeps in its own state
 * whether its details are open. The rows coordinate through an event that carries a message key,
 * so opening one closes the others without any state in a parent. Long presses and presses on the
 * sender or the body go to the callbacks of the screen.
 */
import { Touchable } from "kit/layers/Touchable";
import { useState } from "react";
import { Pressable, Text, View } from "react-native";
import { chatConstants } from "../../core/constants/chatConstants";
import type { ChatMessage } from "../../core/records/chat";
import { isGroupEvent, messageKeyOf } from "../model/messages";
import { getGroupEventSentence } from "../model/sentences";
import { useCorvexEvent, useCorvexSdk, useUser } from "../useCorvexSdk";
import { useSentenceContext } from "../useSentenceContext";
import { ChatAvatarBlockComponent } from "../widgets/ChatAvatarBlockComponent";
import { getStatusTextKey, MessageStatusBlockComponent } from "../widgets/MessageStatusBlockComponent";
import { type BodyCallbacks, MessageBodyBlockComponent } from "./bodies/MessageBodyBlockComponent";

/**
 * Extends the callbacks of the message body, so that a single object can travel from ChatComponent
 * through the row to the body.
 */
export interface MessageCallbacks extends BodyCallbacks {
  onSenderPressed: (sender: { userId: number }) => void;
  onMessageActionsPressed: (pressed: { message: ChatMessage }) => void;
}

interface Props {
  message: ChatMessage;
  shouldRenderTimeMark: boolean;
  shouldRenderSender: boolean;
  /** The same object in every render, so that a row re-renders only when its message changes. */
  callbacks: MessageCallbacks;
}

/** One message of a chat. Pressing it shows or hides the time and the delivery status. */
export function MessageBlockComponent({
  message,
  shouldRenderTimeMark,
  shouldRenderSender,
  callbacks,
}: Props) {
  const { CustomStyle, DateTimeFormatter, EventEmitter } = useCorvexSdk();
  const [showDetails, setShowDetails] = useState(false);
  // Messages of different senders can have the same msgId, so the rows compare this key instead.
  const messageKey = messageKeyOf(message);

  // The pressed row hears its own event too. It recognizes its key and leaves its state alone.
  useCorvexEvent("EVENT_NAME_ON_MESSAGE_DETAILS_SHOWED", (key) => {
    if (key !== messageKey) setShowDetails(false);
  });

  // Only opening is announced. With A open, a press on B emits the key of B, so A closes and B
  // opens. A second press on B just closes B, and no other row has to react.
  const onMessagePressed = () => {
    if (!showDetails) {
      EventEmitter.emit("EVENT_NAME_ON_MESSAGE_DETAILS_SHOWED", { error: null, result: messageKey });
    }
    setShowDetails(!showDetails);
  };

  const { created } = message;
  return (
    <Pressable
      // The row itself cannot be focused, so that screen readers and the Tab key go to the elements inside it.
      accessible={false}
      tabIndex={-1}
      style={({ pressed }) => [CustomStyle.getStyle("MESSAGE_BLOCK_STYLE"), pressed && { opacity: 0.5 }]}
      onPress={onMessagePressed}
      onLongPress={() => callbacks.onMessageActionsPressed({ message })}
    >
      {shouldRenderTimeMark || showDetails ? (
        <Text style={CustomStyle.getStyle("MESSAGE_TIME_MARK_TEXT_STYLE")}>
          {`${DateTimeFormatter.toDayString(created)} ${DateTimeFormatter.toTimeString(created)}`}
        </Text>
      ) : null}
      {isGroupEvent(message) ? (
        <GroupEvent message={message} />
      ) : (
        <Content
          message={message}
          shouldRenderSender={shouldRenderSender}
          showDetails={showDetails}
          callbacks={callbacks}
        />
      )}
    </Pressable>
  );
}

function GroupEvent({ message }: { message: ChatMessage }) {
  const { CustomStyle } = useCorvexSdk();
  const context = useSentenceContext(message);
  // The sentence comes in pieces so that some of them can be bold. The index is enough as a key,
  // because the pieces hold no state.
  return (
    <Text style={CustomStyle.getStyle("MESSAGE_TYPE_ACTION_TEXT_STYLE")}>
      {getGroupEventSentence(message, context).map(({ text, isBold }, index) => (
        <Text key={index} style={isBold && CustomStyle.getStyle("MESSAGE_TYPE_ACTION_BOLD_TEXT_STYLE")}>
          {text}
        </Text>
      ))}
    </Text>
  );
}

interface ContentProps extends Omit<Props, "shouldRenderTimeMark"> {
  showDetails: boolean;
}

function Content({ message, shouldRenderSender, showDetails, callbacks }: ContentProps) {
  const { CorvexCore, CustomStyle, Language } = useCorvexSdk();
  const { senderId, status } = message;
  // Without an authenticated user the comparison is with undefined, so each message counts as
  // someone else's.
  const isFromMe = senderId === CorvexCore.authenticatedUser?.userId;
  // Tested together with the type below, so that a cancelled message keeps its placeholder even if
  // its type is 0.
  const isCancelled = status === chatConstants.MESSAGE_STATUS_CANCELLED;
  // Messages that this version of the application does not support have the type 0 and are not shown.
  if (!message.type && !isCancelled) return null;

  const textKey = getStatusTextKey(status);
  // The status in words, while the details are open. A cancelled message has none, because its
  // placeholder already says so. If the status has no text key, the line stays empty.
  const details =
    showDetails && !isCancelled ? (
      <Text
        style={[
          CustomStyle.getStyle("MESSAGE_TYPE_MEDIA_DETAILS_STATUS_TEXT_STYLE"),
          isFromMe && { textAlign: "right" },
        ]}
      >
        {textKey ? Language.getText(textKey) : ""}
      </Text>
    ) : null;
  // Own messages have no sender row and show the details above the content, while messages of
  // others show them below. The status block inside the content is also for own messages only.
  return (
    <View style={CustomStyle.getStyle("MESSAGE_TYPE_MEDIA_BLOCK_STYLE")}>
      {shouldRenderSender && !isFromMe ? (
        <Sender userId={senderId} onSenderPressed={callbacks.onSenderPressed} />
      ) : null}
      {isFromMe ? details : null}
      <View
        style={[
          CustomStyle.getStyle("MESSAGE_TYPE_MEDIA_CONTENT_STYLE"),
          isFromMe && CustomStyle.getStyle("MESSAGE_TYPE_MEDIA_CONTENT_FROM_ME_STYLE"),
        ]}
      >
        {isCancelled ? (
          <View
            style={[
              CustomStyle.getStyle("MESSAGE_TYPE_MEDIA_TEXT_BLOCK_STYLE"),
              isFromMe && CustomStyle.getStyle("MESSAGE_TYPE_MEDIA_TEXT_FROM_ME_STYLE"),
            ]}
          >
            <Text style={CustomStyle.getStyle("MESSAGE_TYPE_MEDIA_CANCELED_STYLE")}>
              {`[${Language.getText("MESSAGE_STATUS_CANCELED_TEXT")}]`}
            </Text>
          </View>
        ) : (
          <MessageBodyBlockComponent message={message} isFromMe={isFromMe} {...callbacks} />
        )}
        {isFromMe && !isCancelled ? (
          <MessageStatusBlockComponent
            status={status}
            containerStyle={CustomStyle.getStyle("MESSAGE_TYPE_MEDIA_STATUS_BLOCK_STYLE")}
            textStyle={CustomStyle.getStyle("MESSAGE_TYPE_MEDIA_STATUS_TEXT_STYLE")}
          />
        ) : null}
      </View>
      {isFromMe ? null : details}
    </View>
  );
}

interface SenderProps extends Pick<MessageCallbacks, "onSenderPressed"> {
  userId: number;
}

function Sender({ userId, onSenderPressed }: SenderProps) {
  const { CustomStyle } = useCorvexSdk();
  // Subscribed to in a component of its own, so that only rows that show a sender do it. The name
  // is empty until it is known.
  const sender = useUser(userId);
  return (
    <Touchable
      style={CustomStyle.getStyle("MESSAGE_TYPE_MEDIA_SENDER_BLOCK_STYLE")}
      onPress={() => onSenderPressed({ userId })}
    >
      <ChatAvatarBlockComponent
        chatType={chatConstants.CHAT_TYPE_USER}
        chatTarget={sender}
        containerStyle={CustomStyle.getStyle("MESSAGE_TYPE_MEDIA_SENDER_AVATAR_BLOCK_STYLE")}
        textStyle={CustomStyle.getStyle("MESSAGE_TYPE_MEDIA_SENDER_AVATAR_TEXT_STYLE")}
      />
      <Text style={CustomStyle.getStyle("MESSAGE_TYPE_MEDIA_SENDER_TEXT_STYLE")}>
        {sender.fullname ?? ""}
      </Text>
    </Touchable>
  );
}
