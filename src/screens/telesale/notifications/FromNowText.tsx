import { useSyncExternalStore } from "react";
import { type StyleProp, Text, type TextStyle } from "react-native";
import { DateTimeHelper } from "../../../helpers/DateTimeHelper";
import { useTexts } from "../../../languages/useTexts";

function everySecond(onTick: () => void) {
  const timer = setInterval(onTick, 1000);
  return () => clearInterval(timer);
}

interface Props {
  /** Milliseconds since the epoch. */
  time: number;
  style: StyleProp<TextStyle>;
}

/** "5 minutes ago", drawn again only when it has become 6. */
export function FromNowText({ time, style }: Props) {
  const texts = useTexts();
  const text = useSyncExternalStore(everySecond, () => DateTimeHelper.toFromNowText(time, Date.now(), texts));
  return <Text style={style}>{text}</Text>;
}
