/*
 * Collects the pictures of the front and the back of the identity card. Both sides are described
 * by one table of field names and texts, and the same markup is rendered for each entry. A press
 * hands the texts of that side to the picture picker, whose callback writes the chosen picture
 * into the matching form field. The new form data then comes back through the props and replaces
 * the cover with a preview, so the step has no state of its own for the pictures.
 */
import { Touchable } from "kit/layers/Touchable";
import { Image, Text, View } from "react-native";
import { usePicturePicker } from "../../../../common/hooks/usePicturePicker";
import { useTexts } from "../../../../languages/useTexts";
import { useTheme } from "../../../../themes/useTheme";
import type { StepProps } from "../kycApplication";
import { StepFrame } from "./StepFrame";

export function ApplicationFormIdentityCardImagesStep({ data, onFieldDataChanged }: StepProps) {
  const texts = useTexts();
  const theme = useTheme();
  // One picker serves both sides; which field gets the result depends only on the callback passed
  // at the press.
  const choosePicture = usePicturePicker();
  // The order of the entries is the order on the screen. `as const` keeps `field` a literal type,
  // so `data[field]` and `onFieldDataChanged(field, chosen)` are checked against the form's real
  // fields; with a plain string that check would be lost.
  const sides = [
    {
      field: "identityCardFrontImage",
      title: texts.APPLICATION_FORM_IDENTITY_FRONT_IMAGE_TITLE_TEXT,
      sheet: {
        title: texts.APPLICATION_FORM_SELECT_IDENTITY_FRONT_IMAGE_ACTION_SHEET_TITLE_TEXT,
        camera: texts.APPLICATION_FORM_SELECT_IDENTITY_FRONT_IMAGE_ACTION_SHEET_OPTION_CAMERA_TEXT,
        gallery: texts.APPLICATION_FORM_SELECT_IDENTITY_FRONT_IMAGE_ACTION_SHEET_OPTION_GALLERY_TEXT,
        cancel: texts.APPLICATION_FORM_SELECT_IDENTITY_FRONT_IMAGE_ACTION_SHEET_OPTION_CANCEL_TEXT,
        tooBig: texts.APPLICATION_FORM_SELECT_IDENTITY_FRONT_IMAGE_FILE_SIZE_TOO_BIG_ERROR_TEXT,
      },
    },
    {
      field: "identityCardBackImage",
      title: texts.APPLICATION_FORM_IDENTITY_BACK_IMAGE_TITLE_TEXT,
      sheet: {
        title: texts.APPLICATION_FORM_SELECT_IDENTITY_BACK_IMAGE_ACTION_SHEET_TITLE_TEXT,
        camera: texts.APPLICATION_FORM_SELECT_IDENTITY_BACK_IMAGE_ACTION_SHEET_OPTION_CAMERA_TEXT,
        gallery: texts.APPLICATION_FORM_SELECT_IDENTITY_BACK_IMAGE_ACTION_SHEET_OPTION_GALLERY_TEXT,
        cancel: texts.APPLICATION_FORM_SELECT_IDENTITY_BACK_IMAGE_ACTION_SHEET_OPTION_CANCEL_TEXT,
        tooBig: texts.APPLICATION_FORM_SELECT_IDENTITY_BACK_IMAGE_FILE_SIZE_TOO_BIG_ERROR_TEXT,
      },
    },
  ] as const;

  return (
    <StepFrame
      style={theme.APPLICATION_FORM_STEP_IDENTITY_CARD_IMAGES_BLOCK_STYLE}
      title={texts.APPLICATION_FORM_IDENTITY_CARD_IMAGE_TOP_TITLE_TEXT}
      introduction={texts.APPLICATION_FORM_IDENTITY_CARD_IMAGE_TOP_INTRODUCTION_TEXT}
    >
      {sides.map(({ field, title, sheet }) => {
        // An empty field shows the plus icon, and its spoken label is just the title. A filled one
        // shows the picture, and the label becomes the title, a colon and the text for changing
        // the picture, since a press then replaces it. `contain` keeps the whole card visible
        // instead of cropping its edges.
        const picture = data[field];
        return (
          <View key={field} style={theme.APPLICATION_FORM_STEP_TITLED_BLOCK_STYLE}>
            <Text
              style={[
                theme.APPLICATION_FORM_STEP_INPUT_TITLE_STYLE,
                theme.APPLICATION_FORM_STEP_INPUT_TITLE_MIDDLE_STYLE,
              ]}
            >
              {title}
            </Text>
            <Touchable
              accessibilityLabel={picture ? `${title}: ${texts.SPOKEN_CHANGE_PICTURE_TEXT}` : title}
              style={theme.APPLICATION_FORM_STEP_ADD_IMAGE_BLOCK_STYLE}
              onPress={() => choosePicture(sheet, (chosen) => onFieldDataChanged(field, chosen))}
            >
              {picture ? (
                <Image
                  source={{ uri: picture.uri }}
                  style={theme.APPLICATION_FORM_STEP_ADD_IMAGE_PREVIEW_IMAGE_STYLE}
                  resizeMode="contain"
                />
              ) : (
                <View style={theme.APPLICATION_FORM_STEP_ADD_IMAGE_COVER_BLOCK_STYLE}>
                  <View style={theme.APPLICATION_FORM_STEP_ADD_IMAGE_COVER_ICON_BLOCK_STYLE}>
                    <Image
                      source={theme.IMAGE_PLUS_WHITE}
                      style={theme.APPLICATION_FORM_STEP_ADD_IMAGE_COVER_ICON_IMAGE_STYLE}
                    />
                  </View>
                </View>
              )}
            </Touchable>
          </View>
        );
      })}
    </StepFrame>
  );
}
