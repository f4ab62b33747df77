import { useEffect, useState } from "react";
import { type StyleProp, Text, type TextStyle } from "react-native";
import { useCorvexSdk } from "../useCorvexSdk";

interface Props {
  /** When the call was answered, from `performance.now()`, which does not change when the system clock is set. */
  since: number;
  style?: StyleProp<TextStyle>;
}

/** The duration of a running call, in minutes and seconds. */
export function TimerBlockComponent({ since, style }: Props) {
  const { CustomStyle, FileConverter } = useCorvexSdk();
  const [now, setNow] = useState(since);
  useEffect(() => {
    setNow(performance.now());
    const timer = setInterval(() => setNow(performance.now()), 1000);
    return () => clearInterval(timer);
  }, []);
  return (
    <Text maxFontSizeMultiplier={1.3} style={[CustomStyle.getStyle("TIMER_TEXT_STYLE"), style]}>
      {FileConverter.timeAsString((now - since) / 1000)}
    </Text>
  );
}
