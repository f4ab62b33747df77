import { useClockText } from "kit/hooks/useClockText";
import { type StyleProp, Text, type TextStyle } from "react-native";
import { fromNow } from "../tools/fromNow";

interface Props {
  /** Seconds since the epoch. */
  time: number;
  style: StyleProp<TextStyle>;
}

/** Such as "5 minutes ago". */
export function PostedAt({ time, style }: Props) {
  const text = useClockText(() => fromNow(time * 1000, Date.now()));
  return <Text style={style}>{text}</Text>;
}
