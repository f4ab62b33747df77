import { useTexts } from "../languages/useTexts";
import { useTheme } from "../themes/useTheme";
import { MiddleBlock } from "./MiddleBlock";

/** Shown instead of a screen or a sheet that failed to render. Its button closes that screen or sheet. */
export function RenderErrorBlock({ onBackButtonPressed }: { onBackButtonPressed: () => void }) {
  const texts = useTexts();
  const theme = useTheme();
  return (
    <MiddleBlock
      containerStyle={theme.SCREEN_BLOCK_STYLE}
      text={texts.ALERT_MESSAGE_ERROR_GENERAL_TEXT}
      buttonText={texts.SPOKEN_BACK_TEXT}
      onButtonPressed={onBackButtonPressed}
    />
  );
}
