import { Touchable } from "kit/layers/Touchable";
import { FittedText } from "kit/platform/input/FittedText";
import { useTheme } from "../../themes/useTheme";

interface Props {
  /** `STOP` ends a call or refuses it. */
  kind: "START" | "STOP";
  title: string;
  disabled?: boolean;
  onPress: () => void;
}

export function CallButton({ kind, title, disabled, onPress }: Props) {
  const theme = useTheme();
  return (
    <Touchable
      disabled={disabled}
      style={[
        theme[`CALL_CENTER_CALL_INFORMATION_${kind}_CALL_BUTTON_BLOCK_STYLE`],
        disabled && theme.CALL_CENTER_CALL_INFORMATION_START_CALL_BUTTON_DISABLE_STYLE,
      ]}
      onPress={onPress}
    >
      <FittedText
        maxFontSizeMultiplier={1.3}
        style={theme[`CALL_CENTER_CALL_INFORMATION_${kind}_CALL_BUTTON_TEXT_STYLE`]}
      >
        {title}
      </FittedText>
    </Touchable>
  );
}
