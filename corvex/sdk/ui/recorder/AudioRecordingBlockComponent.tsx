/*
 * Holds the state of the voice recorder and moves it between three views: ready, recording, and
 * recorded. Starting sets `recording.isOn`, stopping yields a file, and the file replaces the
 * record button with playback controls until it is sent or discarded. The call lock is checked
 * before and after the recorder starts, and an effect stops a running recording when a call
 * begins. Every way of closing goes through `confirmAndClose`, which asks first if there is a
 * draft.
 */
import { useAction } from "kit/hooks/useAction";
import { useBackHandler } from "kit/hooks/useBackHandler";
import { useSnapshot } from "kit/hooks/useSnapshot";
import { callLock } from "kit/platform/call/callLock";
import { useScreenOn } from "kit/platform/call/useScreenOn";
import { PermissionRefusedError } from "kit/platform/device/PermissionRefusedError";
import type { PickedFile } from "kit/platform/files/pickedFile";
import { useSoundRecorder } from "kit/platform/files/useSoundRecorder";
import { ignoreDoublePress } from "kit/platform/input/pressFilter";
import { useEffect, useEffectEvent, useLayoutEffect, useState } from "react";
import { View } from "react-native";
import { useExclusiveMedia } from "../chat/useExclusiveMedia";
import { FileBoxContentBlockComponent } from "../files/FileBoxContentBlockComponent";
import { useCorvexSdk } from "../useCorvexSdk";
import { useAlerts } from "../widgets/useAlerts";
import { useLeaveGuard } from "../widgets/useLeaveGuard";
import { MainButton } from "./MainButton";
import { RecordedAudio } from "./RecordedAudio";
import { TimeAndButtons } from "./TimeAndButtons";

interface Props {
  /** Returns whether the voice note is being sent. If not, the recorder keeps it. */
  onAudioFileGenerated: (file: PickedFile) => boolean;
  onCloseButtonPressed: () => void;
  /**
   * Called with true when a recording starts, and with false once it is sent, discarded or
   * unmounted.
   */
  onChatInputDraftDataStatusChanged: (hasDraft: boolean) => void;
}

/** `time` is the length of the recording in seconds. */
const noRecording = { isOn: false, time: 0 };

