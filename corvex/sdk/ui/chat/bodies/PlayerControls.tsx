/*
 * Draws the controls from the playback values it is given and keeps no state of its own. Pressing
 * the button just calls back, and the new state arrives through the props. The progress bar
 * consists of three lines: the full length, the loaded part and the played part, the later ones
 * drawn after the earlier ones.
 */
import { Touchable } from "kit/layers/Touchable";
import { Image, Text, View } from "react-native";
import type { NameWith } from "../../themes/CustomStyle";
import { useCorvexSdk } from "../../useCorvexSdk";

interface Props {
  /**
   * The common beginning of the style names used below, which lets sounds and videos share this
   * component with different styles.
   */
  look: NameWith<"PLAYABLE_LINE_STYLE">;
  name: string;
  playing: boolean;
  /** All times are in seconds. `duration` is 0 until the file is loaded. */
  currentTime: number;
  /**
   * The position up to which the file is loaded, not the amount that is left to play.
   */
  playableDuration: number;
  duration: number;
  onTogglePlayState: () => void;
}

/** The play button and the progress bar of a sound or a video. */
export function PlayerControls({
  look,
  name,
  playing,
  currentTime,
  playableDuration,
  duration,
  onTogglePlayState,
}: Props) {
  const { CustomStyle, FileConverter, Language } = useCorvexSdk();
  // Converts a time to a share of the duration in whole percent: 30 of 120 seconds gives "25%".
  // While the duration is 0 the width is "0%", which avoids a division by zero.
  const toWidth = (seconds: number) =>
    ({ width: `${duration ? Math.round((seconds / duration) * 100) : 0}%` }) as const;
  return (
    <View style={CustomStyle.getStyle(`${look}_CONTROL_BLOCK_STYLE`)}>
      <Touchable
        style={CustomStyle.getStyle(`${look}_STATE_BUTTON_STYLE`)}
        accessibilityLabel={`${Language.getText(playing ? "SPOKEN_PAUSE_TEXT" : "SPOKEN_PLAY_TEXT")}: ${name}`}
        onPress={onTogglePlayState}
      >
        <Image
          source={CustomStyle.getImage(playing ? "IMAGE_PAUSE" : "IMAGE_PLAY")}
          style={CustomStyle.getStyle(`${look}_STATE_IMAGE_STYLE`)}
        />
      </Touchable>
      <View style={CustomStyle.getStyle(`${look}_DURATION_BLOCK_STYLE`)}>
        <Text numberOfLines={1} style={CustomStyle.getStyle(`${look}_NAME_TEXT_STYLE`)}>
          {name}
        </Text>
        <View style={CustomStyle.getStyle(`${look}_DURATION_LINES_BLOCK_STYLE`)}>
          <View style={CustomStyle.getStyle(`${look}_DURATION_LINE_STYLE`)} />
          <View style={[CustomStyle.getStyle(`${look}_PLAYABLE_LINE_STYLE`), toWidth(playableDuration)]} />
          <View style={[CustomStyle.getStyle(`${look}_CURRENT_LINE_STYLE`), toWidth(currentTime)]} />
        </View>
        <Text style={CustomStyle.getStyle(`${look}_DURATION_TEXT_STYLE`)}>
          {`${FileConverter.timeAsString(currentTime)}/${FileConverter.timeAsString(duration)}`}
        </Text>
      </View>
    </View>
  );
}
