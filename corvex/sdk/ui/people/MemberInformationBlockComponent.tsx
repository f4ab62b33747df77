import { Text, type TextStyle, View } from "react-native";
import { chatConstants } from "../../core/constants/chatConstants";
import type { CorvexUserInfo } from "../../core/records/users";
import { useCorvexSdk } from "../useCorvexSdk";
import { ChatAvatarBlockComponent } from "../widgets/ChatAvatarBlockComponent";
import { PresenceBlockComponent } from "./PresenceBlockComponent";

interface Props {
  member: CorvexUserInfo;
  isAdmin?: boolean;
  onlineStyle: TextStyle;
  offlineStyle: TextStyle;
}

/** What a row tells of somebody. */
export function MemberInformationBlockComponent({ member, isAdmin = false, ...presence }: Props) {
  const { CorvexCore, CustomStyle, Language } = useCorvexSdk();
  const isMe = member.userId === CorvexCore.authenticatedUser?.userId;
  return (
    <>
      <ChatAvatarBlockComponent
        chatType={chatConstants.CHAT_TYPE_USER}
        chatTarget={member}
        containerStyle={CustomStyle.getStyle("MEMBER_AVATAR_BLOCK_STYLE")}
        textStyle={CustomStyle.getStyle("MEMBER_AVATAR_TEXT_STYLE")}
      />
      <View style={CustomStyle.getStyle("MEMBER_INFORMATION_BLOCK_STYLE")}>
        <Text style={CustomStyle.getStyle("MEMBER_NAME_TEXT_STYLE")}>
          {isMe ? Language.getText("MESSAGE_SENDER_ME_TEXT") : member.fullname}
          {isAdmin ? (
            <Text style={CustomStyle.getStyle("GROUP_MEMBERS_LIST_MEMBER_ADMIN_TEXT_STYLE")}>
              {` (${Language.getText("GROUP_ADMIN_TEXT")})`}
            </Text>
          ) : null}
        </Text>
        <PresenceBlockComponent user={member} {...presence} />
      </View>
    </>
  );
}
