/*
 * Draws one pressable user in a selection list, with a check mark if selected. It holds no
 * selection of its own: a press reports the member, and the parent passes a new `isSelected`.
 */
import { Touchable } from "kit/layers/Touchable";
import { Image, View } from "react-native";
import type { CorvexUserInfo } from "../../core/records/users";
import { useCorvexSdk } from "../useCorvexSdk";
import { MemberInformationBlockComponent } from "./MemberInformationBlockComponent";

interface Props {
  member: CorvexUserInfo;
  /** undefined in lists where only one user can be selected. They have no check marks. */
  isSelected?: boolean;
  onMemberPressed: (pressed: { member: CorvexUserInfo }) => void;
}

export function SelectMemberBlockComponent({ member, isSelected, onMemberPressed }: Props) {
  const { CustomStyle } = useCorvexSdk();
  // Undefined and false look the same, as neither draws a check mark, but they differ for screen
  // readers: undefined announces a button, while false announces an unchecked checkbox.
  return (
    <Touchable
      accessibilityRole={isSelected === undefined ? "button" : "checkbox"}
      accessibilityState={{ checked: isSelected }}
      style={CustomStyle.getStyle("SELECT_MEMBER_BLOCK_STYLE")}
      onPress={() => onMemberPressed({ member })}
    >
      <MemberInformationBlockComponent look="SELECT_MEMBER" member={member} />
      {isSelected ? (
        <View style={CustomStyle.getStyle("SELECT_MEMBER_SELECTED_BLOCK_STYLE")}>
          <Image
            source={CustomStyle.getImage("IMAGE_CHECK_MARK")}
            style={CustomStyle.getStyle("SELECT_MEMBER_SELECTED_IMAGE_STYLE")}
          />
        </View>
      ) : null}
    </Touchable>
  );
}
