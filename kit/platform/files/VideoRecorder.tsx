import { Camera, CameraView } from "expo-camera";
import { useEffect, useEffectEvent, useRef, useState } from "react";
import { View } from "react-native";
import { overrideSoundMode } from "../call/soundMode";
import { PermissionRefusedError } from "../device/PermissionRefusedError";
import type { VideoRecorderProps } from "./videoRecorderTypes";

/**
 * Requests the permissions for microphone and camera, because the camera of an iPhone stays black without them. On
 * Android, the previous screen has already requested them.
 */
async function requestPermissions() {
  if (!(await Camera.requestMicrophonePermissionsAsync()).granted) {
    throw new PermissionRefusedError("RECORD_AUDIO");
  }
  if (!(await Camera.requestCameraPermissionsAsync()).granted) throw new PermissionRefusedError("CAMERA");
}

/** Shows the live video of the front camera, which can be recorded with sound. */
export function VideoRecorder({ style, onReady, onError }: VideoRecorderProps) {
  const camera = useRef<CameraView>(null);
  const [isAllowed, setIsAllowed] = useState(false);
  const onRefused = useEffectEvent(onError);

  useEffect(() => {
    let isMounted = true;
    requestPermissions().then(
      () => isMounted && setIsAllowed(true),
      (error) => isMounted && onRefused(error),
    );
    return () => {
      isMounted = false;
    };
  }, []);

  // The camera of an iPhone configures the audio session for recording, and does not reset it afterwards. So the audio
  // mode is set again after the camera has closed.
  useEffect(() => (isAllowed ? overrideSoundMode() : undefined), [isAllowed]);

  const record = async () => {
    const video = await camera.current?.recordAsync();
    if (!video) throw new Error("The camera recorded no video");
    return video.uri;
  };

  if (!isAllowed) return <View style={style} />;
  return (
    <CameraView
      ref={camera}
      style={style}
      facing="front"
      mode="video"
      videoQuality="480p"
      onCameraReady={() => onReady({ record, stop: () => camera.current?.stopRecording() })}
      onMountError={onError}
    />
  );
}
