/*
 * Collects a name and an optional picture for a new team and creates it on submit. The picture
 * stays in local state until then; submitting uploads it first, because the create request needs
 * the resulting file as its icon. Both requests run as steps with their own loading and error
 * texts, inside one run. After the last step the screen hands over to the return hook.
 */
import { Touchable } from "kit/layers/Touchable";
import type { PickedFile } from "kit/platform/files/pickedFile";
import { KeyboardScrollView } from "kit/platform/input/KeyboardScrollView";
import { useState } from "react";
import { Keyboard, Text, TextInput, View } from "react-native";
import { uploadFields, uploadFile } from "../../../api/files";
import { createTeam } from "../../../api/teams";
import { BackHeader } from "../../../common/BackHeader";
import { useAlerts } from "../../../common/hooks/useAlerts";
import { usePicturePicker } from "../../../common/hooks/usePicturePicker";
import { ImageWithDefault } from "../../../common/ImageWithDefault";
import { RouteNames } from "../../../constants/RouteNames";
import { useTexts } from "../../../languages/useTexts";
import { useAuthenticatedData } from "../../../store/hooks";
import { useTheme } from "../../../themes/useTheme";
import { changeTeam } from "./changeTeam";
import { PictureButton } from "./PictureButton";
import { useReturnToTeamTab } from "./useReturnToTeamTab";
import { useTeamSteps } from "./useTeamSteps";

export function TeamCreateScreen() {
  const texts = useTexts();
  const theme = useTheme();
  const session = useAuthenticatedData();
  const token = session?.token ?? "";
  const { showError } = useAlerts();
  const { run, step } = useTeamSteps("TELESALE_TEAM_CREATE");
  const choosePicture = usePicturePicker();
  const returnToTeamTab = useReturnToTeamTab(RouteNames.NAVIGATION_SCREEN_TELESALE_TEAM_CREATE);
  const [name, setName] = useState("");
  // Stays null until a picture is chosen; submitting then skips the upload and sends an empty
  // icon.
  const [avatar, setAvatar] = useState<PickedFile | null>(null);

  const onTeamAvatarButtonPressed = () => {
    Keyboard.dismiss();
    // Choosing only stores the picture. If the agent chooses again before submitting, just the
    // last choice is uploaded.
    choosePicture(
      {
        title: texts.TELESALE_TEAM_CREATE_SELECT_IMAGE_ACTION_SHEET_TITLE_TEXT,
        camera: texts.TELESALE_TEAM_CREATE_SELECT_IMAGE_ACTION_SHEET_OPTION_CAMERA_TEXT,
        gallery: texts.TELESALE_TEAM_CREATE_SELECT_IMAGE_ACTION_SHEET_OPTION_GALLERY_TEXT,
        cancel: texts.TELESALE_TEAM_CREATE_SELECT_IMAGE_ACTION_SHEET_OPTION_CANCEL_TEXT,
        tooBig: texts.TELESALE_TEAM_CREATE_FILE_SIZE_TOO_BIG_ERROR_TEXT,
      },
      setAvatar,
    );
  };

  // The folder depends on the agent: uid 7 uploads to teams/7. The returned file value becomes the
  // team's icon.
  const uploadAvatar = async (picture: PickedFile) =>
    (await uploadFile(token, uploadFields(picture, `teams/${session?.user.uid}`))).file;

  const onSubmitButtonPressed = () => {
    Keyboard.dismiss();
    // Checked before the run starts, so a missing name costs neither an upload nor a loading
    // message.
    if (name === "") {
      showError(texts.TELESALE_TEAM_CREATE_NAME_EMPTY_ERROR_TEXT);
      return;
    }
    // The steps must stay in this order and inside one run: a failed upload ends it, so no team is
    // created without the picture the agent chose. The name and picture remain in state for
    // another try.
    run(async () => {
      // Without a picture this is null and no step runs. The uploaded file is not kept between
      // submissions, so a retry uploads the picture again.
      const icon =
        avatar &&
        (await step(
          texts.TELESALE_TEAM_CREATE_UPLOAD_AVATAR_LOADING_TEXT,
          texts.TELESALE_TEAM_CREATE_UPLOAD_AVATAR_ERROR_TEXT,
          () => uploadAvatar(avatar),
        ));
      // The request is built inside the callback, so it starts with this step and not during the
      // upload. The last argument recognises success from the agent's own team: the new team's id
      // is not known beforehand, so the leader's uid is compared with the agent's. This lets a
      // lost answer count as a success instead of inviting a second creation.
      await step(
        texts.TELESALE_TEAM_CREATE_CREATE_TEAM_LOADING_TEXT,
        texts.TELESALE_TEAM_CREATE_CREATE_TEAM_ERROR_TEXT,
        () =>
          changeTeam(
            token,
            createTeam(token, { title: name, icon: icon ?? "" }),
            (ownTeam) => ownTeam?.uid === session?.user.uid,
          ),
      );
      // Reached only when the steps have succeeded. Leaving earlier would take away the form that
      // a retry needs.
      returnToTeamTab();
    });
  };

  // Taps are handled while the keyboard is open, so the first tap on a button already counts; that
  // is why both press handlers dismiss the keyboard themselves.
  return (
    <View style={theme.SCREEN_BLOCK_STYLE}>
      <BackHeader look="TELESALE_TEAM_CREATE" title={texts.TELESALE_TEAM_CREATE_SCREEN_TITLE_TEXT} />
      <View style={theme.SCREEN_BODY_BLOCK_STYLE}>
        <KeyboardScrollView
          contentContainerStyle={theme.TELESALE_TEAM_CREATE_BLOCK_STYLE}
          keyboardShouldPersistTaps="handled"
        >
          <PictureButton
            look="TELESALE_TEAM_CREATE"
            label={texts.TELESALE_TEAM_CREATE_SELECT_IMAGE_ACTION_SHEET_TITLE_TEXT}
            onPress={onTeamAvatarButtonPressed}
          >
            <ImageWithDefault
              source={avatar}
              defaultSource={theme.IMAGE_AVATAR}
              resizeMode="cover"
              style={theme.TELESALE_TEAM_CREATE_AVATAR_IMAGE_STYLE}
            />
          </PictureButton>
          <View style={theme.TELESALE_TEAM_CREATE_NAME_INPUT_BLOCK_STYLE}>
            <TextInput
              {...theme.TELESALE_TEAM_CREATE_NAME_INPUT_PROPS_STYLE}
              style={theme.TELESALE_TEAM_CREATE_NAME_INPUT_STYLE}
              placeholder={texts.TELESALE_TEAM_CREATE_NAME_PLACEHOLDER_TEXT}
              accessibilityLabel={texts.TELESALE_TEAM_CREATE_NAME_PLACEHOLDER_TEXT}
              returnKeyType="done"
              value={name}
              onChangeText={setName}
            />
          </View>
          <Touchable
            style={theme.TELESALE_TEAM_CREATE_SUBMIT_BUTTON_BLOCK_STYLE}
            onPress={onSubmitButtonPressed}
          >
            <Text style={theme.TELESALE_TEAM_CREATE_SUBMIT_BUTTON_TEXT_STYLE}>
              {texts.TELESALE_TEAM_CREATE_SUBMIT_BUTTON_TITLE_TEXT}
            </Text>
          </Touchable>
        </KeyboardScrollView>
      </View>
    </View>
  );
}
