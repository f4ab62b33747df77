/*
 * Draws the controls from the playback values in its props and sends presses to `player`. It keeps
 * no state: the button changes only when the parent passes a new `playing`, and the bar and the
 * clock follow `currentTime` and `duration` in the same way.
 */
import type { VideoPlayback } from "kit/hooks/useVideoPlayback";
import { Touchable } from "kit/layers/Touchable";
import { Image, Text, View } from "react-native";
import { DateTimeHelper } from "../helpers/DateTimeHelper";
import { useTexts } from "../languages/useTexts";
import type { NameWith } from "../themes/ThemeStyles";
import { useTheme } from "../themes/useTheme";

/**
 * Takes the fields of `VideoPlayback` so that a caller can spread the whole playback into it, but
 * asks only for the two player methods it calls. A plain object with `play` and `pause` is enough.
 */
interface Props extends Omit<VideoPlayback, "player"> {
  look: NameWith<"PROGRESS_PLAYING_STYLE">;
  player: Pick<VideoPlayback["player"], "play" | "pause">;
}

/** The controls of a video or a recording: play or pause, a progress bar, the current time and the duration. */
export function VideoControls({ look, player, playing, currentTime, duration }: Props) {
  const texts = useTexts();
  const theme = useTheme();
  // A duration of 0 gives 0% instead of a division by zero. The cap keeps the bar inside its frame
  // if the time runs past the duration: 18 of 75 gives 24, and 76 of 75 gives 100.
  const playedPercent = duration > 0 ? Math.min(100, (currentTime / duration) * 100) : 0;
  return (
    <View style={theme[`${look}_BLOCK_STYLE`]}>
      {playing ? (
        <Touchable
          accessibilityLabel={texts.SPOKEN_PAUSE_TEXT}
          hitSlop={7}
          style={theme[`${look}_PAUSE_BUTTON_BLOCK_STYLE`]}
          onPress={() => player.pause()}
        >
          <Image source={theme.IMAGE_PAUSE} style={theme[`${look}_PAUSE_BUTTON_IMAGE_STYLE`]} />
        </Touchable>
      ) : (
        <Touchable
          accessibilityLabel={texts.SPOKEN_PLAY_TEXT}
          hitSlop={7}
          style={theme[`${look}_PLAY_BUTTON_BLOCK_STYLE`]}
          onPress={() => player.play()}
        >
          <Image source={theme.IMAGE_PLAY} style={theme[`${look}_PLAY_BUTTON_IMAGE_STYLE`]} />
        </Touchable>
      )}
      <View style={theme[`${look}_INFORMATION_TEXT_STYLE`]}>
        <View style={theme[`${look}_PROGRESS_BLOCK_STYLE`]}>
          <View style={[theme[`${look}_PROGRESS_PLAYING_STYLE`], { width: `${playedPercent}%` }]} />
        </View>
        <Text style={theme[`${look}_TIMES_TEXT_STYLE`]}>
          {DateTimeHelper.toClockString(currentTime)} / {DateTimeHelper.toClockString(duration)}
        </Text>
      </View>
    </View>
  );
}
