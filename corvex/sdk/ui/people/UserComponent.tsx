/*
 * Shows the profile of the user with the given id. The outer component subscribes to the user
 * record and asks for a load, then chooses between an empty text and the profile. The inner
 * component draws the profile and turns presses into callbacks from the screen props. Loading and
 * drawing are linked only through the record that `useUser` returns, not through the result of the
 * load.
 */
import { ScrollView, Text, View } from "react-native";
import { chatConstants } from "../../core/constants/chatConstants";
import type { CorvexUserInfo } from "../../core/records/users";
import type { ScreenProps } from "../router/screenOptions";
import { useCorvexSdk, useReload, useUser } from "../useCorvexSdk";
import { ChatAvatarBlockComponent } from "../widgets/ChatAvatarBlockComponent";
import { ConnectionBlockComponent } from "../widgets/ConnectionBlockComponent";
import { EmptyBlockComponent } from "../widgets/EmptyBlockComponent";
import { PictureButton } from "../widgets/PictureButton";
import { ScreenBlockComponent } from "../widgets/ScreenBlockComponent";
import { ScreenBodyBlockComponent } from "../widgets/ScreenBodyBlockComponent";
import { ScreenHeaderBlockComponent } from "../widgets/ScreenHeaderBlockComponent";
import { useHardwareBack } from "../widgets/useHardwareBack";
import { PresenceBlockComponent } from "./PresenceBlockComponent";

type Props = ScreenProps<"UserComponent">;

/** The profile of a user, with buttons to start a chat or a call. */
export function UserComponent(props: Props) {
  const { Language, People } = useCorvexSdk();
  const user = useUser(props.userId);
  // A failed load is ignored on purpose: the screen goes on showing whatever `useUser` returns.
  // `void` drops the promise, so the callback returns nothing.
  useReload(() => void People.loadUsers([props.userId]).catch(() => {}));
  useHardwareBack(props);
  // `corVexUserId` serves as the sign that the record has been filled. While it is undefined, the
  // empty text appears inside the usual header and body, so the back button stays available. The
  // cast to CorvexUserInfo relies on this one check.
  return (
    <ScreenBlockComponent {...props}>
      <ScreenHeaderBlockComponent
        withHeader={props.withHeader}
        title={Language.getText("USER_HEADER_TITLE_TEXT")}
        onBackButtonPressed={props.onBackButtonPressed}
      />
      <ScreenBodyBlockComponent>
        {user.corVexUserId === undefined ? (
          <EmptyBlockComponent emptyText={Language.getText("USER_EMPTY_TEXT")} />
        ) : (
          <User {...props} user={user as CorvexUserInfo} />
        )}
        <ConnectionBlockComponent />
      </ScreenBodyBlockComponent>
    </ScreenBlockComponent>
  );
}

/**
 * Expects a filled record, which the check in UserComponent provides. `callbacks` contains all the
 * other screen props, but only the three button callbacks are used.
 */
function User({ user, ...callbacks }: Props & { user: CorvexUserInfo }) {
  const { CustomStyle } = useCorvexSdk();
  const { userId, fullname } = user;
  // Both call buttons send this same object, with the id under the name `toUserId`. The chat
  // button sends just `userId`.
  const callTarget = { toUserId: userId, fullname };
  return (
    <ScrollView contentContainerStyle={CustomStyle.getStyle("USER_BLOCK_STYLE")}>
      <ChatAvatarBlockComponent
        chatType={chatConstants.CHAT_TYPE_USER}
        chatTarget={user}
        containerStyle={CustomStyle.getStyle("USER_AVATAR_BLOCK_STYLE")}
        textStyle={CustomStyle.getStyle("USER_AVATAR_TEXT_STYLE")}
      />
      <Text style={CustomStyle.getStyle("USER_NAME_TEXT_STYLE")}>{fullname}</Text>
      <PresenceBlockComponent
        user={user}
        onlineStyle={CustomStyle.getStyle("USER_ONLINE_TEXT_STYLE")}
        offlineStyle={CustomStyle.getStyle("USER_OFFLINE_TEXT_STYLE")}
      />
      <View style={CustomStyle.getStyle("USER_ACTION_BLOCK_STYLE")}>
        <PictureButton
          image="IMAGE_START_CHAT"
          label="SPOKEN_START_CHAT_TEXT"
          blockStyle="USER_ACTION_BUTTON_STYLE"
          imageStyle="USER_ACTION_BUTTON_IMAGE_STYLE"
          onPress={() => callbacks.onStartChatButtonPressed({ userId })}
        />
        <PictureButton
          image="IMAGE_VOICE_CALL"
          label="SPOKEN_VOICE_CALL_TEXT"
          blockStyle="USER_ACTION_BUTTON_STYLE"
          imageStyle="USER_ACTION_BUTTON_IMAGE_STYLE"
          onPress={() => callbacks.onVoiceCallButtonPressed(callTarget)}
        />
        <PictureButton
          image="IMAGE_VIDEO_CALL"
          label="SPOKEN_VIDEO_CALL_TEXT"
          blockStyle="USER_ACTION_BUTTON_STYLE"
          imageStyle="USER_ACTION_BUTTON_IMAGE_STYLE"
          onPress={() => callbacks.onVideoCallButtonPressed(callTarget)}
        />
      </View>
    </ScrollView>
  );
}
