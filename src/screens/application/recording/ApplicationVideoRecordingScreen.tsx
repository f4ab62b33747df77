/*
 * Shows the camera or the recorded video above the script, and switches between them by the state
 * of one `VideoRecording`. The camera hands its recorder to that object when it is ready, which
 * enables Start. During a recording the screen shows the time and a Stop button; once the file is
 * saved, `recordedFileUrl` replaces the camera with a player and its buttons. Discarding clears
 * the URL, which mounts the camera again, and accepting emits the URL to the form and goes back.
 */
import { useSnapshot } from "kit/hooks/useSnapshot";
import { useVideoPlayback } from "kit/hooks/useVideoPlayback";
import { useScreenOn } from "kit/platform/call/useScreenOn";
import { PermissionRefusedError } from "kit/platform/device/PermissionRefusedError";
import { VideoRecorder } from "kit/platform/files/VideoRecorder";
import { VideoView } from "kit/platform/files/VideoView";
import { useEffect, useState } from "react";
import { ScrollView, Text, View } from "react-native";
import { useAppEmit } from "../../../CoreInstances";
import { BackHeader } from "../../../common/BackHeader";
import { useAlerts } from "../../../common/hooks/useAlerts";
import { EventNames } from "../../../constants/EventNames";
import { DateTimeHelper } from "../../../helpers/DateTimeHelper";
import { mediaErrorText } from "../../../helpers/mediaPermissions";
import { useTexts } from "../../../languages/useTexts";
import { useAppNavigation } from "../../../navigation/useAppNavigation";
import { useLeaveGuard } from "../../../navigation/useLeaveGuard";
import { useTheme } from "../../../themes/useTheme";
import { CastingScript } from "../CastingScript";
import { RoundButton } from "./RoundButton";
import { VideoRecording } from "./VideoRecording";

/**
 * Records the video for the application while the agent reads a script aloud. The agent can then play the video, record
 * another one or pass it to the application form.
 */
