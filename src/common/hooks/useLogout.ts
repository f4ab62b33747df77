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

/** Logs the agent out, who is asked first. */
export function useLogout({ confirmation, loading, failed }: Texts) {
  const sessionService = useSessionService();
  const { showError, confirm } = useAlerts();
  const { run: logout } = useAction(() => sessionService.logout(), {
    loading,
    onError: () => showError(failed),
  });
  return () => confirm(confirmation, logout);
}

/** The same for an agent who is at work. */
export function useAccountLogout() {
  const texts = useTexts();
  return useLogout({
    confirmation: texts.TELESALE_TABS_MORE_LOGOUT_COMFIRMATION_TITLE_TEXT,
    loading: { look: "TELESALE_TABS_MORE", text: texts.TELESALE_TABS_MORE_LOADING_LOGOUT_TEXT },
    failed: texts.TELESALE_TABS_MORE_LOGOUT_ERROR_TITLE_TEXT,
  });
}
