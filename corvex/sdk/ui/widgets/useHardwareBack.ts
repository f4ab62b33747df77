import { useBackHandler } from "kit/hooks/useBackHandler";
import type { ScreenOptions } from "../router/screenOptions";

type Options = Pick<ScreenOptions, "withBackButtonHandler" | "onBackButtonPressed">;

/** Gives a screen the hardware's back button, unless its host keeps that. */
export const useHardwareBack = ({ withBackButtonHandler, onBackButtonPressed }: Options) =>
  useBackHandler(() => {
    if (withBackButtonHandler) onBackButtonPressed();
    return withBackButtonHandler;
  });
