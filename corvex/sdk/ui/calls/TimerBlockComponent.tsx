import { useEffect, useState } from "react";
import { type StyleProp, Text, type TextStyle } from "react-native";
import { useCorvexSdk } from "../useCorvexSdk";

interface Props {
  /** On the clock of `performance`, which nobody sets. */
  since: number;
  style?: StyleProp<TextStyle>;
}

/** The time that a call has lasted, in minutes and seconds. */
export function TimerBlockComponent({ since, style }: Props) {
  const { CustomStyle, FileConverter } = useCorvexSdk();
  const [now, setNow] = useState(since);
  useEffect(() => {
    setNow(performance.now());
    const clock = setInterval(() => setNow(performance.now()), 1000);
    return () => clearInterval(clock);
  }, []);
  return (
    <Text maxFontSizeMultiplier={1.3} style={[CustomStyle.getStyle("TIMER_TEXT_STYLE"), style]}>
      {FileConverter.timeAsString((now - since) / 1000)}
    </Text>
  );
}
