/*
 * Lets the applicant supply the casting demo video and watch it before submitting. A press on the
 * video area opens an action sheet that leads either to the recording screen or to the gallery. A
 * gallery pick is written into the form data through `onFieldDataChanged`, and the preview is
 * drawn from that same data, so the step keeps no copy of the video. One playback object drives
 * both the preview and its controls. Two help buttons open the script and an example video as
 * fullscreen content.
 */
import { useVideoPlayback } from "kit/hooks/useVideoPlayback";
import { Touchable } from "kit/layers/Touchable";
import { pickVideo } from "kit/platform/files/pickMedia";
import { VideoView } from "kit/platform/files/VideoView";
import { Image, Text, View } from "react-native";
import { Config } from "../../../../Config";
import { useAction } from "../../../../common/hooks/useAction";
import { useActionSheet } from "../../../../common/hooks/useActionSheet";
import { useAlerts } from "../../../../common/hooks/useAlerts";
import { useFullscreenContent } from "../../../../common/hooks/useFullscreenContent";
import { VideoControls } from "../../../../common/VideoControls";
import { VideoPlayerModal } from "../../../../common/VideoPlayerModal";
import { RouteNames } from "../../../../constants/RouteNames";
import {
  mediaErrorText,
  requestCameraPermissions,
  requestGalleryPermissions,
} from "../../../../helpers/mediaPermissions";
import { useTexts } from "../../../../languages/useTexts";
import { useAppNavigation } from "../../../../navigation/useAppNavigation";
import { useTheme } from "../../../../themes/useTheme";
import type { StepProps } from "../kycApplication";
import { ApplicationFormScriptDetailsModal } from "./ApplicationFormScriptDetailsModal";
import { StepFrame } from "./StepFrame";

/**
 * Built once at module level, so each render and each opening of the example player passes the
 * same source object.
 */
const exampleVideo = { uri: Config.EXTERNAL_LINKS.APPLICATION_FORM_EXAMPLE_VIDEO };

