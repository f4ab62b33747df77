import { useSnapshot } from "kit/hooks/useSnapshot";
import { useTrackVisibility } from "kit/hooks/useTrackVisibility";
import { Alert } from "kit/layers/alert";
import { LongList } from "kit/layers/LongList";
import { keyboardDismissMode } from "kit/platform/input/keyboardDismissMode";
import { useEffect, useRef, useState } from "react";
import type { NativeScrollEvent, NativeSyntheticEvent } from "react-native";
import { chatConstants } from "../../core/constants/chatConstants";
import { groupConstants } from "../../core/constants/otherConstants";
import type { ChatConversation } from "../../core/records/chat";
import type { CorvexUserInfo } from "../../core/records/users";
import { type ChatKey, chatKeyOf } from "../model/messages";
import type { ScreenProps } from "../router/screenOptions";
import { useCorvexSdk } from "../useCorvexSdk";
import { ConnectionBlockComponent } from "../widgets/ConnectionBlockComponent";
import { EmptyBlockComponent } from "../widgets/EmptyBlockComponent";
import { PictureButton } from "../widgets/PictureButton";
import { ScreenBlockComponent } from "../widgets/ScreenBlockComponent";
import { ScreenBodyBlockComponent } from "../widgets/ScreenBodyBlockComponent";
import { ScreenHeaderBlockComponent } from "../widgets/ScreenHeaderBlockComponent";
import { SearchBlockComponent } from "../widgets/SearchBlockComponent";
import { useHardwareBack } from "../widgets/useHardwareBack";
import { ConversationBlockComponent } from "./ConversationBlockComponent";
import { ConversationList } from "./ConversationList";

/** Filters conversations by the name of the user, or by the names of the group and its members. */
function useFilteredConversations(conversations: readonly ChatConversation[], searchText: string) {
  const { Diacritic, People } = useCorvexSdk();
  const { users, groups } = useSnapshot(People, (snapshot) => snapshot);
  if (!searchText) return conversations;
  return conversations.filter(({ chatType, chatId }) => {
    const group = chatType === chatConstants.CHAT_TYPE_GROUP ? groups.get(chatId) : undefined;
    const members = group?.members.map(({ fullname }) => fullname) ?? [];
    const key = Diacritic.searchKey(group?.name ?? users.get(chatId)?.fullname, ...members);
    return Diacritic.matches(key, searchText);
  });
}

export function ConversationsComponent(props: ScreenProps<"ConversationsComponent">) {
  const sdk = useCorvexSdk();
  const { CorvexCore, CustomStyle, Language } = sdk;
  const [list] = useState(() => new ConversationList(sdk));
  const { conversations, isLoading } = useSnapshot(list, (snapshot) => snapshot);
  const [searchText, setSearchText] = useState("");
  const filteredConversations = useFilteredConversations(conversations, searchText);
  const [shouldNewConversationButtonShow, showNewConversationButton] = useState(true);
  const offset = useRef(0);
  const trackVisibility = useTrackVisibility();
  useEffect(list.start, []);
  useHardwareBack(props);

  const onConversationPressed = (pressed: { conversation: ChatKey }) => {
    list.markAsRead(pressed.conversation);
    props.onConversationPressed(pressed);
  };

  const renderConversation = ({ item }: { item: (typeof conversations)[number] }) => (
    <ConversationBlockComponent conversation={item} onConversationPressed={onConversationPressed} />
  );

  const onConversationsListScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const { y } = nativeEvent.contentOffset;
    showNewConversationButton(y <= Math.max(0, offset.current));
    offset.current = y;
  };

  const createGroup = async (members: CorvexUserInfo[], name: string) => {
    const checkStillVisible = trackVisibility();
    try {
      const { groupId } = await CorvexCore.createGroup({
        type: groupConstants.GROUP_TYPE_PRIVATE,
        name,
        memberIds: members.map(({ userId }) => userId),
      });
      if (checkStillVisible()) props.onNewChat({ chatType: chatConstants.CHAT_TYPE_GROUP, chatId: groupId });
    } catch {
      Alert.alert(
        Language.getText("ALERT_TITLE_ERROR_TEXT"),
        Language.getText("CONVERSATIONS_LIST_NEW_GROUP_TO_CHAT_ERROR_TEXT"),
        [{ text: Language.getText("ALERT_BUTTON_TITLE_OK_TEXT") }],
      );
    }
  };

  const onNewConversationButtonPress = () => {
    const { userId } = CorvexCore.authenticatedUser ?? {};
    sdk.showSelectMembers({
      headerTitle: Language.getText("CONVERSATIONS_LIST_SELECT_MEMBERS_TO_CHAT_TEXT"),
      ignoreMembers: userId === undefined ? [] : [userId],
      onSelectDone: ({ selected }) => {
        const [first, second] = selected;
        if (first && !second) {
          props.onNewChat({ chatType: chatConstants.CHAT_TYPE_USER, chatId: first.userId });
        } else {
          sdk.showGroupInputName({
            headerTitle: Language.getText("CONVERSATIONS_LIST_NEW_GROUP_TO_CHAT_TEXT"),
            onInputDone: ({ groupName }) => createGroup(selected, groupName),
          });
        }
      },
    });
  };

  return (
    <ScreenBlockComponent {...props}>
      <ScreenHeaderBlockComponent
        withHeader={props.withHeader}
        title={Language.getText("CONVERSATIONS_HEADER_TITLE_TEXT")}
        onBackButtonPressed={props.onBackButtonPressed}
      />
      <ScreenBodyBlockComponent>
        <SearchBlockComponent
          containerStyle={CustomStyle.getStyle("CONVERSATIONS_SEARCH_BLOCK_STYLE")}
          placeholder={Language.getText("CONVERSATIONS_SEARCH_PLACEHOLDER_TEXT")}
          onSearchTextChanged={setSearchText}
          onSearchTextCleared={() => setSearchText("")}
        />
        {filteredConversations.length > 0 ? (
          <LongList
            style={CustomStyle.getStyle("CONVERSATIONS_LIST_STYLE")}
            contentContainerStyle={CustomStyle.getStyle("CONVERSATIONS_LIST_CONTENT_CONTAINER_STYLE")}
            data={filteredConversations}
            keyExtractor={chatKeyOf}
            renderItem={renderConversation}
            onEndReached={list.loadMore}
            onScroll={onConversationsListScroll}
            keyboardDismissMode={keyboardDismissMode}
            keyboardShouldPersistTaps="handled"
          />
        ) : (
          <EmptyBlockComponent
            emptyText={Language.getText("CONVERSATIONS_LIST_EMPTY_TEXT")}
            isLoading={isLoading}
          />
        )}
        {shouldNewConversationButtonShow ? (
          <PictureButton
            image="IMAGE_NEW_CHAT"
            label="CONVERSATIONS_LIST_SELECT_MEMBERS_TO_CHAT_TEXT"
            blockStyle="CONVERSATION_NEW_BUTTON_BLOCK_STYLE"
            imageStyle="CONVERSATION_NEW_BUTTON_IMAGE_STYLE"
            onPress={onNewConversationButtonPress}
          />
        ) : null}
      </ScreenBodyBlockComponent>
      <ConnectionBlockComponent />
    </ScreenBlockComponent>
  );
}