export function ApplicationVideoRecordingScreen() {
  const texts = useTexts();
  const theme = useTheme();
  const navigation = useAppNavigation();
  const emit = useAppEmit();
  const { showError, confirm } = useAlerts();
  // The initializer function runs on the first render only, so the same object, with its timer and
  // camera, lasts as long as the screen.
  const [videoRecording] = useState(() => new VideoRecording());
  // The whole state is selected because the screen needs all four fields.
  const { canStart, recording, recordedTime, recordedFileUrl } = useSnapshot(
    videoRecording,
    (current) => current,
  );
  // The URL is null until a video is saved. The hook is still called then, because hooks must run
  // in the same order on each render.
  const { player, playing, currentTime, duration } = useVideoPlayback(recordedFileUrl);
  // The effect does nothing but return its cleanup. On unmount, `dispose` stops the camera and the
  // timer, and a file delivered later is dropped.
  useEffect(() => () => videoRecording.dispose(), [videoRecording]);
  // Reading the script takes minutes without a touch, and the phone would otherwise turn its
  // screen off in the middle of a recording.
  useScreenOn(recording);

  // Serves both the camera view's `onError` and a rejected `start`. A refused permission gets a
  // text of its own, and other errors get the general recording text.
  const onCameraFailed = (error: unknown) =>
    showError(
      error instanceof PermissionRefusedError
        ? mediaErrorText(texts, error)
        : texts.APPLICATION_VIDEO_RECORDING_RECORD_ERROR_TEXT,
    );

  // `start` rejects when the camera fails during a recording. After `dispose` it returns quietly
  // instead, so no alert appears for a screen that has been left.
  const onStartRecordButtonPressed = () => videoRecording.start().catch(onCameraFailed);

  // After the confirmation, `clear` sets the URL to null, so the camera is mounted again. Start
  // stays disabled until the new camera reports that it is ready.
  const onClearRecoredFileButtonPressed = () =>
    confirm(texts.APPLICATION_VIDEO_RECORDING_CLEAR_RECORED_CONFIRMATION_TEXT, () => videoRecording.clear());

  // The button for this is shown only when a file exists, so the URL is not null here. The event
  // goes out before the navigation starts.
  const onDoneButtonPressed = () => {
    emit(EventNames.EVENT_NAME_APPLICATION_NEW_RECORDED_VIDEO, { recordedFileUrl });
    navigation.goBack();
  };

  // Decides whether leaving needs a question. `leave` is handed to the dialog and runs when the
  // agent confirms; with neither a running recording nor a video there is nothing to lose, so it
  // runs at once.
  const onHardBackButtonPressed = (leave: () => void) => {
    if (recording) confirm(texts.APPLICATION_VIDEO_RECORDING_EXIT_WHILE_RECORING_WARNING_TEXT, leave);
    else if (recordedFileUrl)
      confirm(texts.APPLICATION_VIDEO_RECORDING_EXIT_WHILE_RECORED_WARNING_TEXT, leave);
    else leave();
  };
  // The header's Back button uses the function returned here, so it goes through the questions
  // above.
  const onBackButtonPressed = useLeaveGuard(onHardBackButtonPressed);

  // Called only while recording or when a video exists, so the second return can count on a
  // recorded file.
  const renderControls = () => {
    // `stop` ignores presses in the first second. After it, `recording` is false and the URL is
    // still null until the camera has saved the file, so the hint returns for a moment with a
    // disabled Start button.
    if (recording) {
      return (
        <RoundButton
          look="APPLICATION_VIDEO_RECORDING_STOP_RECORD"
          title={texts.SPOKEN_STOP_RECORDING_TEXT}
          image={theme.IMAGE_STOP_WHITE}
          onPress={() => videoRecording.stop()}
        />
      );
    }
    // Play and Pause take the same place, chosen by the player's state, so the button follows
    // along when playback ends by itself.
    return (
      <>
        <RoundButton
          look="APPLICATION_VIDEO_RECORDING_CLEAR"
          title={texts.SPOKEN_DISCARD_RECORDING_TEXT}
          image={theme.IMAGE_CANCEL_WHITE}
          onPress={onClearRecoredFileButtonPressed}
        />
        {playing ? (
          <RoundButton
            look="APPLICATION_VIDEO_RECORDING_PAUSE_PLAY"
            title={texts.SPOKEN_PAUSE_TEXT}
            image={theme.IMAGE_PAUSE_WHITE}
            onPress={() => player.pause()}
          />
        ) : (
          <RoundButton
            look="APPLICATION_VIDEO_RECORDING_START_PLAY"
            title={texts.SPOKEN_PLAY_TEXT}
            image={theme.IMAGE_PLAY_WHITE}
            onPress={() => player.play()}
          />
        )}
        <RoundButton
          look="APPLICATION_VIDEO_RECORDING_DONE"
          title={texts.SPOKEN_USE_RECORDING_TEXT}
          image={theme.IMAGE_TICK_WHITE}
          onPress={onDoneButtonPressed}
        />
      </>
    );
  };

  // The choice between player and camera depends on `recordedFileUrl` alone. If it also depended
  // on `recording`, the camera could be unmounted before it has saved the file. The time line
  // shows the seconds counted so far during a recording, and afterwards position and length, such
  // as "00:00 / 01:15" for an unplayed video of 75 seconds.
  return (
    <View style={theme.SCREEN_BLOCK_STYLE}>
      <BackHeader
        look="APPLICATION_VIDEO_RECORDING"
        containerStyle={theme.APPLICATION_VIDEO_RECORDING_HEADER_CONTAINER_STYLE}
        title={texts.APPLICATION_VIDEO_RECORDING_TITLE_TEXT}
        onBackButtonPressed={onBackButtonPressed}
      />
      <View style={theme.SCREEN_BODY_BLOCK_STYLE}>
        <View style={theme.APPLICATION_VIDEO_RECORDING_CONTENT_BLOCK_STYLE}>
          {recordedFileUrl ? (
            <VideoView
              player={player}
              style={theme.APPLICATION_VIDEO_RECORDING_VIDEO_PREVIEW_BLOCK_STYLE}
              contentFit="cover"
              nativeControls={false}
            />
          ) : (
            <VideoRecorder
              style={theme.APPLICATION_VIDEO_RECORDING_CAMERA_PREVIEW_BLOCK_STYLE}
              onReady={videoRecording.setRecorder}
              onError={onCameraFailed}
            />
          )}
          {recording || recordedFileUrl ? (
            <View style={theme.APPLICATION_VIDEO_RECORDING_CONTROLS_BLOCK_STYLE}>
              <View style={theme.APPLICATION_VIDEO_RECORDING_TIME_BLOCK_STYLE}>
                <Text style={theme.APPLICATION_VIDEO_RECORDING_TIME_TEXT_STYLE}>
                  {recording
                    ? DateTimeHelper.toClockString(recordedTime)
                    : `${DateTimeHelper.toClockString(currentTime)} / ${DateTimeHelper.toClockString(duration)}`}
                </Text>
              </View>
              <View style={theme.APPLICATION_VIDEO_RECORDING_BUTTONS_BLOCK_STYLE}>{renderControls()}</View>
            </View>
          ) : (
            <>
              <View style={theme.APPLICATION_VIDEO_RECORDING_HINT_BLOCK_STYLE}>
                <Text style={theme.APPLICATION_VIDEO_RECORDING_HINT_TITLE_TEXT_STYLE}>
                  {texts.APPLICATION_VIDEO_RECORDING_HINT_TITLE_TEXT}
                </Text>
                <Text style={theme.APPLICATION_VIDEO_RECORDING_HINT_INTRUCTION_TEXT_STYLE}>
                  {texts.APPLICATION_VIDEO_RECORDING_HINT_INTRUCTION_TEXT}
                </Text>
              </View>
              <RoundButton
                look="APPLICATION_VIDEO_RECORDING_START_RECORD"
                title={texts.SPOKEN_START_RECORDING_TEXT}
                image={theme.IMAGE_PLAY_WHITE}
                disabled={!canStart}
                onPress={onStartRecordButtonPressed}
              />
            </>
          )}
        </View>
        <View style={theme.APPLICATION_VIDEO_RECORDING_SCRIPTS_BLOCK_STYLE}>
          <ScrollView
            style={theme.APPLICATION_VIDEO_RECORDING_SCRIPTS_BLOCK_SCROLL_STYLE}
            showsVerticalScrollIndicator={false}
          >
            <Text style={theme.APPLICATION_VIDEO_RECORDING_SCRIPTS_TITLE_STYLE}>
              {texts.APPLICATION_VIDEO_RECORDING_SCRIPTS_TITLE_TEXT}
            </Text>
            <Text style={theme.APPLICATION_VIDEO_RECORDING_SCRIPTS_HINT_STYLE}>
              {texts.APPLICATION_VIDEO_RECORDING_SCRIPTS_HINT_TEXT}
            </Text>
            <CastingScript screen="APPLICATION_VIDEO_RECORDING" />
          </ScrollView>
        </View>
      </View>
    </View>
  );
}
