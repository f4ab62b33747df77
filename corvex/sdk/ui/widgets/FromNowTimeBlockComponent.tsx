import { useClockText } from "kit/hooks/useClockText";
import { type StyleProp, Text, type TextStyle } from "react-native";
import { fromNow } from "../tools/fromNow";
import { useCorvexSdk } from "../useCorvexSdk";

interface Props {
  /** Milliseconds since the epoch. */
  time: number;
  textStyle?: StyleProp<TextStyle>;
  /**
   * Limits how much the text grows with the system's font size setting. Needed where space is limited, or within a text
   * that has a different limit.
   */
  maxFontSizeMultiplier?: number;
}

/** A relative time, such as "5 minutes ago". The text is updated as time passes. */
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
