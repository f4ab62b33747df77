import { useBackHandler } from "kit/hooks/useBackHandler";
import { useTheme } from "../themes/useTheme";
import { MiddleBlock } from "./MiddleBlock";

/** The wait message over the dimmed application while an operation runs; back presses wait with it. */
export function LoadingLayer({ text }: { text: string }) {
  const theme = useTheme();
  useBackHandler(() => true);
  return <MiddleBlock text={text} textStyle={theme.COMMON_MIDDLE_BLOCK_WORKING_TEXT_STYLE} />;
}
