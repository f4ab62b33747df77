/*
 * Turns what the user selects into messages for one chat. Pictures, files, voice notes and
 * drawings become `OutgoingFile` values and pass through `send`, which checks the connection and
 * the size limit before `sendFiles` gets them; a location goes to the outbox directly. The box
 * shows either its options or the voice recorder, depending on `isRecording`. Location and drawing
 * open screens of their own, whose callbacks return false to refuse a result.
 */
import { useBackHandler } from "kit/hooks/useBackHandler";
import { useTrackVisibility } from "kit/hooks/useTrackVisibility";
import { PermissionRefusedError } from "kit/platform/device/PermissionRefusedError";
import { requestPermission } from "kit/platform/device/requestPermission";
import { loadPictureSize } from "kit/platform/files/loadPictureSize";
import { pickDocument } from "kit/platform/files/pickDocument";
import type { PickedFile } from "kit/platform/files/pickedFile";
import { pickPicture, pickPictures } from "kit/platform/files/pickMedia";
import { savePicture } from "kit/platform/files/savePicture";
import { useState } from "react";
import { View } from "react-native";
import { chatConstants } from "../../core/constants/chatConstants";
import type { ChatKey } from "../model/messages";
import { AudioRecordingBlockComponent } from "../recorder/AudioRecordingBlockComponent";
import { useCorvexSdk } from "../useCorvexSdk";
import { useAlerts } from "../widgets/useAlerts";
import { useBoxFocus } from "../widgets/useBoxFocus";
import { FileBoxOptionsBlockComponent } from "./FileBoxOptionsBlockComponent";
import { detectFileType } from "./fileTypes";
import { type OutgoingFile, sendFiles } from "./sendFiles";

interface Props {
  chat: ChatKey;
  onCloseButtonPressed: () => void;
  /** Called with true when the user starts to record a voice note, and with false when it is sent or discarded. */
  onChatInputDraftDataStatusChanged: (hasDraft: boolean) => void;
}

const { MESSAGE_FILE_TYPE_AUDIO, MESSAGE_FILE_TYPE_IMAGE } = chatConstants;

/** Pictures are sent in their original size. */
const noSizeLimit = { width: Number.POSITIVE_INFINITY, height: Number.POSITIVE_INFINITY };

/**
 * Spreading null adds nothing, so a PDF keeps just its own fields and the type, while an image
 * also gets the result of `loadPictureSize`. That result is spread last and wins over fields of
 * the same name in `file`.
 */
const addFileType = async (file: PickedFile): Promise<OutgoingFile> => {
  const type = detectFileType(file.mimeType);
  const size = type === MESSAGE_FILE_TYPE_IMAGE ? await loadPictureSize(file.uri) : null;
  return { ...file, ...size, type };
};

