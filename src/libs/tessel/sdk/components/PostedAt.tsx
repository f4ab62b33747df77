import { useSyncExternalStore } from "react";
import { type StyleProp, Text, type TextStyle } from "react-native";
import { fromNow } from "../tools/fromNow";

function everySecond(onTick: () => void) {
  const timer = setInterval(onTick, 1000);
  return () => clearInterval(timer);
}

interface Props {
  /** Seconds since the epoch. */
  time: number;
  style: StyleProp<TextStyle>;
}

/** "5 minutes ago", drawn again only when it has become 6. */
export function PostedAt({ time, style }: Props) {
  const text = useSyncExternalStore(everySecond, () => fromNow(time * 1000, Date.now()));
  return <Text style={style}>{text}</Text>;
}
