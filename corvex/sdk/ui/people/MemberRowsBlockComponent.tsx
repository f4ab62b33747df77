/*
 * Renders prepared rows as one long list in which section titles and users are mixed. The kind of
 * a row is told by the presence of a `title` key. The order and the grouping come from the caller.
 */
import { LongList } from "kit/layers/LongList";
import { keyboardDismissMode } from "kit/platform/input/keyboardDismissMode";
import { Text } from "react-native";
import type { CorvexUserInfo } from "../../core/records/users";
import type { NameWith } from "../themes/CustomStyle";
import { useCorvexSdk } from "../useCorvexSdk";
import type { MemberRow } from "./memberRows";
import { SelectMemberBlockComponent } from "./SelectMemberBlockComponent";

interface Props {
  /**
   * "SELECT_MEMBERS" is the only look that passes `isSelected` on. Other looks pass undefined,
   * which gives rows without check marks.
   */
  look: NameWith<"SECTION_TITLE_TEXT_STYLE">;
  rows: readonly MemberRow[];
  onMemberPressed: (pressed: { member: CorvexUserInfo }) => void;
}

/** A list to select users from, with section titles. */
export function MemberRowsBlockComponent({ look, rows, onMemberPressed }: Props) {
  const { CustomStyle } = useCorvexSdk();
  // The "title " prefix keeps the keys of titles and users apart: a section "7" has the key "title
  // 7", while the user with id 7 has the key "7".
  return (
    <LongList
      style={CustomStyle.getStyle(`${look}_LIST_STYLE`)}
      contentContainerStyle={CustomStyle.getStyle(`${look}_LIST_CONTENT_CONTAINER_STYLE`)}
      data={rows}
      keyExtractor={(row) => ("title" in row ? `title ${row.title}` : String(row.member.userId))}
      renderItem={({ item }) =>
        "title" in item ? (
          <Text accessibilityRole="header" style={CustomStyle.getStyle(`${look}_SECTION_TITLE_TEXT_STYLE`)}>
            {item.title}
          </Text>
        ) : (
          <SelectMemberBlockComponent
            member={item.member}
            isSelected={look === "SELECT_MEMBERS" ? item.isSelected : undefined}
            onMemberPressed={onMemberPressed}
          />
        )
      }
      keyboardDismissMode={keyboardDismissMode}
      keyboardShouldPersistTaps="handled"
    />
  );
}
