import { useBackHandler } from "kit/hooks/useBackHandler";
import type { ScreenOptions } from "../router/screenOptions";

type Options = Pick<ScreenOptions, "withBackButtonHandler" | "onBackButtonPressed">;

/** Closes a screen with the hardware back button. For embedded screens, the host application handles the button. */
export const useHardwareBack = ({ withBackButtonHandler, onBackButtonPressed }: Options) =>
  useBackHandler(() => {
    if (withBackButtonHandler) onBackButtonPressed();
    return withBackButtonHandler;
  });
