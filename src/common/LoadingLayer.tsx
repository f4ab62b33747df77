import { useBackHandler } from "kit/hooks/useBackHandler";
import type { NameWith } from "../themes/ThemeStyles";
import { useTheme } from "../themes/useTheme";
import { MiddleBlock } from "./MiddleBlock";

export interface LoadingMessage {
  look: NameWith<"LOADING_BLOCK_STYLE"> & NameWith<"LOADING_TEXT_STYLE">;
  text: string;
}

/** A loading message on top of the dimmed application while an operation runs. Back presses are ignored. */
export function LoadingLayer({ look, text }: LoadingMessage) {
  const theme = useTheme();
  useBackHandler(() => true);
  return (
    <MiddleBlock
      text={text}
      containerStyle={theme[`${look}_LOADING_BLOCK_STYLE`]}
      textStyle={theme[`${look}_LOADING_TEXT_STYLE`]}
    />
  );
}
