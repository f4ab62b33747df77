import { useClockText } from "kit/hooks/useClockText";
import { type StyleProp, Text, type TextStyle } from "react-native";
import { fromNow } from "../tools/fromNow";
import { useCorvexSdk } from "../useCorvexSdk";

interface Props {
  /** Milliseconds since the epoch. */
  time: number;
  textStyle?: StyleProp<TextStyle>;
  /** Where there is little room, or in another text that has a limit of its own. */
  maxFontSizeMultiplier?: number;
}

/** A time as seen from now; the text keeps up with the clock. */
export function FromNowTimeBlockComponent({ time, textStyle, maxFontSizeMultiplier = 2 }: Props) {
  const { CorvexCore, CustomStyle, Language } = useCorvexSdk();
  const text = useClockText(() => (time ? fromNow(time, CorvexCore.Clock.now(), Language) : ""));
  return (
    <Text
      numberOfLines={1}
      maxFontSizeMultiplier={maxFontSizeMultiplier}
      style={[CustomStyle.getStyle("FROM_NOW_TIME_TEXT_STYLE"), textStyle]}
    >
      {text}
    </Text>
  );
}
