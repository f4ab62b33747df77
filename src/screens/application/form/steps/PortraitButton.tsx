/*
 * Renders the portrait as a button and stores a newly picked picture in the `personalPicture`
 * field. The picture comes from the form data and goes back through `onFieldDataChanged`, so steps
 * that share the same data show the same portrait.
 */
import { Touchable } from "kit/layers/Touchable";
import { Image, Keyboard, View } from "react-native";
import { usePicturePicker } from "../../../../common/hooks/usePicturePicker";
import { useTexts } from "../../../../languages/useTexts";
import { useTheme } from "../../../../themes/useTheme";
import type { StepProps } from "../kycApplication";

/** Shows the agent's portrait and opens the picker for a new one. Two steps of the form contain it. */
export function PortraitButton({ data, onFieldDataChanged }: StepProps) {
  const texts = useTexts();
  const theme = useTheme();
  const choosePicture = usePicturePicker();

  const onSelectPersonalPicturePressed = () => {
    // Closes the keyboard before the sheet opens, because a text field of the surrounding step may
    // still have the focus.
    Keyboard.dismiss();
    // The field is written only in the callback, so the old portrait stays until the picker
    // delivers a new one.
    choosePicture(
      {
        title: texts.APPLICATION_FORM_SELECT_PERSONAL_PICTURE_ACTION_SHEET_TITLE_TEXT,
        camera: texts.APPLICATION_FORM_SELECT_PERSONAL_PICTURE_ACTION_SHEET_OPTION_CAMERA_TEXT,
        gallery: texts.APPLICATION_FORM_SELECT_PERSONAL_PICTURE_ACTION_SHEET_OPTION_GALLERY_TEXT,
        cancel: texts.APPLICATION_FORM_SELECT_PERSONAL_PICTURE_ACTION_SHEET_OPTION_CANCEL_TEXT,
        tooBig: texts.APPLICATION_FORM_SELECT_PERSONAL_PICTURE_FILE_SIZE_TOO_BIG_ERROR_TEXT,
      },
      (picture) => onFieldDataChanged("personalPicture", picture),
    );
  };

  // The button contains no text, so the label is all that a screen reader can announce: the sheet
  // title while there is no portrait, the text for changing it afterwards. The image falls back to
  // the theme's avatar, and the plus badge is drawn in both cases. `cover` fills the frame and may
  // crop the picture.
  return (
    <Touchable
      accessibilityLabel={
        data.personalPicture
          ? texts.SPOKEN_CHANGE_PICTURE_TEXT
          : texts.APPLICATION_FORM_SELECT_PERSONAL_PICTURE_ACTION_SHEET_TITLE_TEXT
      }
      style={theme.APPLICATION_FORM_STEP_TOP_AVATAR_BUTTON_BLOCK_STYLE}
      onPress={onSelectPersonalPicturePressed}
    >
      <Image
        source={data.personalPicture ? { uri: data.personalPicture.uri } : theme.IMAGE_AVATAR}
        style={theme.APPLICATION_FORM_STEP_TOP_AVATAR_BUTTON_IMAGE_STYLE}
        resizeMode="cover"
      />
      <View style={theme.APPLICATION_FORM_STEP_TOP_AVATAR_ADD_BUTTON_BLOCK_STYLE}>
        <Image
          source={theme.IMAGE_PLUS_WHITE}
          style={theme.APPLICATION_FORM_STEP_TOP_AVATAR_ADD_BUTTON_IMAGE_STYLE}
        />
      </View>
    </Touchable>
  );
}
