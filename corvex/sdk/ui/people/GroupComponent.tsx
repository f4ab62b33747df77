/*
 * Shows a group with its name, type, member count, action buttons and member list. The outer
 * component reads the group from the shared cache, asks for a fresh copy, and shows a placeholder
 * until the members are known. The inner component then creates one set of actions from
 * `useGroupActions` and hands it to the name field, the buttons and the member rows. Which buttons
 * appear depends on whether the signed-in user is a member and whether the group is public.
 */
import { Touchable } from "kit/layers/Touchable";
import { FlatList, Text, View } from "react-native";
import { chatConstants } from "../../core/constants/chatConstants";
import { groupConstants } from "../../core/constants/otherConstants";
import type { ChatGroupDetails } from "../../core/records/users";
import type { CorvexTextKey } from "../languages/CorvexLanguage";
import type { ScreenProps } from "../router/screenOptions";
import { useCorvexSdk, useGroup, useReload } from "../useCorvexSdk";
import { ChatAvatarBlockComponent } from "../widgets/ChatAvatarBlockComponent";
import { ConnectionBlockComponent } from "../widgets/ConnectionBlockComponent";
import { EmptyBlockComponent } from "../widgets/EmptyBlockComponent";
import { ScreenBlockComponent } from "../widgets/ScreenBlockComponent";
import { ScreenBodyBlockComponent } from "../widgets/ScreenBodyBlockComponent";
import { ScreenHeaderBlockComponent } from "../widgets/ScreenHeaderBlockComponent";
import { useHardwareBack } from "../widgets/useHardwareBack";
import { GroupMemberBlockComponent } from "./GroupMemberBlockComponent";
import { GroupNameBlockComponent } from "./GroupNameBlockComponent";
import { sortGroupMembers } from "./memberRows";
import { useGroupActions } from "./useGroupActions";

type Props = ScreenProps<"GroupComponent">;

/** The screen of a group, with its name, its members and buttons for actions. */
export function GroupComponent(props: Props) {
  const { Language, People } = useCorvexSdk();
  const group = useGroup(props.groupId);
  // `loadGroup` sends a request even if the group is cached, so that changes to the members become
  // visible. It turns a failed request into no change, so the promise can be ignored here and a
  // cached group stays on the screen.
  useReload(() => void People.loadGroup(props.groupId));
  useHardwareBack(props);
  // Until the group is loaded, it may consist of nothing but its id. `People` stores a group as
  // one complete record, so once `members` is present the other fields are too, and the cast to
  // `ChatGroupDetails` holds.
  return (
    <ScreenBlockComponent {...props}>
      <ScreenHeaderBlockComponent
        withHeader={props.withHeader}
        title={Language.getText("GROUP_HEADER_TITLE_TEXT")}
        onBackButtonPressed={props.onBackButtonPressed}
      />
      <ScreenBodyBlockComponent>
        {group.members ? (
          <Group group={group as ChatGroupDetails} onMemberPressed={props.onMemberPressed} />
        ) : (
          <EmptyBlockComponent emptyText={Language.getText("GROUP_EMPTY_TEXT")} />
        )}
        <ConnectionBlockComponent />
      </ScreenBodyBlockComponent>
    </ScreenBlockComponent>
  );
}

interface GroupProps extends Pick<Props, "onMemberPressed"> {
  group: ChatGroupDetails;
}

/**
 * This is a separate component because `useGroupActions` needs a loaded group and a hook must not
 * be called conditionally. It is mounted only once the members are known.
 */
