/*
 * Greets the agent and shows the avatar as a button that changes it. A press offers the camera and
 * the gallery, and the picked picture goes to useAvatarUpdate, which uploads it, stores the
 * changed user and reports back through onAvatarChanged. The name comes from the loaded account
 * and the picture from the store.
 */
import { Touchable } from "kit/layers/Touchable";
import { Image, Text, View } from "react-native";
import type { User } from "../../../../api/records/user";
import { Avatar } from "../../../../common/Avatar";
import { usePicturePicker } from "../../../../common/hooks/usePicturePicker";
import { useTexts } from "../../../../languages/useTexts";
import { useAuthenticatedData } from "../../../../store/hooks";
import { useTheme } from "../../../../themes/useTheme";
import { useAvatarUpdate } from "./useAvatarUpdate";

interface Props {
  user: User;
  /**
   * Runs once the new picture is in the store, never after a failure.
   */
  onAvatarChanged: () => void;
}

/**
 * The greeting takes the first name that is not empty: full name, phone number, then username. The
 * || operator skips empty strings too, so a full name of "" with the number 0129010010 gives "Hi
 * 0129010010".
 */
export function WelcomeBlock({ user, onAvatarChanged }: Props) {
  const theme = useTheme();
  const texts = useTexts();
  // Taken from the store and not from the user prop, because useAvatarUpdate writes there first.
  // The new picture therefore appears without waiting for the account to be loaded again.
  const avatar = useAuthenticatedData()?.user.avatar;
  const choosePicture = usePicturePicker();
  const updateAvatar = useAvatarUpdate(onAvatarChanged);

  const onAvatarButtonPressed = () =>
    choosePicture(
      {
        title: texts.TELESALE_TABS_MORE_SELECT_IMAGE_ACTION_SHEET_TITLE_TEXT,
        camera: texts.TELESALE_TABS_MORE_SELECT_IMAGE_ACTION_SHEET_OPTION_CAMERA_TEXT,
        gallery: texts.TELESALE_TABS_MORE_SELECT_IMAGE_ACTION_SHEET_OPTION_GALLERY_TEXT,
        cancel: texts.TELESALE_TABS_MORE_SELECT_IMAGE_ACTION_SHEET_OPTION_CANCEL_TEXT,
        tooBig: texts.TELESALE_TABS_MORE_FILE_SIZE_TOO_BIG_ERROR_TEXT,
      },
      updateAvatar,
    );

  return (
    <View style={theme.TELESALE_TABS_MORE_WELCOME_BLOCK_STYLE}>
      <View style={theme.TELESALE_TABS_MORE_NAME_BLOCK_STYLE}>
        <Text style={theme.TELESALE_TABS_MORE_NAME_TEXT_STYLE}>
          Hi {user.fullname || user.mobile || user.username}
        </Text>
      </View>
      <View style={theme.TELESALE_TABS_MORE_AVATAR_BLOCK_STYLE}>
        <Touchable
          style={theme.TELESALE_TABS_MORE_AVATAR_BUTTON_STYLE}
          accessibilityLabel={texts.SPOKEN_CHANGE_PICTURE_TEXT}
          onPress={onAvatarButtonPressed}
        >
          <Avatar picture={avatar} style={theme.TELESALE_TABS_MORE_AVATAR_IMAGE_STYLE} />
          <View style={theme.TELESALE_TABS_MORE_AVATAR_ICON_BLOCK_STYLE}>
            <Image source={theme.IMAGE_CAMERA} style={theme.TELESALE_TABS_MORE_AVATAR_ICON_IMAGE_STYLE} />
          </View>
        </Touchable>
      </View>
    </View>
  );
}
