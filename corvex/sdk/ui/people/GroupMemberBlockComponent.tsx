import { Touchable } from "kit/layers/Touchable";
import { Image, View } from "react-native";
import type { CorvexUserInfo } from "../../core/records/users";
import { useCorvexSdk } from "../useCorvexSdk";
import { MemberInformationBlockComponent } from "./MemberInformationBlockComponent";

interface Props {
  member: CorvexUserInfo;
  adminId: number;
  onMemberPressed: (pressed: { member: CorvexUserInfo }) => void;
  onChangeAdminButtonPressed: (member: CorvexUserInfo) => void;
  onKickMemberButtonPressed: (member: CorvexUserInfo) => void;
}

export function GroupMemberBlockComponent({ member, adminId, ...callbacks }: Props) {
  const { CorvexCore, CustomStyle, Language } = useCorvexSdk();
  const isAdmin = member.userId === adminId;
  const buttons = [
    {
      label: Language.getText("SPOKEN_CHANGE_ADMIN_TEXT"),
      image: CustomStyle.getImage("IMAGE_CHANGE_ADMIN"),
      onPressed: callbacks.onChangeAdminButtonPressed,
    },
    {
      label: Language.getText("SPOKEN_KICK_MEMBER_TEXT"),
      image: CustomStyle.getImage("IMAGE_KICK_MEMBER"),
      onPressed: callbacks.onKickMemberButtonPressed,
    },
  ];
  return (
    <View style={CustomStyle.getStyle("GROUP_MEMBERS_LIST_MEMBER_BLOCK_STYLE")}>
      <Touchable
        style={CustomStyle.getStyle("GROUP_MEMBERS_LIST_MEMBER_INFORMATION_BLOCK_STYLE")}
        onPress={() => callbacks.onMemberPressed({ member })}
      >
        <MemberInformationBlockComponent
          member={member}
          isAdmin={isAdmin}
          onlineStyle={CustomStyle.getStyle("GROUP_MEMBERS_LIST_MEMBER_ONLINE_TEXT_STYLE")}
          offlineStyle={CustomStyle.getStyle("GROUP_MEMBERS_LIST_MEMBER_OFFLINE_TEXT_STYLE")}
        />
      </Touchable>
      {adminId === CorvexCore.authenticatedUser?.userId && !isAdmin
        ? buttons.map(({ label, image, onPressed }) => (
            <Touchable
              key={label}
              style={CustomStyle.getStyle("GROUP_BUTTON_STYLE")}
              accessibilityLabel={`${label}: ${member.fullname}`}
              onPress={() => onPressed(member)}
            >
              <Image source={image} style={CustomStyle.getStyle("GROUP_BUTTON_IMAGE_STYLE")} />
            </Touchable>
          ))
        : null}
    </View>
  );
}
