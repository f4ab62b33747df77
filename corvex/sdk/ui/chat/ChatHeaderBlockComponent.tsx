/*
 * Draws the bar above the messages: back button, avatar, name and a second line, plus the call
 * buttons when the chat is with a single user. The second line is the online status or last visit
 * of a user, or the member count of a group. Presses go to the callbacks of the screen, together
 * with the chat or the person to call. It loads nothing itself and expects a target that is
 * already loaded.
 */
import { Touchable } from "kit/layers/Touchable";
import { layerFocus } from "kit/platform/input/layerFocus";
import { useEffect, useRef } from "react";
import { Text, View } from "react-native";
import { chatConstants } from "../../core/constants/chatConstants";
import { userConstants } from "../../core/constants/otherConstants";
import type { ChatKey } from "../model/messages";
import type { ChatTarget } from "../model/People";
import type { ScreenProps } from "../router/screenOptions";
import { useCorvexSdk } from "../useCorvexSdk";
import { ChatAvatarBlockComponent } from "../widgets/ChatAvatarBlockComponent";
import { FromNowTimeBlockComponent } from "../widgets/FromNowTimeBlockComponent";
import { PictureButton } from "../widgets/PictureButton";

/**
 * Taken from the props of the screen, so that the signatures cannot drift apart and ChatComponent
 * can spread its own props into this component.
 */
type Callbacks = Pick<
  ScreenProps<"ChatComponent">,
  "onBackButtonPressed" | "onChatTargetPressed" | "onVoiceCallButtonPressed" | "onVideoCallButtonPressed"
>;

interface Props extends Callbacks {
  chat: ChatKey;
  chatTarget: ChatTarget;
}

export function ChatHeaderBlockComponent({ chat, chatTarget, ...callbacks }: Props) {
  const { CustomStyle } = useCorvexSdk();
  const { fullname = "", name = "" } = chatTarget;
  const isUserChat = chat.chatType === chatConstants.CHAT_TYPE_USER;
  // In a chat with a user, the chat id is the id of that user, so it serves as the callee. For a
  // group the object is built too, but no button uses it.
  const callTarget = { toUserId: chat.chatId, fullname };
  const header = useRef<View>(null);
  // The empty dependency list makes this run after the mount only. ChatComponent mounts this
  // header in place of the plain one when the target is loaded, so the focus moves at that moment
  // and not again when the target changes.
  useEffect(() => {
    if (header.current) layerFocus.moveInto(header.current);
  }, []);
  return (
    <View ref={header} style={CustomStyle.getStyle("CHAT_HEADER_BLOCK_STYLE")}>
      <PictureButton
        image="IMAGE_BACK"
        label="SPOKEN_BACK_TEXT"
        blockStyle="CHAT_HEADER_BACK_BUTTON_STYLE"
        imageStyle="CHAT_HEADER_BACK_BUTTON_IMAGE_STYLE"
        onPress={callbacks.onBackButtonPressed}
      />
      <Touchable
        style={CustomStyle.getStyle("CHAT_HEADER_INFO_BLOCK_STYLE")}
        onPress={() => callbacks.onChatTargetPressed({ ...chat, chatTarget })}
      >
        <ChatAvatarBlockComponent
          chatType={chat.chatType}
          chatTarget={chatTarget}
          containerStyle={CustomStyle.getStyle("CHAT_HEADER_AVATAR_BLOCK_STYLE")}
          textStyle={CustomStyle.getStyle("CHAT_HEADER_AVATAR_TEXT_STYLE")}
        />
        <View style={CustomStyle.getStyle("CHAT_HEADER_TEXT_BLOCK_STYLE")}>
          <Text
            numberOfLines={1}
            maxFontSizeMultiplier={1.3}
            style={CustomStyle.getStyle("CHAT_HEADER_NAME_TEXT_STYLE")}
          >
            {fullname || name}
          </Text>
          {isUserChat ? <Presence {...chatTarget} /> : <Members {...chatTarget} />}
        </View>
      </Touchable>
      {isUserChat ? (
        <>
          <PictureButton
            image="IMAGE_VOICE_CALL"
            label="SPOKEN_VOICE_CALL_TEXT"
            blockStyle="CHAT_HEADER_ACTION_BUTTON_STYLE"
            imageStyle="CHAT_HEADER_ACTION_BUTTON_IMAGE_STYLE"
            onPress={() => callbacks.onVoiceCallButtonPressed(callTarget)}
          />
          <PictureButton
            image="IMAGE_VIDEO_CALL"
            label="SPOKEN_VIDEO_CALL_TEXT"
            blockStyle="CHAT_HEADER_ACTION_BUTTON_STYLE"
            imageStyle="CHAT_HEADER_ACTION_BUTTON_IMAGE_STYLE"
            onPress={() => callbacks.onVideoCallButtonPressed(callTarget)}
          />
        </>
      ) : null}
    </View>
  );
}

function Presence({ status, lastVisitDate = 0 }: ChatTarget) {
  const { CustomStyle, Language } = useCorvexSdk();
  if (status === userConstants.USER_STATUS_ONLINE) {
    return (
      <Text maxFontSizeMultiplier={1.3} style={CustomStyle.getStyle("CHAT_HEADER_ONLINE_TEXT_STYLE")}>
        {Language.getText("USER_ONLINE_TEXT")}
      </Text>
    );
  }
  const textStyle = CustomStyle.getStyle("CHAT_HEADER_OFFLINE_TEXT_STYLE");
  // The last visit is in seconds and is multiplied by 1000 to get milliseconds: 1700000000 becomes
  // 1700000000000.
  return (
    <Text numberOfLines={1} maxFontSizeMultiplier={1.3} style={textStyle}>
      {`${Language.getText("USER_OFFLINE_TEXT")} `}
      <FromNowTimeBlockComponent
        time={lastVisitDate * 1000}
        maxFontSizeMultiplier={1.3}
        textStyle={textStyle}
      />
    </Text>
  );
}

function Members({ members = [] }: ChatTarget) {
  const { CustomStyle, Language } = useCorvexSdk();
  // The plural starts at two: 0 and 1 both take the other key, and a missing member list counts as
  // 0.
  const textKey = members.length > 1 ? "GROUP_MEMBER_MANY_TEXT" : "GROUP_MEMBER_TEXT";
  return (
    <Text maxFontSizeMultiplier={1.3} style={CustomStyle.getStyle("CHAT_HEADER_MEMBERS_TEXT_STYLE")}>
      {`${members.length} ${Language.getText(textKey)}`}
    </Text>
  );
}
