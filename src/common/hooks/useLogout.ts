import { useTrackVisibility } from "kit/hooks/useTrackVisibility";
import { useTexts } from "../../languages/useTexts";
import { useSessionService } from "../../services/session/useSessionService";
import type { LoadingMessage } from "../LoadingLayer";
import { useAction } from "./useAction";
import { useAlerts } from "./useAlerts";

interface Texts {
  confirmation: string;
  loading: LoadingMessage;
  failed: string;
}

/** Returns a function that logs the agent out after a confirmation. `onCancelled` runs on Cancel. */
function useLogoutConfirmation({ confirmation, loading, failed }: Texts) {
  const sessionService = useSessionService();
  const { showError, confirm } = useAlerts();
  const { run: logout } = useAction(() => sessionService.logout(), {
    loading,
    onError: () => showError(failed),
  });
  const trackVisibility = useTrackVisibility();
  return (onCancelled?: () => void) => {
    const checkStillVisible = trackVisibility();
    // On phones, the confirmation is a native dialog, which stays on top if a customer calls meanwhile. Its buttons
    // then do nothing, because a logout would end that call.
    confirm(
      confirmation,
      () => checkStillVisible() && logout(),
      () => checkStillVisible() && onCancelled?.(),
    );
  };
}

/** Returns the press handler of a logout button. */
export function useLogout(texts: Texts) {
  const confirmLogout = useLogoutConfirmation(texts);
  return () => confirmLogout();
}

/** Returns a function that logs a verified agent out after a confirmation, with the texts of the More tab. */
export function useAccountLogoutConfirmation() {
  const texts = useTexts();
  return useLogoutConfirmation({
    confirmation: texts.TELESALE_TABS_MORE_LOGOUT_COMFIRMATION_TITLE_TEXT,
    loading: { look: "TELESALE_TABS_MORE", text: texts.TELESALE_TABS_MORE_LOADING_LOGOUT_TEXT },
    failed: texts.TELESALE_TABS_MORE_LOGOUT_ERROR_TITLE_TEXT,
  });
}

export function useAccountLogout() {
  const confirmLogout = useAccountLogoutConfirmation();
  return () => confirmLogout();
}