/** Sends pictures, files, locations, voice notes and drawings. Uploads continue after the box is closed. */
export function FileBoxBlockComponent({
  chat,
  onCloseButtonPressed,
  onChatInputDraftDataStatusChanged,
}: Props) {
  const sdk = useCorvexSdk();
  const { CustomStyle, DateTimeFormatter, FileConverter, Language, Outbox, limitConstants } = sdk;
  const { showError } = useAlerts();
  const trackVisibility = useTrackVisibility();
  const [isRecording, setIsRecording] = useState(false);
  const box = useBoxFocus();

  useBackHandler(() => {
    onCloseButtonPressed();
    return true;
  });

  /** Returns whether messages can be sent now. Shows an error if not. */
  const checkConnection = (): boolean => {
    // Read at the time of the call, not at render, because the connection can change while a
    // picker or another screen is open.
    if (!Outbox.canSend) showError("CHAT_INPUT_SEND_MESSAGE_ERROR_TEXT");
    return Outbox.canSend;
  };

  // All or nothing: one file over the limit stops the whole selection, while a file of exactly the
  // limit passes. True means that the files were handed to `sendFiles`, not that their upload has
  // succeeded.
  const send = (files: readonly OutgoingFile[]): boolean => {
    const { LIMIT_MAX_FILE_SIZE } = limitConstants;
    if (!checkConnection()) return false;
    if (files.some(({ size }) => size > LIMIT_MAX_FILE_SIZE)) {
      showError("CHAT_INPUT_FILE_SIZE_TOO_BIG_ERROR_TEXT", FileConverter.sizeAsString(LIMIT_MAX_FILE_SIZE));
      return false;
    }
    sendFiles(sdk, chat, files);
    return true;
  };

  const checkCameraPermission = () =>
    requestPermission("CAMERA", {
      title: Language.getText("PERMISSION_REQUEST_CAMERA_TITLE_TEXT"),
      message: Language.getText("PERMISSION_REQUEST_CAMERA_DESCRIPTION_TEXT"),
      buttonPositive: Language.getText("ALERT_BUTTON_TITLE_OK_TEXT"),
    });

  const checkMicrophonePermission = () =>
    requestPermission("RECORD_AUDIO", {
      title: Language.getText("PERMISSION_REQUEST_MICROPHONE_TITLE_TEXT"),
      message: Language.getText("PERMISSION_REQUEST_MICROPHONE_DESCRIPTION_TEXT"),
      buttonPositive: Language.getText("ALERT_BUTTON_TITLE_OK_TEXT"),
    });

  const onFileBoxOptionGalleryButtonPressed = async () => {
    try {
      const pictures = await pickPictures(noSizeLimit);
      // An empty selection ends quietly. Without this check, `send` could show a connection error
      // although there is nothing to send.
      if (pictures.length) send(pictures.map((picture) => ({ ...picture, type: MESSAGE_FILE_TYPE_IMAGE })));
    } catch {
      showError("ALERT_GENERAL_ERROR_TEXT");
    }
  };

  const onFileBoxOptionCameraButtonPressed = async () => {
    // Taken before the permission request, so that the check after it covers the time the request
    // was open.
    const checkStillVisible = trackVisibility();
    try {
      if (!(await checkCameraPermission())) {
        showError("CHAT_INPUT_NO_CAMERA_PERMISSION_ERROR_TEXT");
        return;
      }
      // If a call has started during the permission request, the camera would cover it.
      if (!checkStillVisible()) return;
      const picture = await pickPicture("camera", noSizeLimit);
      // No picture means no message and no error.
      if (picture) send([{ ...picture, type: MESSAGE_FILE_TYPE_IMAGE }]);
    } catch (error) {
      // Permission can be refused in the request above or by the picker, which throws. Both lead
      // to the same message; other failures get the general one.
      const isPermissionDenied = error instanceof PermissionRefusedError;
      showError(
        isPermissionDenied ? "CHAT_INPUT_NO_CAMERA_PERMISSION_ERROR_TEXT" : "ALERT_GENERAL_ERROR_TEXT",
      );
    }
  };

  const onFileBoxOptionFileButtonPressed = async () => {
    try {
      const file = await pickDocument();
      // `addFileType` is awaited inside the try block, so a failure to load the size of an image
      // is reported like a failure of the picker.
      if (file) send([await addFileType(file)]);
    } catch {
      showError("ALERT_GENERAL_ERROR_TEXT");
    }
  };

  const onFileBoxOptionLocationButtonPressed = async () => {
    const checkStillVisible = trackVisibility();
    if (!(await requestPermission("ACCESS_FINE_LOCATION"))) {
      showError("CHAT_INPUT_NO_LOCATION_PERMISSION_ERROR_TEXT");
      return;
    }
    // The request may have taken a while. If the box is no longer visible, the map must not open
    // over what the user sees now.
    if (!checkStillVisible()) return;
    sdk.showSelectLocation({
      onSelectDone: ({ location }) => {
        // Checked when the user confirms the place, not when the map opens. False keeps the map
        // open, so the selected place is not lost and can be sent later.
        if (!checkConnection()) return false;
        Outbox.send(chat, { location });
        return true;
      },
    });
  };

  const onFileBoxOptionVoiceButtonPressed = async () => {
    // The recorder replaces the options only after permission has been given, so it is not mounted
    // without it.
    if (await checkMicrophonePermission()) setIsRecording(true);
    else showError("CHAT_INPUT_NO_MICROPHONE_PERMISSION_ERROR_TEXT");
  };

  // The name gets a new stem but keeps the extension with its dot: `note.m4a` gives `.m4a`. The
  // result of `send` is returned, so the recorder learns whether the note was accepted.
  const onAudioFileGenerated = (file: PickedFile) => {
    const extension = file.name.slice(file.name.lastIndexOf("."));
    const name = `audio-record-${DateTimeFormatter.currentDatetimeString("-")}${extension}`;
    return send([{ ...file, name, type: MESSAGE_FILE_TYPE_AUDIO }]);
  };

  // The order matters: the content must be saved first, because its size is loaded from the uri of
  // the saved file. Errors are caught here because the caller does not wait for this promise.
  const sendDrawing = async (content: string) => {
    try {
      const name = `sketch-draw-${DateTimeFormatter.currentDatetimeString("-")}.png`;
      const drawing = await savePicture(content, "drawings", name);
      const size = await loadPictureSize(drawing.uri);
      // `send` checks the connection again, as it may have been lost while the picture was saved.
      send([{ ...drawing, ...size, type: MESSAGE_FILE_TYPE_IMAGE }]);
    } catch {
      showError("ALERT_GENERAL_ERROR_TEXT");
    }
  };

  // Answers before the picture is saved, so the drawing screen can close at once. Only a missing
  // connection returns false and keeps the drawing open; a later failure appears as an alert.
  const onImageBase64StringGenerated = (content: string) => {
    if (!checkConnection()) return false;
    sendDrawing(content);
    return true;
  };

  return (
    <View ref={box} style={CustomStyle.getStyle("CHAT_INPUT_FILE_BOX_BLOCK_STYLE")}>
      {isRecording ? (
        <AudioRecordingBlockComponent
          onAudioFileGenerated={onAudioFileGenerated}
          onCloseButtonPressed={() => setIsRecording(false)}
          onChatInputDraftDataStatusChanged={onChatInputDraftDataStatusChanged}
        />
      ) : (
        <FileBoxOptionsBlockComponent
          onCloseButtonPressed={onCloseButtonPressed}
          onFileBoxOptionGalleryButtonPressed={onFileBoxOptionGalleryButtonPressed}
          onFileBoxOptionCameraButtonPressed={onFileBoxOptionCameraButtonPressed}
          onFileBoxOptionFileButtonPressed={onFileBoxOptionFileButtonPressed}
          onFileBoxOptionLocationButtonPressed={onFileBoxOptionLocationButtonPressed}
          onFileBoxOptionVoiceButtonPressed={onFileBoxOptionVoiceButtonPressed}
          onFileBoxOptionDrawingButtonPressed={() => sdk.showSketchDrawing({ onImageBase64StringGenerated })}
        />
      )}
    </View>
  );
}