export function ApplicationFormCastingVideoDemoStep({ data, onFieldDataChanged }: StepProps) {
  const texts = useTexts();
  const theme = useTheme();
  const navigation = useAppNavigation();
  const { showError } = useAlerts();
  const openSheet = useActionSheet();
  const showContent = useFullscreenContent();
  // Without a video the hook gets null, not undefined. It is still called on every render, because
  // hooks must not be called conditionally; only the JSX below decides whether the player is
  // visible.
  const playback = useVideoPlayback(data.videoCastingDemo?.uri ?? null);
  // Shared by both actions, so a failed permission request and a failed pick are reported in the
  // same way.
  const onError = (error: unknown) => showError(mediaErrorText(texts, error));

  // Handles the camera option. It does not write the field itself: it only opens the recording
  // screen, and this step shows whatever `data.videoCastingDemo` holds afterwards.
  const { run: toCreateNewCastingDemoVideo } = useAction(
    async () => {
      // Pausing comes first, so the preview does not play on during the permission request or
      // behind the recording screen. If the request fails, navigation is skipped and the preview
      // stays paused.
      playback.player.pause();
      await requestCameraPermissions();
      navigation.navigate(RouteNames.NAVIGATION_SCREEN_APPLICATION_VIDEO_RECORDIND);
    },
    { onError },
  );

  // Handles the gallery option. The field changes only at the very end, so a failed permission
  // request, a cancelled pick or an oversized file leaves the earlier video in place.
  const { run: getCastingVideoDemoFromGallery } = useAction(
    async () => {
      // Must finish before the picker opens; a rejection here skips the picker and goes to
      // `onError`.
      await requestGalleryPermissions();
      const video = await pickVideo();
      // No video was chosen, which is not an error, so nothing is shown and nothing changes.
      if (!video) return;
      // The limit itself is still allowed, since only a larger size is refused. The check runs
      // before the field is set, so an oversized pick never reaches the form data from here.
      if (video.size > Config.UPLOAD.MAX_VIDEO_SIZE) {
        showError(texts.APPLICATION_FORM_VIDEO_CASTING_DEMO_FILE_SIZE_TOO_BIG_ERROR_TEXT);
      } else onFieldDataChanged("videoCastingDemo", video);
    },
    { onError },
  );

  // Also used when a video is already present: the same sheet then serves to replace it.
  const onVideoCastingDemoPressed = () =>
    openSheet(
      texts.APPLICATION_FORM_VIDEO_CASTING_DEMO_ACTION_SHEET_TITLE_TEXT,
      [
        {
          title: texts.APPLICATION_FORM_VIDEO_CASTING_DEMO_ACTION_SHEET_OPTION_CAMERA_TEXT,
          onPress: toCreateNewCastingDemoVideo,
        },
        {
          title: texts.APPLICATION_FORM_VIDEO_CASTING_DEMO_ACTION_SHEET_OPTION_GALLERY_TEXT,
          onPress: getCastingVideoDemoFromGallery,
        },
      ],
      texts.APPLICATION_FORM_VIDEO_CASTING_DEMO_ACTION_SHEET_OPTION_CANCEL_TEXT,
    );

  // `as const` keeps each `look` a literal type, so the style keys built from it below are checked
  // against the theme. For example, the first `look` plus `_TEXT_STYLE` gives
  // `APPLICATION_FORM_STEP_SHOW_SCRIPT_DETAILS_BUTTON_TEXT_STYLE`. A new button needs theme
  // entries ending in `_BLOCK_STYLE`, `_TEXT_STYLE` and `_IMAGE_STYLE`.
  const helpButtons = [
    {
      look: "APPLICATION_FORM_STEP_SHOW_SCRIPT_DETAILS_BUTTON",
      title: texts.APPLICATION_FORM_SHOW_SCRIPT_DETAILS_BUTTON_TITLE_TEXT,
      onPress: () => showContent((close) => <ApplicationFormScriptDetailsModal onShouldClose={close} />),
    },
    {
      look: "APPLICATION_FORM_STEP_SHOW_EXAMPLE_VIDEO_BUTTON",
      title: texts.APPLICATION_FORM_SHOW_EXAMPLE_VIDEO_BUTTON_TITLE_TEXT,
      // `close` comes from the fullscreen content, so the player is removed by calling it and no
      // visibility flag is kept here.
      onPress: () =>
        showContent((close) => (
          <VideoPlayerModal
            look="APPLICATION_FORM_EXAMPLE_VIDEO"
            videoSource={exampleVideo}
            onCancelled={close}
          />
        )),
    },
  ] as const;

  // The video controls stand outside the `Touchable` that wraps the preview, so pressing them does
  // not open the action sheet. Native controls are off because `VideoControls` takes their place.
  return (
    <StepFrame
      style={theme.APPLICATION_FORM_STEP_VIDEO_CASTING_DEMO_BLOCK_STYLE}
      title={texts.APPLICATION_FORM_VIDEO_CASTING_DEMO_TOP_TITLE_TEXT}
      introduction={texts.APPLICATION_FORM_VIDEO_CASTING_DEMO_TOP_INTRODUCTION_TEXT}
      top={<CastingAspects />}
    >
      {helpButtons.map(({ look, title, onPress }) => (
        <Touchable key={title} style={theme[`${look}_BLOCK_STYLE`]} onPress={onPress}>
          <Text style={theme[`${look}_TEXT_STYLE`]}>{title}</Text>
          <Image source={theme.IMAGE_PLAY_RED} style={theme[`${look}_IMAGE_STYLE`]} />
        </Touchable>
      ))}
      <View style={theme.APPLICATION_FORM_STEP_TITLED_BLOCK_STYLE}>
        <Text
          style={[
            theme.APPLICATION_FORM_STEP_INPUT_TITLE_STYLE,
            theme.APPLICATION_FORM_STEP_INPUT_TITLE_MIDDLE_STYLE,
            theme.APPLICATION_FORM_STEP_INPUT_TITLE_MARGIN_TOP_30_STYLE,
          ]}
        >
          {texts.APPLICATION_FORM_VIDEO_CASTING_DEMO_TITLE_TEXT}
        </Text>
        <Touchable
          accessibilityLabel={texts.APPLICATION_FORM_VIDEO_CASTING_DEMO_TITLE_TEXT}
          style={theme.APPLICATION_FORM_STEP_ADD_VIDEO_BLOCK_STYLE}
          onPress={onVideoCastingDemoPressed}
        >
          {data.videoCastingDemo ? (
            <VideoView
              player={playback.player}
              style={theme.APPLICATION_FORM_STEP_ADD_VIDEO_PREVIEW_VIDEO_STYLE}
              contentFit="contain"
              nativeControls={false}
            />
          ) : (
            <View style={theme.APPLICATION_FORM_STEP_ADD_VIDEO_COVER_BLOCK_STYLE}>
              <View style={theme.APPLICATION_FORM_STEP_ADD_VIDEO_COVER_ICON_BLOCK_STYLE}>
                <Image
                  source={theme.IMAGE_PLAY_RED}
                  style={[
                    theme.APPLICATION_FORM_STEP_ADD_VIDEO_COVER_ICON_IMAGE_STYLE,
                    theme.APPLICATION_FORM_STEP_ADD_VIDEO_COVER_ICON_IMAGE_MARGIN_LEFT_STYLE,
                  ]}
                />
              </View>
            </View>
          )}
        </Touchable>
        {data.videoCastingDemo ? (
          <VideoControls look="APPLICATION_FORM_STEP_ADD_VIDEO_CONTROL" {...playback} />
        ) : null}
      </View>
    </StepFrame>
  );
}

/** The list of what the agent has to show in the video. */
function CastingAspects() {
  const texts = useTexts();
  const theme = useTheme();
  // Two fixed columns of two texts. The column index can serve as a key because the columns never
  // change order; inside a column the text is the key, so its two texts must differ.
  const columns = [
    [
      texts.APPLICATION_FORM_VIDEO_CASTING_DEMO_TOP_INTRODUCTION_ASPECT_1_TEXT,
      texts.APPLICATION_FORM_VIDEO_CASTING_DEMO_TOP_INTRODUCTION_ASPECT_2_TEXT,
    ],
    [
      texts.APPLICATION_FORM_VIDEO_CASTING_DEMO_TOP_INTRODUCTION_ASPECT_3_TEXT,
      texts.APPLICATION_FORM_VIDEO_CASTING_DEMO_TOP_INTRODUCTION_ASPECT_4_TEXT,
    ],
  ];
  return (
    <View style={theme.APPLICATION_FORM_STEP_TOP_COLUMNS_BLOCK_STYLE}>
      {columns.map((aspects, position) => (
        <View key={position} style={theme.APPLICATION_FORM_STEP_TOP_COLUMNS_COLUMN_HALF_BLOCK_STYLE}>
          {aspects.map((aspect) => (
            <Text key={aspect} style={theme.APPLICATION_FORM_STEP_TOP_COLUMNS_COLUMN_TEXT_STYLE}>
              + {aspect}
            </Text>
          ))}
        </View>
      ))}
    </View>
  );
}
