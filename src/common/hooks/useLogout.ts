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

/** Logs the agent out, who is asked first; who does not want to goes on with something else. */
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
    // Below a phone's dialog a customer may ring by now, who would be cut off.
    confirm(
      confirmation,
      () => isStillHere() && logout(),
      () => isStillHere() && goOn?.(),
    );
  };
}

/** Answers what a button for it does. */
export function useLogout(texts: Texts) {
  const ask = useLogoutQuestion(texts);
  return () => ask();
}

/** For an agent who is at work. */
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
