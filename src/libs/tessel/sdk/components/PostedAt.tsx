import { useClockText } from "kit/hooks/useClockText";
import { type StyleProp, Text, type TextStyle } from "react-native";
import { useTesselSdk } from "../useTesselSdk";

interface Props {
  /** Seconds since the epoch. */
  time: number;
  style: StyleProp<TextStyle>;
}

/** The age of a post or a comment, such as "5 minutes ago". */
export function PostedAt({ time, style }: Props) {
  const { DateFormatter } = useTesselSdk();
  const text = useClockText(() => DateFormatter.fromNow(time * 1000, Date.now()));
  return <Text style={style}>{text}</Text>;
}