function Group({ group, onMemberPressed }: GroupProps) {
  const { CorvexCore, CustomStyle, Language } = useCorvexSdk();
  const actions = useGroupActions(group);
  const { adminId, members, name, type } = group;
  // Any type other than private gets the public label.
  const isPrivate = type === groupConstants.GROUP_TYPE_PRIVATE;
  // The group information is the header of the list, so it scrolls together with the members. The
  // rows use `userId` as their key, which must therefore be unique within a group. The count uses
  // the plural text only above 1, so a group with one member gets the singular. Taps on buttons
  // work while the keyboard is open for the name field, because `keyboardShouldPersistTaps` is
  // "handled".
  return (
    <View style={CustomStyle.getStyle("GROUP_BLOCK_STYLE")}>
      <FlatList
        style={CustomStyle.getStyle("GROUP_MEMBERS_BLOCK_STYLE")}
        contentContainerStyle={CustomStyle.getStyle("GROUP_MEMBERS_LIST_BLOCK_STYLE")}
        ListHeaderComponentStyle={CustomStyle.getStyle("GROUP_INFO_BLOCK_STYLE")}
        ListHeaderComponent={
          <>
            <View style={CustomStyle.getStyle("GROUP_LEFT_BLOCK_STYLE")}>
              <ChatAvatarBlockComponent
                chatType={chatConstants.CHAT_TYPE_GROUP}
                chatTarget={group}
                containerStyle={CustomStyle.getStyle("GROUP_AVATAR_BLOCK_STYLE")}
                textStyle={CustomStyle.getStyle("GROUP_AVATAR_TEXT_STYLE")}
              />
            </View>
            <View style={CustomStyle.getStyle("GROUP_RIGHT_BLOCK_STYLE")}>
              <GroupNameBlockComponent name={name} renameGroup={actions.renameGroup} />
              <Text style={CustomStyle.getStyle("GROUP_TYPE_TEXT_STYLE")}>
                {Language.getText(isPrivate ? "GROUP_TYPE_PRIVATE" : "GROUP_TYPE_PUBLIC")}
              </Text>
              <Text style={CustomStyle.getStyle("GROUP_MEMBERS_TEXT_STYLE")}>
                {`${members.length} ${Language.getText(members.length > 1 ? "GROUP_MEMBER_MANY_TEXT" : "GROUP_MEMBER_TEXT")}`}
              </Text>
            </View>
            <GroupActionsBlockComponent group={group} actions={actions} />
          </>
        }
        ListEmptyComponent={<EmptyBlockComponent emptyText={Language.getText("GROUP_MEMBER_EMPTY_TEXT")} />}
        data={sortGroupMembers(group, CorvexCore.authenticatedUser?.userId)}
        keyExtractor={({ userId }) => String(userId)}
        renderItem={({ item }) => (
          <GroupMemberBlockComponent
            member={item}
            adminId={adminId}
            onMemberPressed={onMemberPressed}
            onChangeAdminButtonPressed={actions.onChangeAdminButtonPressed}
            onKickMemberButtonPressed={actions.onKickMemberButtonPressed}
          />
        )}
        keyboardShouldPersistTaps="handled"
      />
    </View>
  );
}

interface ActionsProps {
  group: ChatGroupDetails;
  /**
   * Derived from the hook, so that the two cannot drift apart when an action is added or changed.
   */
  actions: ReturnType<typeof useGroupActions>;
}

function GroupActionsBlockComponent({ group: { type, members }, actions }: ActionsProps) {
  const { CorvexCore, CustomStyle } = useCorvexSdk();
  // Without a signed-in user, the id is undefined and matches no member, so the user is treated as
  // an outsider.
  const inGroup = members.some(({ userId }) => userId === CorvexCore.authenticatedUser?.userId);
  // An outsider can join only a public group. For example, a public group with `nam` as its only
  // member shows the join button to other users, while a private one shows no buttons at all.
  if (!inGroup && type !== groupConstants.GROUP_TYPE_PUBLIC) return null;
  return (
    <View style={CustomStyle.getStyle("GROUP_ACTION_BLOCK_STYLE")}>
      {inGroup ? (
        <>
          <ActionButton
            half="FIRST"
            title="GROUP_ADD_MEMBERS_TEXT"
            onPress={actions.onAddMemberButtonPressed}
          />
          <ActionButton half="SECOND" title="GROUP_LEAVE_TEXT" onPress={actions.onLeaveGroupButtonPressed} />
        </>
      ) : (
        <ActionButton title="GROUP_JOIN_TEXT" onPress={actions.onJoinButtonPressed} />
      )}
    </View>
  );
}

/**
 * A button without `half` stands alone in its row and gets only the basic styles.
 */
interface ActionButtonProps {
  /** The position of a button that shares its row with another one. */
  half?: "FIRST" | "SECOND";
  /**
   * The key of the text, which the button translates itself.
   */
  title: CorvexTextKey;
  onPress: () => void;
}

/**
 * The style key is put together from `half`: "FIRST" gives `GROUP_ACTION_BUTTON_FIRST_HALF_STYLE`.
 * A search for the full key does not find this use, so keep the names in step. Later styles in the
 * array override earlier ones, and React Native ignores the undefined or false entries of a button
 * without `half`.
 */
function ActionButton({ half, title, onPress }: ActionButtonProps) {
  const { CustomStyle, Language } = useCorvexSdk();
  return (
    <Touchable
      style={[
        CustomStyle.getStyle("GROUP_ACTION_BUTTON_STYLE"),
        half && CustomStyle.getStyle("GROUP_ACTION_BUTTON_HALF_STYLE"),
        half && CustomStyle.getStyle(`GROUP_ACTION_BUTTON_${half}_HALF_STYLE`),
      ]}
      onPress={onPress}
    >
      <Text
        style={[
          CustomStyle.getStyle("GROUP_ACTION_BUTTON_TEXT_STYLE"),
          half === "SECOND" && CustomStyle.getStyle("GROUP_ACTION_BUTTON_TEXT_SECOND_HALF_STYLE"),
        ]}
      >
        {Language.getText(title)}
      </Text>
    </Touchable>
  );
}
