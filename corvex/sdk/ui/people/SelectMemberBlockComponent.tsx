import { Touchable } from "kit/layers/Touchable";
import { Image, View } from "react-native";
import type { CorvexUserInfo } from "../../core/records/users";
import { useCorvexSdk } from "../useCorvexSdk";
import { MemberInformationBlockComponent } from "./MemberInformationBlockComponent";

interface Props {
  member: CorvexUserInfo;
  /** Left out where the first one pressed is the choice. */
  isSelected?: boolean;
  onMemberPressed: (pressed: { member: CorvexUserInfo }) => void;
}

export function SelectMemberBlockComponent({ member, isSelected, onMemberPressed }: Props) {
  const { CustomStyle } = useCorvexSdk();
  return (
    <Touchable
      accessibilityRole={isSelected === undefined ? "button" : "checkbox"}
      accessibilityState={{ checked: isSelected }}
      style={CustomStyle.getStyle("SELECT_MEMBER_BLOCK_STYLE")}
      onPress={() => onMemberPressed({ member })}
    >
      <MemberInformationBlockComponent
        member={member}
        onlineStyle={CustomStyle.getStyle("SELECT_MEMBER_ONLINE_TEXT_STYLE")}
        offlineStyle={CustomStyle.getStyle("SELECT_MEMBER_OFFLINE_TEXT_STYLE")}
      />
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
