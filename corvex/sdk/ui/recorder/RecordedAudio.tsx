/*
 * Plays back a finished recording and offers to discard or send it. The media player supplies the
 * position, the play state and the toggle, while the parent owns the file and decides what the
 * outer two buttons do. The shown length comes from the player once known, and until then from the
 * seconds counted during recording.
 */
import { Touchable } from "kit/layers/Touchable";
import type { PickedFile } from "kit/platform/files/pickedFile";
import { VideoView } from "kit/platform/files/VideoView";
import { Text } from "react-native";
import { useMediaPlayer } from "../chat/bodies/useMediaPlayer";
import { useCorvexSdk } from "../useCorvexSdk";
import { MainButton } from "./MainButton";
import { TimeAndButtons } from "./TimeAndButtons";

interface Props {
  file: PickedFile;
  /** The length in seconds, measured while recording. Browsers report the file's duration only during playback. */
  recordedSeconds: number;
  /**
   * The parent asks for confirmation, so this view can stay open after the press.
   */
  onCancelButtonPressed: () => void;
  /**
   * The parent may refuse to send the file. This view then remains, with the same file.
   */
  onConfirmButtonPressed: () => void;
}

/** A recorded voice note, with buttons to play, discard or send it. */
export function RecordedAudio({
  file,
  recordedSeconds,
  onCancelButtonPressed,
  onConfirmButtonPressed,
}: Props) {
  const { CustomStyle, FileConverter, Language } = useCorvexSdk();
  // The second argument is the same name that the recorder passes to `useExclusiveMedia`, so keep
  // the two equal.
  const { player, playing, currentTime, duration, onTogglePlayState } = useMediaPlayer(
    file.uri,
    "voice-recorder",
  );
  // `||` rather than `??` is needed, because a duration of 0 must also fall back. With position 0,
  // duration 0 and 65 recorded seconds, the text is 00:00/01:05.
  return (
    <>
      <TimeAndButtons
        time={`${FileConverter.timeAsString(currentTime)}/${FileConverter.timeAsString(duration || recordedSeconds)}`}
      >
        <Touchable
          style={CustomStyle.getStyle("CHAT_INPUT_FILE_BOX_AUDIO_RECORDING_CONTROL_CANCEL_BUTTON_STYLE")}
          accessibilityLabel={Language.getText("SPOKEN_DISCARD_RECORDING_TEXT")}
          onPress={onCancelButtonPressed}
        >
          <Text style={CustomStyle.getStyle("CHAT_INPUT_FILE_BOX_AUDIO_RECORDING_CONTROL_CANCEL_TEXT_STYLE")}>
            ×
          </Text>
        </Touchable>
        <MainButton
          image={playing ? "IMAGE_PAUSE_ICON_ONLY" : "IMAGE_PLAY_ICON_ONLY"}
          label={playing ? "SPOKEN_PAUSE_TEXT" : "SPOKEN_PLAY_TEXT"}
          onPress={onTogglePlayState}
        />
        <Touchable
          style={CustomStyle.getStyle("CHAT_INPUT_FILE_BOX_AUDIO_RECORDING_CONTROL_CONFIRM_BUTTON_STYLE")}
          accessibilityLabel={Language.getText("SPOKEN_SEND_RECORDING_TEXT")}
          onPress={onConfirmButtonPressed}
        >
          <Text
            style={CustomStyle.getStyle("CHAT_INPUT_FILE_BOX_AUDIO_RECORDING_CONTROL_CONFIRM_TEXT_STYLE")}
          >
            ✓
          </Text>
        </Touchable>
      </TimeAndButtons>
      {/* Without this invisible view, browsers would not play the sound. */}
      <VideoView
        player={player}
        nativeControls={false}
        style={{ position: "absolute", width: 0, height: 0 }}
      />
    </>
  );
}
