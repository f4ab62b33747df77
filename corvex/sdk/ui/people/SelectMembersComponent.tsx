/*
 * Lets the user search for people and collect several of them. A MemberSearch owns the search text
 * and the results, while the selection is React state of this screen and so survives each new
 * search. Both are merged into one list of rows, with the selected users on top. The done button
 * returns the selection and closes the screen, or shows an error if nobody is selected.
 */
import { useSnapshot } from "kit/hooks/useSnapshot";
import { useState } from "react";
import type { CorvexUserInfo } from "../../core/records/users";
import type { ScreenProps } from "../router/screenOptions";
import { useCorvexSdk, useReload } from "../useCorvexSdk";
import { ConnectionBlockComponent } from "../widgets/ConnectionBlockComponent";
import { EmptyBlockComponent } from "../widgets/EmptyBlockComponent";
import { ScreenBlockComponent } from "../widgets/ScreenBlockComponent";
import { ScreenBodyBlockComponent } from "../widgets/ScreenBodyBlockComponent";
import { ScreenHeaderBlockComponent } from "../widgets/ScreenHeaderBlockComponent";
import { SearchBlockComponent } from "../widgets/SearchBlockComponent";
import { useAlerts } from "../widgets/useAlerts";
import { useHardwareBack } from "../widgets/useHardwareBack";
import { MemberRowsBlockComponent } from "./MemberRowsBlockComponent";
import { MemberSearch } from "./MemberSearch";
import { getGroupedMembers, getSelectedRows, withoutUsers } from "./memberRows";

/** A screen to search and select several users. Returns them in the order in which they were selected. */
export function SelectMembersComponent(props: ScreenProps<"SelectMembersComponent">) {
  const { headerTitle, ignoreMembers, onBackButtonPressed, onDoneClose, onSelectDone } = props;
  const sdk = useCorvexSdk();
  const { CustomStyle, Language } = sdk;
  const { showError } = useAlerts();
  // The initializer function creates the search once per mounted screen. A new object on each
  // render would lose the results and the guard against parallel requests.
  const [search] = useState(() => new MemberSearch(sdk));
  const { members, isLoading } = useSnapshot(search, (snapshot) => snapshot);
  // Holds whole user records instead of ids, because a selected user may be absent from the next
  // search result and still has to be drawn.
  const [selectedMembers, setSelectedMembers] = useState<CorvexUserInfo[]>([]);
  // `getInitialMembers` is an arrow function field, so it keeps its `this` when passed without a
  // wrapper.
  useReload(search.getInitialMembers);
  useHardwareBack(props);

  const selectedIds = selectedMembers.map(({ userId }) => userId);
  // Selected users are taken out of the search results, so that nobody appears in both parts. Two
  // rows for one user would also share a list key.
  const rows = [
    ...getSelectedRows(selectedMembers, Language.getText("SELECT_MEMBERS_SELECTED_TITLE_TEXT")),
    ...getGroupedMembers(withoutUsers(withoutUsers(members, ignoreMembers), selectedIds)),
  ];

  const onMemberPressed = ({ member }: { member: CorvexUserInfo }) =>
    setSelectedMembers((selected) => {
      // A press toggles. With A and B selected, a press on A leaves one entry, fewer than two, so
      // the result is B. Another press on A removes nothing, so A is added at the end: B, A.
      const others = withoutUsers(selected, [member.userId]);
      return others.length < selected.length ? others : [...selected, member];
    });

  const onDoneButtonPressed = () => {
    // The screen stays open after the error, so the user can still select somebody.
    if (selectedMembers.length === 0) {
      showError("SELECT_MEMBERS_UNSELECTED_WARNING_TEXT");
      return;
    }
    onSelectDone({ selected: selectedMembers });
    onDoneClose();
  };

  // `isLoading` reaches only the empty block, so a request that runs while rows are shown leaves
  // those rows in place.
  return (
    <ScreenBlockComponent {...props}>
      <ScreenHeaderBlockComponent
        look="SELECT_MEMBERS"
        withHeader={props.withHeader}
        title={headerTitle}
        onBackButtonPressed={onBackButtonPressed}
        onDoneButtonPressed={onDoneButtonPressed}
      />
      <ScreenBodyBlockComponent>
        <SearchBlockComponent
          containerStyle={CustomStyle.getStyle("SELECT_MEMBERS_SEARCH_BLOCK_STYLE")}
          placeholder={Language.getText("SELECT_MEMBERS_SEARCH_PLACEHOLDER_TEXT")}
          onSearchTextChanged={search.onSearchTextChanged}
          onSearchTextCleared={() => search.onSearchTextChanged("")}
        />
        {rows.length > 0 ? (
          <MemberRowsBlockComponent look="SELECT_MEMBERS" rows={rows} onMemberPressed={onMemberPressed} />
        ) : (
          <EmptyBlockComponent
            emptyText={Language.getText("SELECT_MEMBERS_EMPTY_TEXT")}
            isLoading={isLoading}
          />
        )}
        <ConnectionBlockComponent />
      </ScreenBodyBlockComponent>
    </ScreenBlockComponent>
  );
}
