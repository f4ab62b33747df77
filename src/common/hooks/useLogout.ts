import { useAskedHere } from "kit/hooks/useAskedHere";
import { useTexts } from "../../languages/useTexts";
import { useSessionService } from "../../services/session/useSessionService";
import type { Loading } from "../LoadingLayer";
import { useAction } from "./useAction";
import { useAlerts } from "./useAlerts";

interface Texts {
  confirmation: string;
  loading: Loading;
  failed: string;
}

/** Returns a function that logs the agent out after a confirmation. On Cancel, it calls `onCancelled`. */
function useLogoutQuestion({ confirmation, loading, failed }: Texts) {
  const sessionService = useSessionService();
  const { showError, confirm } = useAlerts();
  const { run: logout } = useAction(() => sessionService.logout(), {
    loading,
    onError: () => showError(failed),
  });
  const ask = useAskedHere();
  return (goOn?: () => void) => {
    const isStillHere = ask();
    // A customer's call may have started below the phone's dialog. A logout would end it.
    confirm(
      confirmation,
      () => isStillHere() && logout(),
      () => isStillHere() && goOn?.(),
    );
  };
}

/** Returns the press handler of a logout button. */
export function useLogout(texts: Texts) {
  const ask = useLogoutQuestion(texts);
  return () => ask();
}

/** For verified agents: uses the texts of the More tab. */
export function useAccountLogoutQuestion() {
  const texts = useTexts();
  return useLogoutQuestion({
    confirmation: texts.TELESALE_TABS_MORE_LOGOUT_COMFIRMATION_TITLE_TEXT,
    loading: { look: "TELESALE_TABS_MORE", text: texts.TELESALE_TABS_MORE_LOADING_LOGOUT_TEXT },
    failed: texts.TELESALE_TABS_MORE_LOGOUT_ERROR_TITLE_TEXT,
  });
}

export function useAccountLogout() {
  const ask = useAccountLogoutQuestion();
  return () => ask();
}
