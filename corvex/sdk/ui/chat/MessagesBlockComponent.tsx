/*
 * Renders a `MessageList` as an inverted, scrollable list and feeds the user's scrolling back into
 * it. Mounting starts the loads and subscriptions, and each snapshot change renders the rows
 * again. Reaching the oldest row asks for more history, while the visibility of the chat decides
 * whether read receipts are sent.
 */
import { useSnapshot } from "kit/hooks/useSnapshot";
import { keyboardDismissMode } from "kit/platform/input/keyboardDismissMode";
import { useEffect, useRef } from "react";
import { FlatList } from "react-native";
import type { ChatMessage } from "../../core/records/chat";
import { type ChatKey, messageKeyOf } from "../model/messages";
import { useCorvexSdk } from "../useCorvexSdk";
import { EmptyBlockComponent } from "../widgets/EmptyBlockComponent";
import { MessageBlockComponent, type MessageCallbacks } from "./MessageBlockComponent";
import type { MessageList } from "./MessageList";
import { shouldRenderSender, shouldRenderTimeMark } from "./rows";
import { useChatVisible } from "./useChatVisible";

interface Props {
  /**
   * Must stay the same instance while the component is mounted, because `start` runs only on
   * mount.
   */
  list: MessageList;
  chat: ChatKey;
  callbacks: MessageCallbacks;
}

/** The messages of a chat, the newest at the bottom. */
export function MessagesBlockComponent({ list, chat, callbacks }: Props) {
  const { CorvexCore, CustomStyle, EventEmitter, Language } = useCorvexSdk();
  const { messages, newCount, isLoading } = useSnapshot(list, (snapshot) => snapshot);
  const myId = CorvexCore.authenticatedUser?.userId;
  const flatList = useRef<FlatList<ChatMessage>>(null);
  /** How far the list is scrolled from the newest message, in points. */
  const offset = useRef(0);
  const isVisible = useChatVisible(chat);

  // `start` returns its own cleanup function, which React calls on unmount to unsubscribe and stop
  // the retry timer.
  useEffect(list.start, []);
  useEffect(() => list.setVisible(isVisible), [list, isVisible]);
  // Loaded history pages leave `newCount` unchanged, so they don't pull the user away from older
  // messages.
  useEffect(() => {
    // Scrolls to the newest message. Jumps there if it is far away, because an animation would show rows that are not
    // rendered yet.
    if (newCount > 0) flatList.current?.scrollToOffset({ offset: 0, animated: offset.current < 2000 });
  }, [newCount]);

  if (messages.length === 0) {
    return (
      <EmptyBlockComponent emptyText={Language.getText("MESSAGES_LIST_EMPTY_TEXT")} isLoading={isLoading} />
    );
  }
  // `messages` has the newest first, so `inverted` puts index 0 at the bottom, and the end of the
  // list is the oldest message.
  return (
    <FlatList
      ref={flatList}
      inverted
      style={CustomStyle.getStyle("MESSAGES_LIST_STYLE")}
      contentContainerStyle={CustomStyle.getStyle("MESSAGES_LIST_CONTENT_CONTAINER_STYLE")}
      data={messages}
      keyExtractor={messageKeyOf}
      renderItem={({ item, index }) => (
        <MessageBlockComponent
          message={item}
          shouldRenderTimeMark={shouldRenderTimeMark(messages, index)}
          shouldRenderSender={shouldRenderSender(messages, index, myId)}
          callbacks={callbacks}
        />
      )}
      initialNumToRender={15}
      windowSize={7}
      onEndReached={list.loadMore}
      onEndReachedThreshold={0.5}
      onViewableItemsChanged={list.onViewableItemsChanged}
      onScroll={({ nativeEvent }) => {
        // Kept in a ref, so scrolling doesn't render the rows again. At 1500 a new message scrolls
        // smoothly, at 2500 it jumps.
        offset.current = nativeEvent.contentOffset.y;
      }}
      scrollEventThrottle={100}
      onScrollBeginDrag={() =>
        EventEmitter.emit("EVENT_NAME_ON_MESSAGE_LIST_SCROLL_START", { error: null, result: null })
      }
      keyboardDismissMode={keyboardDismissMode}
      keyboardShouldPersistTaps="handled"
    />
  );
}
