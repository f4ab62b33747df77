/*
 * Shows a chat with one user or with a group: header, messages, typing line and input. The chat
 * type picks a wrapper that subscribes to the user or group, loads it again and passes it on as
 * the chat target, or null while it is not loaded. The shared screen creates one message list per
 * mounted chat and hands it, with the press callbacks, to the messages block. The input reports
 * when it holds an unsent voice note, and the screen covers everything above the input for that
 * time.
 */
import * as Clipboard from "expo-clipboard";
import { useTrackVisibility } from "kit/hooks/useTrackVisibility";
import { openLink } from "kit/platform/device/openLink";
import { requestPermission } from "kit/platform/device/requestPermission";
import { useState } from "react";
import { View } from "react-native";
import { chatConstants } from "../../core/constants/chatConstants";
import type { ChatLocation, ChatMessage } from "../../core/records/chat";
import type { ChatTarget } from "../model/People";
import type { ScreenProps } from "../router/screenOptions";
import { useCorvexSdk, useGroup, useReload, useUser } from "../useCorvexSdk";
import { useTyping } from "../useTyping";
import { ConnectionBlockComponent } from "../widgets/ConnectionBlockComponent";
import { ScreenBlockComponent } from "../widgets/ScreenBlockComponent";
import { ScreenBodyBlockComponent } from "../widgets/ScreenBodyBlockComponent";
import { ScreenHeaderBlockComponent } from "../widgets/ScreenHeaderBlockComponent";
import { TypingBlockComponent } from "../widgets/TypingBlockComponent";
import { useAlerts } from "../widgets/useAlerts";
import { useHardwareBack } from "../widgets/useHardwareBack";
import { ChatHeaderBlockComponent } from "./ChatHeaderBlockComponent";
import { ChatInputBlockComponent } from "./ChatInputBlockComponent";
import { ChatInputDisabledBlockComponent } from "./ChatInputDisabledBlockComponent";
import { MessageList } from "./MessageList";
import { MessagesBlockComponent } from "./MessagesBlockComponent";

type Props = ScreenProps<"ChatComponent">;

export function ChatComponent(props: Props) {
  // Two components instead of a condition inside one, because each calls its own hooks, and React
  // needs the same hooks in the same order in every render.
  return props.chatType === chatConstants.CHAT_TYPE_GROUP ? (
    <GroupChat {...props} />
  ) : (
    <UserChat {...props} />
  );
}

function UserChat(props: Props) {
  const { People } = useCorvexSdk();
  const user = useUser(props.chatId);
  // Loads the user again even if cached, because the online status may have changed.
  useReload(() => void People.loadUsers([props.chatId]).catch(() => {}));
  // A user without corVexUserId counts as not loaded, even though useUser returns an object for
  // it.
  return <Chat {...props} chatTarget={user.corVexUserId === undefined ? null : user} />;
}

function GroupChat(props: Props) {
  const { CorvexCore, People } = useCorvexSdk();
  const group = useGroup(props.chatId);
  useReload(() => void People.loadGroup(props.chatId));
  // Undefined while the members are missing, so isReadOnly is then true as well.
  const isMember = group.members?.some(({ userId }) => userId === CorvexCore.authenticatedUser?.userId);
  return <Chat {...props} chatTarget={group.members ? group : null} isReadOnly={!isMember} />;
}

interface ChatProps extends Props {
  /** null until the user or the group is loaded. Until then, the input is disabled. */
  chatTarget: ChatTarget | null;
  /**
   * Whether the user is not a member of the group. Then the input is disabled, because the service would reject
   * messages.
   */
  isReadOnly?: boolean;
}

