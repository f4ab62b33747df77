/*
 * Draws the avatar, the name and the online status of one user as a fragment, so the parent
 * element decides how the avatar and the texts are laid out. The `look` prefix selects the styles,
 * which lets different lists share this content.
 */
import { Text, View } from "react-native";
import { chatConstants } from "../../core/constants/chatConstants";
import type { CorvexUserInfo } from "../../core/records/users";
import type { NameWith } from "../themes/CustomStyle";
import { useCorvexSdk } from "../useCorvexSdk";
import { ChatAvatarBlockComponent } from "../widgets/ChatAvatarBlockComponent";
import { PresenceBlockComponent } from "./PresenceBlockComponent";

interface Props {
  /**
   * A prefix of style names: "SELECT_MEMBER" leads to "SELECT_MEMBER_NAME_TEXT_STYLE" and so on. A
   * new look needs every style that is built from it below.
   */
  look: NameWith<"TEXTS_BLOCK_STYLE"> & NameWith<"AVATAR_TEXT_STYLE">;
  member: CorvexUserInfo;
  isAdmin?: boolean;
}

/** The content of a user's row in a list: avatar, name and online status. */
export function MemberInformationBlockComponent({ look, member, isAdmin = false }: Props) {
  const { CorvexCore, CustomStyle, Language } = useCorvexSdk();
  // The user of this device sees a fixed text in place of the own name. Without an authenticated
  // user this is false for each row, and full names are shown.
  const isMe = member.userId === CorvexCore.authenticatedUser?.userId;
  return (
    <>
      <ChatAvatarBlockComponent
        chatType={chatConstants.CHAT_TYPE_USER}
        chatTarget={member}
        containerStyle={CustomStyle.getStyle(`${look}_AVATAR_BLOCK_STYLE`)}
        textStyle={CustomStyle.getStyle(`${look}_AVATAR_TEXT_STYLE`)}
      />
      <View style={CustomStyle.getStyle(`${look}_TEXTS_BLOCK_STYLE`)}>
        <Text style={CustomStyle.getStyle(`${look}_NAME_TEXT_STYLE`)}>
          {isMe ? Language.getText("MESSAGE_SENDER_ME_TEXT") : member.fullname}
          {isAdmin ? (
            <Text style={CustomStyle.getStyle("GROUP_MEMBERS_LIST_MEMBER_ADMIN_TEXT_STYLE")}>
              {` (${Language.getText("GROUP_ADMIN_TEXT")})`}
            </Text>
          ) : null}
        </Text>
        <PresenceBlockComponent
          user={member}
          onlineStyle={CustomStyle.getStyle(`${look}_ONLINE_TEXT_STYLE`)}
          offlineStyle={CustomStyle.getStyle(`${look}_OFFLINE_TEXT_STYLE`)}
        />
      </View>
    </>
  );
}
