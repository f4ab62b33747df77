/*
 * Lets the user pick one person from a list that the caller supplies, so a search here filters in
 * memory and sends no request. On each render the members are filtered by the search text,
 * stripped of the ignored users, and grouped into titled rows. The first press reports the
 * selected member and then closes the screen.
 */
import { useState } from "react";
import type { CorvexUserInfo } from "../../core/records/users";
import type { ScreenProps } from "../router/screenOptions";
import { useCorvexSdk } from "../useCorvexSdk";
import { ConnectionBlockComponent } from "../widgets/ConnectionBlockComponent";
import { EmptyBlockComponent } from "../widgets/EmptyBlockComponent";
import { ScreenBlockComponent } from "../widgets/ScreenBlockComponent";
import { ScreenBodyBlockComponent } from "../widgets/ScreenBodyBlockComponent";
import { ScreenHeaderBlockComponent } from "../widgets/ScreenHeaderBlockComponent";
import { SearchBlockComponent } from "../widgets/SearchBlockComponent";
import { useHardwareBack } from "../widgets/useHardwareBack";
import { MemberRowsBlockComponent } from "./MemberRowsBlockComponent";
import { getGroupedMembers, withoutUsers } from "./memberRows";

/** A screen to select one of the given `members`. It closes after the first press on a user. */
export function SelectMemberComponent(props: ScreenProps<"SelectMemberComponent">) {
  const { headerTitle, ignoreMembers, onBackButtonPressed, onDoneClose, onSelectDone } = props;
  const { CustomStyle, Diacritic, Language } = useCorvexSdk();
  // The state keeps the list from the first render, so a later change of `props.members` does not
  // alter the rows of an open screen.
  const [members] = useState(props.members ?? []);
  const [searchText, setSearchText] = useState("");
  useHardwareBack(props);

  // The full name is turned into a search key before the comparison, while the search text is
  // passed as typed.
  const foundMembers = members.filter(({ fullname }) =>
    Diacritic.matches(Diacritic.searchKey(fullname), searchText),
  );
  // `ignoreMembers` may be undefined, in which case `withoutUsers` removes nobody. Grouping comes
  // last, so a section whose users are all filtered out gets no title.
  const rows = getGroupedMembers(withoutUsers(foundMembers, ignoreMembers));

  const onMemberPressed = ({ member }: { member: CorvexUserInfo }) => {
    // The result is delivered before the screen is asked to close.
    onSelectDone({ selected: member });
    onDoneClose();
  };

  return (
    <ScreenBlockComponent {...props}>
      <ScreenHeaderBlockComponent
        withHeader={props.withHeader}
        title={headerTitle}
        onBackButtonPressed={onBackButtonPressed}
      />
      <ScreenBodyBlockComponent>
        <SearchBlockComponent
          containerStyle={CustomStyle.getStyle("SELECT_MEMBER_SEARCH_BLOCK_STYLE")}
          placeholder={Language.getText("SELECT_MEMBER_SEARCH_PLACEHOLDER_TEXT")}
          onSearchTextChanged={setSearchText}
          onSearchTextCleared={() => setSearchText("")}
        />
        {rows.length > 0 ? (
          <MemberRowsBlockComponent look="SELECT_MEMBER" rows={rows} onMemberPressed={onMemberPressed} />
        ) : (
          <EmptyBlockComponent emptyText={Language.getText("SELECT_MEMBER_EMPTY_TEXT")} />
        )}
        <ConnectionBlockComponent />
      </ScreenBodyBlockComponent>
    </ScreenBlockComponent>
  );
}
