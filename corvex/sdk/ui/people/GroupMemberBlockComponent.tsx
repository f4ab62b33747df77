/*
 * Draws one row of a group's member list. A press on the user's information reports the member,
 * and two extra picture buttons offer a change of admin and a kick. Those buttons are built from
 * one table and appear only if the user of this device is the admin. The row changes nothing
 * itself: each press goes to a callback from the props.
 */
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
  // Each `look` is a prefix that yields both the style of the button and the style of its image,
  // and it also serves as the React key. `as const` keeps the prefixes as literal types, so the
  // style names built from them stay literal too.
  const buttons = [
    {
      look: "GROUP_MEMBERS_LIST_MEMBER_CHANGE_ADMIN_BUTTON",
      label: Language.getText("SPOKEN_CHANGE_ADMIN_TEXT"),
      image: CustomStyle.getImage("IMAGE_CHANGE_ADMIN"),
      onPressed: callbacks.onChangeAdminButtonPressed,
    },
    {
      look: "GROUP_MEMBERS_LIST_MEMBER_KICK_MEMBER_BUTTON",
      label: Language.getText("SPOKEN_KICK_MEMBER_TEXT"),
      image: CustomStyle.getImage("IMAGE_KICK_MEMBER"),
      onPressed: callbacks.onKickMemberButtonPressed,
    },
  ] as const;
  // With adminId 7 and user 7 on this device, the row of user 9 has both buttons and the row of
  // user 7 has none. Without an authenticated user the comparison is with undefined, so no row has
  // them.
  return (
    <View style={CustomStyle.getStyle("GROUP_MEMBERS_LIST_MEMBER_BLOCK_STYLE")}>
      <Touchable
        style={CustomStyle.getStyle("GROUP_MEMBERS_LIST_MEMBER_INFO_BLOCK_STYLE")}
        onPress={() => callbacks.onMemberPressed({ member })}
      >
        <MemberInformationBlockComponent look="GROUP_MEMBERS_LIST_MEMBER" member={member} isAdmin={isAdmin} />
      </Touchable>
      {adminId === CorvexCore.authenticatedUser?.userId && !isAdmin
        ? buttons.map(({ look, label, image, onPressed }) => (
            <Touchable
              key={look}
              style={CustomStyle.getStyle(`${look}_BLOCK_STYLE`)}
              accessibilityLabel={`${label}: ${member.fullname}`}
              onPress={() => onPressed(member)}
            >
              <Image source={image} style={CustomStyle.getStyle(`${look}_IMAGE_STYLE`)} />
            </Touchable>
          ))
        : null}
    </View>
  );
}
