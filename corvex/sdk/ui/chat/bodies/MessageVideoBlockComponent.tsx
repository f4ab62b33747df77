/*
 * Shows a video with its own controls instead of the native ones. The player hook supplies the
 * player for the view, and its remaining values go to the controls.
 */
import { useEventListener } from "expo";
import { VideoView } from "kit/platform/files/VideoView";
import { useState } from "react";
import { View } from "react-native";
import type { ChatFile } from "../../../core/records/chat";
import { useCorvexSdk } from "../../useCorvexSdk";
import { PlayerControls } from "./PlayerControls";
import { useMediaPlayer } from "./useMediaPlayer";

interface Props {
  videoFile: ChatFile;
  messageKey: string;
}

export function MessageVideoBlockComponent({ videoFile, messageKey }: Props) {
  const { CustomStyle, FileConverter } = useCorvexSdk();
  const { player, ...playback } = useMediaPlayer(videoFile.url, messageKey);
  // Starts with the size in the message, which may be missing. Without both a width and a height,
  // the frame keeps the size of its style.
  const [sizes, setSizes] = useState<{ width?: number; height?: number }>(videoFile);
  // Once the player knows the video track, its real size replaces the one from the message. An
  // event without a track keeps the last size.
  useEventListener(player, "videoTrackChange", ({ videoTrack }) => {
    if (videoTrack) setSizes(videoTrack.size);
  });
  return (
    <View style={CustomStyle.getStyle("MESSAGE_TYPE_MEDIA_FILE_VIDEO_BLOCK_STYLE")}>
      <VideoView
        player={player}
        nativeControls={false}
        contentFit="cover"
        style={[
          CustomStyle.getStyle("MESSAGE_TYPE_MEDIA_FILE_VIDEO_FRAME_DISPLAY_STYLE"),
          sizes.width && sizes.height
            ? FileConverter.ajustImageSizes(sizes, { width: 250, height: 250 })
            : null,
        ]}
      />
      <PlayerControls look="MESSAGE_TYPE_MEDIA_FILE_VIDEO" {...playback} name={videoFile.name} />
    </View>
  );
}
