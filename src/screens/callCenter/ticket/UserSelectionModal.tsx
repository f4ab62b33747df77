/*
 * Shows a searchable, paged list of colleagues and reports the one that is pressed.
 * `useSearchedList` keeps the list and calls the given function to fetch a page for a keyword. The
 * search box feeds it with the typed text, and `PagedRows` draws the loaded users as `UserRow`.
 * The component neither stores the selection nor closes itself, both are left to the callbacks.
 */
import { OutsidePressArea } from "kit/layers/OutsidePressArea";
import { Touchable } from "kit/layers/Touchable";
import { Text, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import type { UserEntry } from "../../../api/records/callCenter";
import { getUsers } from "../../../api/users";
import { Avatar } from "../../../common/Avatar";
import { PagedRows } from "../../../common/PagedRows";
import { SearchBox } from "../../../common/SearchBox";
import { useTexts } from "../../../languages/useTexts";
import { useToken } from "../../../store/hooks";
import { useTheme } from "../../../themes/useTheme";
import { useSearchedList } from "../useSearchedList";

interface Props {
  /**
   * Gets the whole entry of the pressed row, so the caller has the name as well as the `uid`.
   */
  onSelected: (user: UserEntry) => void;
  /**
   * Called by the cancel button and by a press outside the content.
   */
  onCancelled: () => void;
}

/** Selects a colleague. Shown in `AppFullscreenModal`, which `onSelected` and `onCancelled` have to close. */
export function UserSelectionModal({ onSelected, onCancelled }: Props) {
  const texts = useTexts();
  const theme = useTheme();
  const token = useToken();
  // The content must not lie under a notch or a system bar, so the insets go into the padding
  // below.
  const { top, bottom } = useSafeAreaInsets();
  // Fetches one page of up to 10 users. Only the array of users is passed on, not the rest of the
  // response.
  const { list, onSearchTextChanged } = useSearchedList(
    async (page, keyword) => (await getUsers(token, { page, limit: 10, keyword })).users,
  );

  // The padding is at least 35 on both sides: an inset of 20 gives 35, an inset of 47 gives 47.
  // `OutsidePressArea` comes before the content because later siblings are drawn on top in React
  // Native. In the reverse order it could cover the content and take its presses. Submitting the
  // search refreshes the list, while typing only reports the text to `useSearchedList`. The `uid`
  // serves as the key of a row and therefore has to be unique in the list.
  return (
    <View
      style={[
        theme.COMMON_USER_SELECTION_BLOCK_STYLE,
        { paddingTop: Math.max(35, top), paddingBottom: Math.max(35, bottom) },
      ]}
    >
      <OutsidePressArea onPressed={onCancelled} />
      <View style={theme.COMMON_USER_SELECTION_CONTENT_BLOCK_STYLE}>
        <View style={theme.COMMON_USER_SELECTION_CONTENT_HEADER_BLOCK_STYLE}>
          <Text
            accessibilityRole="header"
            style={theme.COMMON_USER_SELECTION_CONTENT_HEADER_TITLE_TEXT_STYLE}
          >
            {texts.COMMON_USER_SELECTION_TITLE_TEXT}
          </Text>
        </View>
        <View style={theme.COMMON_USER_SELECTION_CONTENT_BODY_BLOCK_STYLE}>
          <SearchBox
            look="COMMON_USER_SELECTION_CONTENT_BODY"
            style={theme.COMMON_USER_SELECTION_CONTENT_BODY_SEARCH_INPUT_BLOCK_STYLE}
            placeholder={texts.COMMON_USER_SELECTION_CONTENT_BODY_SEARCH_PLACEHOLDER_TEXT}
            onSearch={list.refresh}
            onSearchTextChanged={onSearchTextChanged}
          />
          <View style={theme.COMMON_USER_SELECTION_CONTENT_BODY_USERS_BLOCK_STYLE}>
            <PagedRows
              list={list}
              emptyText={texts.COMMON_USER_SELECTION_CONTENT_BODY_USERS_EMPTY_TEXT}
              contentStyle={theme.COMMON_USER_SELECTION_CONTENT_BODY_USERS_LIST_BLOCK_STYLE}
              rowKey={({ uid }) => String(uid)}
              renderRow={(user, isFirst) => <UserRow user={user} isFirst={isFirst} onPressed={onSelected} />}
            />
          </View>
        </View>
        <View style={theme.COMMON_USER_SELECTION_CONTENT_FOOTER_BLOCK_STYLE}>
          <Touchable
            style={theme.COMMON_USER_SELECTION_CONTENT_HEADER_BUTTON_CANCEL_BLOCK_STYLE}
            onPress={onCancelled}
          >
            <Text style={theme.COMMON_USER_SELECTION_CONTENT_HEADER_BUTTON_CANCEL_TEXT_STYLE}>
              {texts.COMMON_USER_SELECTION_BUTTON_CANCEL_TEXT}
            </Text>
          </Touchable>
        </View>
      </View>
    </View>
  );
}

interface UserRowProps {
  user: UserEntry;
  /**
   * Selects an additional style for the first row, which is applied after the common one and so
   * can override it.
   */
  isFirst: boolean;
  onPressed: (user: UserEntry) => void;
}

/**
 * A press hands over the user of the row. The `uid` is a nested `Text`, so it continues the line
 * of the name in its own style, and colleagues with the same name can be told apart.
 */
function UserRow({ user, isFirst, onPressed }: UserRowProps) {
  const theme = useTheme();
  return (
    <Touchable
      style={[
        theme.COMMON_USER_SELECTION_CONTENT_BODY_USERS_LIST_ITEM_BLOCK_STYLE,
        isFirst && theme.COMMON_USER_SELECTION_CONTENT_BODY_USERS_LIST_ITEM_FIRST_STYLE,
      ]}
      onPress={() => onPressed(user)}
    >
      <Avatar
        picture={user.avatar}
        style={theme.COMMON_USER_SELECTION_CONTENT_BODY_USERS_LIST_ITEM_AVATAR_STYLE}
      />
      <View style={theme.COMMON_USER_SELECTION_CONTENT_BODY_USERS_LIST_ITEM_INFORMATION_BLOCK_STYLE}>
        <Text style={theme.COMMON_USER_SELECTION_CONTENT_BODY_USERS_LIST_ITEM_FULLNAME_TEXT_STYLE}>
          {user.fullname}
          <Text style={theme.COMMON_USER_SELECTION_CONTENT_BODY_USERS_LIST_ITEM_FULLNAME_BOLD_STYLE}>
            {` (${user.uid})`}
          </Text>
        </Text>
      </View>
    </Touchable>
  );
}
