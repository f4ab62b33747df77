/*
 * Shows the front camera and hands the parent a recorder for the same stream. After mounting, the
 * microphone is requested first, then the stream is opened, connected to the preview and passed to
 * `onReady`; failures go to `onError`. The stream belongs to the component, which stops its tracks
 * when it unmounts.
 */
import { useEffect, useEffectEvent, useRef } from "react";
import { StyleSheet } from "react-native";
import { requestMicrophone } from "../call/microphone";
import { PermissionRefusedError } from "../device/PermissionRefusedError";
import type { Recorder, VideoRecorderProps } from "./videoRecorderTypes";

/** In order of preference. By default, some browsers record a type that few others can play. */
const videoTypes = ["video/mp4", "video/webm"];

function createRecorder(stream: MediaStream): Recorder {
  let recorder: MediaRecorder | null = null;
  // If neither type is supported, this is undefined and the browser chooses the type.
  const mimeType = videoTypes.find((type) => MediaRecorder.isTypeSupported(type));
  return {
    record: () =>
      new Promise((resolve, reject) => {
        // Each recording has its own list of chunks, so recording again does not mix in earlier
        // data.
        const chunks: Blob[] = [];
        recorder = new MediaRecorder(stream, { mimeType });
        recorder.ondataavailable = ({ data }) => chunks.push(data);
        recorder.onerror = reject;
        // The stop event follows the last chunk, so the video is complete here.
        recorder.onstop = () => resolve(URL.createObjectURL(new Blob(chunks, { type: mimeType })));
        recorder.start();
      }),
    // Has no effect before the first recording or once it has stopped.
    stop: () => recorder?.state === "recording" && recorder.stop(),
  };
}

/** Converts the browser's error for a denied permission. Other errors mean that no camera is available. */
const toCameraError = (error: unknown) =>
  error instanceof DOMException && error.name === "NotAllowedError"
    ? new PermissionRefusedError("CAMERA")
    : error;

export function VideoRecorder({ style, onReady, onError }: VideoRecorderProps) {
  const preview = useRef<HTMLVideoElement>(null);
  // Effect events call the latest callbacks without being dependencies of the effect, so a new
  // `onReady` does not restart the camera.
  const onStreamReady = useEffectEvent((stream: MediaStream) => {
    if (preview.current) preview.current.srcObject = stream;
    onReady(createRecorder(stream));
  });
  const onFailed = useEffectEvent((error: unknown) => onError(toCameraError(error)));

  useEffect(() => {
    let isMounted = true;
    let stream: MediaStream | null = null;
    const stopCamera = () => {
      for (const track of stream?.getTracks() ?? []) track.stop();
    };
    const start = async () => {
      try {
        const isAllowed = await requestMicrophone();
        if (!isMounted) return;
        if (!isAllowed) {
          onFailed(new PermissionRefusedError("RECORD_AUDIO"));
          return;
        }
        stream = await navigator.mediaDevices.getUserMedia({
          video: { facingMode: "user", height: { ideal: 480 } },
          audio: true,
        });
        // If the component unmounted while the stream was being opened, the cleanup ran without a
        // stream to stop. It is stopped here instead, or the camera would stay on.
        if (isMounted) onStreamReady(stream);
        else stopCamera();
      } catch (error) {
        if (isMounted) onFailed(error);
      }
    };
    start();
    return () => {
      isMounted = false;
      stopCamera();
    };
  }, []);

  const { width, height, ...box } = StyleSheet.flatten(style) ?? {};
  // Mirroring and muting affect only the preview; the recorder reads the stream itself.
  return (
    <video
      ref={preview}
      autoPlay
      muted
      playsInline
      style={{
        ...(box as object),
        width: "100%",
        height: "100%",
        objectFit: "cover",
        transform: "scaleX(-1)",
      }}
    />
  );
}
