import { useClockText } from "kit/hooks/useClockText";
import { type StyleProp, Text, type TextStyle } from "react-native";
import { DateTimeHelper } from "../../../helpers/DateTimeHelper";
import { useTexts } from "../../../languages/useTexts";
import { useTheme } from "../../../themes/useTheme";

interface Props {
  /** Milliseconds since the epoch. */
  time: number;
  style: StyleProp<TextStyle>;
}

/** Shows a time relative to now, such as "5 minutes ago". */
export function FromNowText({ time, style }: Props) {
  const texts = useTexts();
  const theme = useTheme();
  const text = useClockText(() => DateTimeHelper.toFromNowText(time, Date.now(), texts));
  return <Text style={[theme.COMMON_FROM_NOW_TIME_TEXT_STYLE, style]}>{text}</Text>;
}
