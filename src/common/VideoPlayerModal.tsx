/*
 * Shows one video with the application's own controls. A single `useVideoPlayback` supplies both
 * the picture and `VideoControls`, so the buttons act on the player that is on screen. The native
 * controls are switched off to avoid a second set.
 */
import { useVideoPlayback } from "kit/hooks/useVideoPlayback";
import { OutsidePressArea } from "kit/layers/OutsidePressArea";
import { Touchable } from "kit/layers/Touchable";
import { useSafeAreaPadding } from "kit/layers/useSafeAreaPadding";
import { VideoView } from "kit/platform/files/VideoView";
import { Image, View } from "react-native";
import { useTexts } from "../languages/useTexts";
import type { NameWith } from "../themes/ThemeStyles";
import { useTheme } from "../themes/useTheme";
import { VideoControls } from "./VideoControls";

interface Props {
  /**
   * The prefix of the theme keys. `VideoControls` gets it with `_CONTENT_FOOTER` appended, so the
   * theme needs the keys of the controls under that longer prefix too.
   */
  look: NameWith<"CONTENT_BODY_VIDEO_BLOCK_STYLE">;
  videoSource: { uri: string };
  /**
   * Called by a press outside the content and by the close button. The component does not hide
   * itself, so the parent has to remove it here.
   */
  onCancelled: () => void;
}

/** A video player on top of the application. Show it with `AppFullscreenModal`. */
export function VideoPlayerModal({ look, videoSource, onCancelled }: Props) {
  const texts = useTexts();
  const theme = useTheme();
  // Comes after the look's block style in the style array, so it wins where both set the same
  // padding.
  const safeAreaPadding = useSafeAreaPadding(30);
  const playback = useVideoPlayback(videoSource.uri);

  return (
    <View style={[theme[`${look}_BLOCK_STYLE`], safeAreaPadding]}>
      <OutsidePressArea onPressed={onCancelled} />
      <View style={theme[`${look}_CONTENT_BLOCK_STYLE`]}>
        <View style={theme[`${look}_CONTENT_BODY_BLOCK_STYLE`]}>
          <VideoView
            player={playback.player}
            style={theme[`${look}_CONTENT_BODY_VIDEO_BLOCK_STYLE`]}
            contentFit="contain"
            nativeControls={false}
          />
        </View>
        <VideoControls look={`${look}_CONTENT_FOOTER`} {...playback} />
        <Touchable
          accessibilityLabel={texts.SPOKEN_CLOSE_TEXT}
          hitSlop={9}
          style={theme[`${look}_CONTENT_CLOSE_BUTTON_BLOCK_STYLE`]}
          onPress={onCancelled}
        >
          <Image source={theme.IMAGE_CLOSE} style={theme[`${look}_CONTENT_CLOSE_BUTTON_IMAGE_STYLE`]} />
        </Touchable>
      </View>
    </View>
  );
}