/** Records voice notes. The user can play a recording before sending it. */
export function AudioRecordingBlockComponent({
  onAudioFileGenerated,
  onCloseButtonPressed,
  onChatInputDraftDataStatusChanged,
}: Props) {
  const { CustomStyle, FileConverter } = useCorvexSdk();
  const { showError, confirm } = useAlerts();
  const recorder = useSoundRecorder();
  const pausePlayers = useExclusiveMedia("voice-recorder");
  const isPhoneInUse = useSnapshot(callLock, ({ owner }) => owner !== null);
  const [recording, setRecording] = useState(noRecording);
  const [file, setFile] = useState<PickedFile | null>(null);
  // Covers the whole span from the start of a recording until its file is sent or discarded.
  const hasDraft = recording.isOn || file !== null;
  useScreenOn(recording.isOn);

  const onError = (error: unknown) =>
    showError(
      error instanceof PermissionRefusedError
        ? "CHAT_INPUT_NO_MICROPHONE_PERMISSION_ERROR_TEXT"
        : "ALERT_GENERAL_ERROR_TEXT",
    );

  const { run: onStartRecordingButtonPressed, running: isStarting } = useAction(
    async () => {
      // The error ends up in `onError`, which shows the general error text, and the recorder is
      // not started.
      if (isPhoneInUse) throw new Error("The microphone is in use by a call");
      pausePlayers();
      // This can wait for the user. `isPhoneInUse` keeps its value from the render of the button
      // press, so the lock itself is read afterwards. If it is taken, the result is dropped and
      // `isOn` stays false.
      await recorder.start();
      // A call may have started while the system was asking the user for the microphone permission.
      if (callLock.isTaken) await recorder.stop().catch(() => {});
      else setRecording({ isOn: true, time: 0 });
    },
    { onError },
  );

  // `setFile` runs before `isOn` becomes false, so `hasDraft` does not drop to false in between.
  // If stopping fails, there is no file, but `finally` still ends the recording state and the
  // error is shown. The time is kept, because it is the length shown for the file.
  const { run: onStopRecordingButtonPressed, running: isStopping } = useAction(
    () =>
      recorder
        .stop()
        .then(setFile)
        .finally(() => setRecording(({ time }) => ({ isOn: false, time }))),
    { onError },
  );

  const reset = () => {
    setRecording(noRecording);
    setFile(null);
  };

  const confirmDiscard = (onDiscarded: () => void) =>
    confirm("CHAT_INPUT_DISCARD_RECORDED_AUDIO_CONFIRMATION_TEXT", onDiscarded);

  // `proceed` runs after `onCloseButtonPressed`, and not at all while the user has not confirmed
  // the loss of a draft.
  const confirmAndClose = (proceed: () => void) => {
    const close = () => {
      onCloseButtonPressed();
      proceed();
    };
    if (hasDraft) confirmDiscard(close);
    else close();
  };
  const clearAndClose = () => confirmAndClose(() => {});

  // Ignores the second press of a double press: the record button appears at the position of the button that opened the
  // recorder.
  useLayoutEffect(ignoreDoublePress, []);
  useBackHandler(() => {
    clearAndClose();
    return true;
  });
  // Here `proceed` matters: whoever wants to leave can continue only through it. The close and
  // back buttons pass an empty function instead.
  useLeaveGuard(confirmAndClose);

  // Reads the latest callback without making it a dependency. Otherwise, a parent that passes a
  // new function on each render would cause a false and a true report each time.
  const onDraftChanged = useEffectEvent(onChatInputDraftDataStatusChanged);
  useEffect(() => {
    // Without a draft nothing is reported, so false is sent only by the cleanup of an earlier
    // true.
    if (!hasDraft) return;
    onDraftChanged(true);
    return () => onDraftChanged(false);
  }, [hasDraft]);

  // Depends on `isOn` alone, so the ticks do not restart the timer. The updater takes the previous
  // time, because the effect's own `recording` would be outdated after the first tick.
  useEffect(() => {
    if (!recording.isOn) return;
    const timer = setInterval(() => setRecording(({ time }) => ({ isOn: true, time: time + 1 })), 1000);
    return () => clearInterval(timer);
  }, [recording.isOn]);

  // A call needs the microphone, so it stops the recording. The recorded part is kept.
  const onCallStarted = useEffectEvent(() => {
    if (recording.isOn) onStopRecordingButtonPressed();
  });
  // Reacts to the lock, not to the recording state. If the call begins while `recorder.start()` is
  // still pending, `isOn` is false and nothing happens here; the check after the start handles
  // that case.
  useEffect(() => {
    if (isPhoneInUse) onCallStarted();
  }, [isPhoneInUse]);

  return (
    <FileBoxContentBlockComponent onCloseButtonPressed={clearAndClose}>
      <View style={CustomStyle.getStyle("CHAT_INPUT_FILE_BOX_AUDIO_RECORDING_BLOCK_STYLE")}>
        {file ? (
          <RecordedAudio
            file={file}
            recordedSeconds={recording.time}
            onCancelButtonPressed={() => confirmDiscard(reset)}
            onConfirmButtonPressed={() => {
              // If the file is refused, the state is left alone, so the user can play it or try to
              // send it again.
              if (onAudioFileGenerated(file)) reset();
            }}
          />
        ) : (
          <TimeAndButtons time={FileConverter.timeAsString(recording.time)}>
            {recording.isOn ? (
              <MainButton
                image="IMAGE_PAUSE_ICON_ONLY"
                label="SPOKEN_STOP_RECORDING_TEXT"
                isRecording
                isWaiting={isStopping}
                onPress={onStopRecordingButtonPressed}
              />
            ) : (
              <MainButton
                image="IMAGE_VOICE"
                label="SPOKEN_START_RECORDING_TEXT"
                isWaiting={isStarting}
                onPress={onStartRecordingButtonPressed}
              />
            )}
          </TimeAndButtons>
        )}
      </View>
    </FileBoxContentBlockComponent>
  );
}
