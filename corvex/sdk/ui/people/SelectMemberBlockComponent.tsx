import { Touchable } from "kit/layers/Touchable";
import { Image, Text, View } from "react-native";
import { chatConstants } from "../../core/constants/chatConstants";
import type { CorvexUserInfo } from "../../core/records/users";
import { useCorvexSdk } from "../useCorvexSdk";
import { ChatAvatarBlockComponent } from "../widgets/ChatAvatarBlockComponent";
import { PresenceBlockComponent } from "./PresenceBlockComponent";

interface Props {
  member: CorvexUserInfo;
  /** Left out where the first one pressed is the choice. */
  isSelected?: boolean;
  onMemberPressed: (pressed: { member: CorvexUserInfo }) => void;
}

export function SelectMemberBlockComponent({ member, isSelected, onMemberPressed }: Props) {
  const { CorvexCore, CustomStyle, Language } = useCorvexSdk();
  const isMe = member.userId === CorvexCore.authenticatedUser?.userId;
  return (
    <Touchable
      accessibilityRole={isSelected === undefined ? "button" : "checkbox"}
      accessibilityState={{ checked: isSelected }}
      style={CustomStyle.getStyle("SELECT_MEMBER_BLOCK_STYLE")}
      onPress={() => onMemberPressed({ member })}
    >
      <ChatAvatarBlockComponent
        chatType={chatConstants.CHAT_TYPE_USER}
        chatTarget={member}
        containerStyle={CustomStyle.getStyle("MEMBER_AVATAR_BLOCK_STYLE")}
        textStyle={CustomStyle.getStyle("MEMBER_AVATAR_TEXT_STYLE")}
      />
      <View style={CustomStyle.getStyle("MEMBER_INFORMATION_BLOCK_STYLE")}>
        <Text numberOfLines={1} style={CustomStyle.getStyle("MEMBER_NAME_TEXT_STYLE")}>
          {isMe ? Language.getText("MESSAGE_SENDER_ME_TEXT") : member.fullname}
        </Text>
        <PresenceBlockComponent
          user={member}
          onlineStyle={CustomStyle.getStyle("SELECT_MEMBER_ONLINE_TEXT_STYLE")}
          offlineStyle={CustomStyle.getStyle("SELECT_MEMBER_OFFLINE_TEXT_STYLE")}
        />
      </View>
      {isSelected ? (
        <View style={CustomStyle.getStyle("SELECT_MEMBER_CHECK_MARK_BLOCK_STYLE")}>
          <Image
            source={CustomStyle.getImage("IMAGE_CHECK_MARK")}
            style={CustomStyle.getStyle("SELECT_MEMBER_CHECK_MARK_IMAGE_STYLE")}
          />
        </View>
      ) : null}
    </Touchable>
  );
}
