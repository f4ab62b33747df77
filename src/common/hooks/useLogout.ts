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
