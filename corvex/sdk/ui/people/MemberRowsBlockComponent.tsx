import { LongList } from "kit/layers/LongList";
import { keyboardDismissMode } from "kit/platform/input/keyboardDismissMode";
import { Text } from "react-native";
import type { CorvexUserInfo } from "../../core/records/users";
import { useCorvexSdk } from "../useCorvexSdk";
import type { MemberRow } from "./memberRows";
import { SelectMemberBlockComponent } from "./SelectMemberBlockComponent";

interface Props {
  rows: readonly MemberRow[];
  /** Each row tells whether it is picked. */
  withMarks?: boolean;
  onMemberPressed: (pressed: { member: CorvexUserInfo }) => void;
}

/** A picker's list. */
export function MemberRowsBlockComponent({ rows, withMarks = false, onMemberPressed }: Props) {
  const { CustomStyle } = useCorvexSdk();
  return (
    <LongList
      style={CustomStyle.getStyle("SELECT_MEMBERS_LIST_STYLE")}
      data={rows}
      keyExtractor={(row) => ("title" in row ? `title ${row.title}` : String(row.member.userId))}
      renderItem={({ item }) =>
        "title" in item ? (
          <Text accessibilityRole="header" style={CustomStyle.getStyle("SELECT_MEMBERS_SECTION_TEXT_STYLE")}>
            {item.title}
          </Text>
        ) : (
          <SelectMemberBlockComponent
            member={item.member}
            isSelected={withMarks ? item.isSelected : undefined}
            onMemberPressed={onMemberPressed}
          />
        )
      }
      keyboardDismissMode={keyboardDismissMode}
      keyboardShouldPersistTaps="handled"
    />
  );
}
