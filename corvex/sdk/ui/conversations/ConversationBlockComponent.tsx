/*
 * Renders one conversation of the list as a pressable row. The chat type decides whether a user or
 * a group is looked up, and both paths end in the same row, which receives the target and whether
 * it is online. The row then combines the target's avatar and name with the last message, its age
 * and the number of unread messages. While someone is typing, the typing notice takes the place of
 * the last message.
 */
import { Touchable } from "kit/layers/Touchable";
import { Text, View } from "react-native";
import { chatConstants } from "../../core/constants/chatConstants";
import { userConstants } from "../../core/constants/otherConstants";
import type { ChatConversation } from "../../core/records/chat";
import type { ChatKey } from "../model/messages";
import type { PartialGroup, PartialUser } from "../model/People";
import { useCorvexSdk, useGroup, useUser } from "../useCorvexSdk";
import { useTyping } from "../useTyping";
import { ChatAvatarBlockComponent } from "../widgets/ChatAvatarBlockComponent";
import { FromNowTimeBlockComponent } from "../widgets/FromNowTimeBlockComponent";
import { TypingBlockComponent } from "../widgets/TypingBlockComponent";
import { ConversationLastMessageBlockComponent } from "./ConversationLastMessageBlockComponent";

interface Props {
  conversation: ChatConversation;
  onConversationPressed: (pressed: { conversation: ChatKey }) => void;
}

/**
 * The choice is made between two components and not inside one, because each calls a different
 * hook and hooks must run in the same order on every render.
 */
export function ConversationBlockComponent(props: Props) {
  return props.conversation.chatType === chatConstants.CHAT_TYPE_GROUP ? (
    <GroupConversation {...props} />
  ) : (
    <UserConversation {...props} />
  );
}

/**
 * A user whose status is missing counts as not online.
 */
const isOnline = ({ status }: PartialUser) => status === userConstants.USER_STATUS_ONLINE;

function UserConversation(props: Props) {
  const user = useUser(props.conversation.chatId);
  return <Row {...props} chatTarget={user} isTargetOnline={isOnline(user)} />;
}

function GroupConversation(props: Props) {
  const { CorvexCore } = useCorvexSdk();
  const group = useGroup(props.conversation.chatId);
  // Undefined when nobody is signed in. In that case no member is left out below.
  const myId = CorvexCore.authenticatedUser?.userId;
  // The user's own presence must not make a group look online. With the user online and the other
  // members offline, the group is shown as offline. A group whose members are missing gives an
  // empty list and is offline as well.
  const others = (group.members ?? []).filter(({ userId }) => userId !== myId);
  return <Row {...props} chatTarget={group} isTargetOnline={others.some(isOnline)} />;
}

interface RowProps extends Props {
  /**
   * Either a user or a group, with all fields optional. The title is therefore the first non-empty
   * value of `fullname` and `name`, and is empty if there is neither.
   */
  chatTarget: Partial<PartialUser & PartialGroup>;
  isTargetOnline: boolean;
}

/**
 * Does not look up the target itself, so it works the same for users and groups. The online mark
 * gets a role and a label for screen readers only while the target is online; otherwise the view
 * is plain decoration.
 */
function Row({ conversation, onConversationPressed, chatTarget, isTargetOnline }: RowProps) {
  const { CustomStyle, Language } = useCorvexSdk();
  // The unread badge is hidden at 0, shows the number up to 9, and "9+" from 10 on, which keeps it
  // narrow.
  const { chatType, lastMessage, unread } = conversation;
  // An empty list means that nobody is typing, and the last message is shown.
  const senders = useTyping(conversation);
  return (
    <Touchable
      style={CustomStyle.getStyle("CONVERSATION_BLOCK_STYLE")}
      onPress={() => onConversationPressed({ conversation })}
    >
      <View style={CustomStyle.getStyle("CONVERSATION_AVATAR_CONTAINER_BLOCK_STYLE")}>
        <ChatAvatarBlockComponent
          chatType={chatType}
          chatTarget={chatTarget}
          containerStyle={CustomStyle.getStyle("CONVERSATION_AVATAR_BLOCK_STYLE")}
          textStyle={CustomStyle.getStyle("CONVERSATION_AVATAR_TEXT_STYLE")}
        />
        <View
          style={[
            CustomStyle.getStyle("CONVERSATION_STATUS_BLOCK_STYLE"),
            isTargetOnline && CustomStyle.getStyle("CONVERSATION_STATUS_ONLINE_STYLE"),
          ]}
          {...(isTargetOnline && { role: "img", accessibilityLabel: Language.getText("USER_ONLINE_TEXT") })}
        />
      </View>
      <View style={CustomStyle.getStyle("CONVERSATION_INFORMATION_BLOCK_STYLE")}>
        <View style={CustomStyle.getStyle("CONVERSATION_LINE_BLOCK_STYLE")}>
          <Text numberOfLines={1} style={CustomStyle.getStyle("CONVERSATION_NAME_TEXT_STYLE")}>
            {chatTarget.fullname || chatTarget.name || ""}
          </Text>
          <View style={CustomStyle.getStyle("CONVERSATION_FROM_NOW_BLOCK_STYLE")}>
            <FromNowTimeBlockComponent
              time={lastMessage.created}
              maxFontSizeMultiplier={1.3}
              textStyle={CustomStyle.getStyle("CONVERSATION_FROM_NOW_TEXT_STYLE")}
            />
          </View>
        </View>
        <View style={CustomStyle.getStyle("CONVERSATION_LINE_BLOCK_STYLE")}>
          {senders.length > 0 ? (
            <TypingBlockComponent
              senders={senders}
              textStyle={CustomStyle.getStyle("CONVERSATION_TYPING_TEXT_STYLE")}
            />
          ) : (
            <ConversationLastMessageBlockComponent lastMessage={lastMessage} />
          )}
          {unread > 0 ? (
            <View style={CustomStyle.getStyle("CONVERSATION_UNREAD_BLOCK_STYLE")}>
              <Text
                maxFontSizeMultiplier={1.3}
                style={CustomStyle.getStyle("CONVERSATION_UNREAD_TEXT_STYLE")}
              >
                {unread > 9 ? "9+" : unread}
              </Text>
            </View>
          ) : null}
        </View>
      </View>
    </Touchable>
  );
}