function Chat({ chatTarget, isReadOnly, ...props }: ChatProps) {
  const sdk = useCorvexSdk();
  const { CustomStyle, Language, defaultLayout } = sdk;
  const { onSenderPressed } = props;
  // Keeps the first chatType and chatId for the life of the component, and gives the list, the
  // typing hook and the children one unchanging object. New values in the props have no effect on
  // it until the component is mounted again.
  const [chat] = useState({ chatType: props.chatType, chatId: props.chatId });
  // Created in an initializer function, so that re-renders keep the same list with its loaded
  // messages.
  const [list] = useState(() => new MessageList(sdk, chat));
  const [hasDraftData, setHasDraftData] = useState(false);
  const typing = useTyping(chat);
  const { showError } = useAlerts();
  const trackVisibility = useTrackVisibility();
  useHardwareBack(props);

  const onMessageActionsPressed = ({ message: { status, text } }: { message: ChatMessage }) => {
    // Copying the text is the only action, so a message without text gets no sheet. Neither does a
    // cancelled one, even if it still has a text.
    if (!text || status === chatConstants.MESSAGE_STATUS_CANCELLED) return;
    sdk.showActionsSheet({
      title: Language.getText("CHAT_MESSAGE_ACTIONS_SHEET_TITLE_TEXT"),
      options: [Language.getText("CHAT_MESSAGE_ACTIONS_SHEET_OPTION_COPY_TEXT")],
      onOptionSelected: () => void Clipboard.setStringAsync(text),
    });
  };

  // Only one mark at the very end is removed: "page?." becomes "page?", and marks inside the URL
  // stay.
  const onMessageUrlPressed = async ({ url }: { url: string }) => {
    // Removes the punctuation mark after a URL, because it belongs to the sentence.
    const isOpened = await openLink(url.replace(/[.,;:!?]$/, ""));
    if (!isOpened) showError("CHAT_OPEN_LINK_ERROR_TEXT");
  };

  const onMessageImagePressed = ({ messageKey }: { messageKey: string }) => {
    const { imageFiles, initialIndex } = list.galleryAt(messageKey);
    if (initialIndex >= 0) sdk.showImageGallery({ imageFiles, initialIndex });
  };

  const onMessageLocationPressed = async ({ location }: { location: ChatLocation }) => {
    // Called before the permission request, because the user can leave the screen while the
    // request is open. The map then stays closed, whereas a refusal is reported in either case.
    const checkStillVisible = trackVisibility();
    if (!(await requestPermission("ACCESS_FINE_LOCATION"))) {
      showError("CHAT_INPUT_NO_LOCATION_PERMISSION_ERROR_TEXT");
    } else if (checkStillVisible()) sdk.showLocationMap({ location });
  };

  // A withHeader of false hides the header, because ?? falls back to the layout default only for
  // null and undefined. Until the target is loaded, a plain header with a back button stands in,
  // so that the user can leave.
  return (
    <ScreenBlockComponent {...props}>
      <View style={CustomStyle.getStyle("CHAT_NOT_INPUT_BLOCK_STYLE")}>
        {(props.withHeader ?? defaultLayout.withHeader) ? (
          chatTarget ? (
            <ChatHeaderBlockComponent {...props} chat={chat} chatTarget={chatTarget} />
          ) : (
            <ScreenHeaderBlockComponent
              withHeader
              title={Language.getText("CHAT_HEADER_TITLE_TEXT")}
              onBackButtonPressed={props.onBackButtonPressed}
            />
          )
        ) : null}
        <ScreenBodyBlockComponent>
          <MessagesBlockComponent
            list={list}
            chat={chat}
            callbacks={{
              onSenderPressed,
              onMessageActionsPressed,
              onMessageUrlPressed,
              onMessageImagePressed,
              onMessageLocationPressed,
            }}
          />
          <ConnectionBlockComponent />
        </ScreenBodyBlockComponent>
        <View style={CustomStyle.getStyle("CHAT_TYPING_BLOCK_STYLE")}>
          {typing.length > 0 ? (
            <TypingBlockComponent
              senders={typing}
              maxFontSizeMultiplier={1.3}
              textStyle={CustomStyle.getStyle("CHAT_TYPING_TEXT_STYLE")}
            />
          ) : null}
        </View>
        {hasDraftData ? (
          <View style={CustomStyle.getStyle("CHAT_NOT_INPUT_DISABLE_TOUCH_BLOCK_STYLE")} />
        ) : null}
      </View>
      {chatTarget && !isReadOnly ? (
        <ChatInputBlockComponent chat={chat} onChatInputDraftDataStatusChanged={setHasDraftData} />
      ) : (
        <ChatInputDisabledBlockComponent />
      )}
    </ScreenBlockComponent>
  );
}
