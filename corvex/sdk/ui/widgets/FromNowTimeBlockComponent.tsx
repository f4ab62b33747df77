import { useClockText } from "kit/hooks/useClockText";
import { type StyleProp, Text, type TextStyle } from "react-native";
import { fromNow } from "../tools/fromNow";
import { useCorvexSdk } from "../useCorvexSdk";

interface Props {
  /** Milliseconds since the epoch. */
  time: number;
  textStyle?: StyleProp<TextStyle>;
}

/** A time as seen from now; the text keeps up with the clock. */
export function FromNowTimeBlockComponent({ time, textStyle }: Props) {
  const { CustomStyle, Language } = useCorvexSdk();
  const text = useClockText(() => (time ? fromNow(time, Date.now(), Language) : ""));
  return (
    <Text numberOfLines={1} style={[CustomStyle.getStyle("FROM_NOW_TIME_TEXT_STYLE"), textStyle]}>
      {text}
    </Text>
  );
}
