import { Touchable } from "kit/layers/Touchable";
import { announce } from "kit/platform/input/announce";
import { FittedText } from "kit/platform/input/FittedText";
import { useEffect } from "react";
import { Text } from "react-native";
import {
  hasSipCall,
  isCalling,
  type LineCallSnapshot,
  wasAnswered,
} from "../../services/calls/lineCallStates";
import type { NameWith } from "../../themes/ThemeStyles";
import { useTheme } from "../../themes/useTheme";

interface Props {
  look: NameWith<"START_CALL_BUTTON_DISABLE_STYLE"> & NameWith<"STOP_CALL_BUTTON_TEXT_STYLE">;
  line: LineCallSnapshot;
  /** The state of the call, or "Call". */
  title: string;
  /** The state of the call for screen readers; empty if there is nothing to announce. */
  spokenState: string;
  stopTitle: string;
  onCallButtonPressed: () => void;
  onStopCallButtonPressed: () => void;
}

/** The buttons to start and stop a call. After an answered call, Call is disabled until the line's state is reset. */
export function CallButtons({ look, line, title, spokenState, stopTitle, ...props }: Props) {
  const theme = useTheme();
  const callDisabled = isCalling(line) || wasAnswered(line);
  useEffect(() => {
    if (spokenState) announce(spokenState);
  }, [spokenState]);

  return (
    <>
      <Touchable
        disabled={callDisabled}
        style={[
          theme[`${look}_START_CALL_BUTTON_BLOCK_STYLE`],
          callDisabled && theme[`${look}_START_CALL_BUTTON_DISABLE_STYLE`],
        ]}
        onPress={props.onCallButtonPressed}
      >
        <FittedText style={theme[`${look}_START_CALL_BUTTON_TEXT_STYLE`]} maxFontSizeMultiplier={1.3}>
          {title}
        </FittedText>
      </Touchable>
      {hasSipCall(line) && line.allowCancel ? (
        <Touchable
          style={theme[`${look}_STOP_CALL_BUTTON_BLOCK_STYLE`]}
          onPress={props.onStopCallButtonPressed}
        >
          <Text style={theme[`${look}_STOP_CALL_BUTTON_TEXT_STYLE`]} maxFontSizeMultiplier={1.3}>
            {stopTitle}
          </Text>
        </Touchable>
      ) : null}
    </>
  );
}
