import { useEvent, useEventListener } from "expo";
import { useVideoPlayer, VideoView } from "expo-video";
import { Image, Pressable, Text, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { DateTimeHelper } from "../helpers/DateTimeHelper";
import { useTexts } from "../languages/useTexts";
import { useBackHandler } from "../platform/useBackHandler";
import { useTheme } from "../themes/useTheme";
import { Touchable } from "./Touchable";

interface Props {
  videoSource: { uri: string };
  onCancelled: () => void;
}

const toClock = (seconds: number) =>
  `${DateTimeHelper.pad(Math.floor(seconds / 60))}:${DateTimeHelper.pad(Math.floor(seconds % 60))}`;

/** Plays one video over the whole application. Shown through `AppFullscreenModal`. */
export function VideoPlayerModal({ videoSource, onCancelled }: Props) {
  const texts = useTexts();
  const theme = useTheme();
  const insets = useSafeAreaInsets();
  const player = useVideoPlayer(videoSource, (created) => {
    created.timeUpdateEventInterval = 0.25;
  });
  const { isPlaying } = useEvent(player, "playingChange", { isPlaying: player.playing });
  const { currentTime } = useEvent(player, "timeUpdate", {
    currentTime: 0,
    currentLiveTimestamp: null,
    currentOffsetFromLive: null,
    bufferedPosition: 0,
  });
  const { duration } = useEvent(player, "sourceLoad", {
    duration: 0,
    videoSource: null,
    availableVideoTracks: [],
    availableSubtitleTracks: [],
    availableAudioTracks: [],
  });
  useEventListener(player, "playToEnd", () => {
    player.pause();
    player.currentTime = 0;
  });
  useBackHandler(() => {
    onCancelled();
    return true;
  });

  const played = duration > 0 ? Math.min(100, (currentTime / duration) * 100) : 0;
  return (
    <View
      style={[
        theme.USER_GUIDE_VIDEO_BLOCK_STYLE,
        { paddingTop: 30 + insets.top, paddingBottom: 30 + insets.bottom },
      ]}
    >
      <Pressable style={theme.COMMON_PICKER_OUTSIDE_BLOCK_STYLE} aria-hidden onPress={onCancelled} />
      <View style={theme.USER_GUIDE_VIDEO_CONTENT_BLOCK_STYLE}>
        <View style={theme.USER_GUIDE_VIDEO_CONTENT_BODY_BLOCK_STYLE}>
          <VideoView
            player={player}
            style={theme.USER_GUIDE_VIDEO_CONTENT_BODY_VIDEO_BLOCK_STYLE}
            contentFit="contain"
            nativeControls={false}
          />
        </View>
        <View style={theme.USER_GUIDE_VIDEO_CONTENT_FOOTER_BLOCK_STYLE}>
          {isPlaying ? (
            <Touchable
              accessibilityLabel={texts.SPOKEN_PAUSE_TEXT}
              hitSlop={7}
              style={theme.USER_GUIDE_VIDEO_CONTENT_FOOTER_PAUSE_BUTTON_BLOCK_STYLE}
              onPress={() => player.pause()}
            >
              <Image
                source={theme.IMAGE_PAUSE}
                style={theme.USER_GUIDE_VIDEO_CONTENT_FOOTER_PAUSE_BUTTON_IMAGE_STYLE}
              />
            </Touchable>
          ) : (
            <Touchable
              accessibilityLabel={texts.SPOKEN_PLAY_TEXT}
              hitSlop={7}
              style={theme.USER_GUIDE_VIDEO_CONTENT_FOOTER_PLAY_BUTTON_BLOCK_STYLE}
              onPress={() => player.play()}
            >
              <Image
                source={theme.IMAGE_PLAY}
                style={theme.USER_GUIDE_VIDEO_CONTENT_FOOTER_PLAY_BUTTON_IMAGE_STYLE}
              />
            </Touchable>
          )}
          <View style={theme.USER_GUIDE_VIDEO_CONTENT_FOOTER_INFORMATION_TEXT_STYLE}>
            <View style={theme.USER_GUIDE_VIDEO_CONTENT_FOOTER_PROGRESS_BLOCK_STYLE}>
              <View
                style={[
                  theme.USER_GUIDE_VIDEO_CONTENT_FOOTER_PROGRESS_PLAYING_STYLE,
                  { width: `${played}%` },
                ]}
              />
            </View>
            <Text style={theme.USER_GUIDE_VIDEO_CONTENT_FOOTER_TIMES_TEXT_STYLE}>
              {toClock(currentTime)} / {toClock(duration)}
            </Text>
          </View>
        </View>
        <Touchable
          accessibilityLabel={texts.SPOKEN_CLOSE_TEXT}
          hitSlop={9}
          style={theme.USER_GUIDE_VIDEO_CONTENT_CLOSE_BUTTON_BLOCK_STYLE}
          onPress={onCancelled}
        >
          <Image source={theme.IMAGE_CLOSE} style={theme.USER_GUIDE_VIDEO_CONTENT_CLOSE_BUTTON_IMAGE_STYLE} />
        </Touchable>
      </View>
    </View>
  );
}
