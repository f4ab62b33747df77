import { useTrackVisibility } from "kit/hooks/useTrackVisibility";
import { DomainConstants } from "../../constants/DomainConstants";
import { useAction } from "./useAction";
import { useAlerts } from "./useAlerts";
import { useCorvexSdkInstance } from "./useCorvexSdkInstance";

interface ErrorTexts {
  /** Shown if the chat service finds the company, but nobody there uses the chat. */
  notReady: string;
  failed: string;
  /** Shown if the chat is not connected; the same as `failed` by default. */
  notConnected?: string;
}

/** Returns a function that opens the chat with a client company. */
export function useCompanyChat({ notReady, failed, notConnected = failed }: ErrorTexts) {
  const sdk = useCorvexSdkInstance();
  const { showError, showWarning } = useAlerts();
  const trackVisibility = useTrackVisibility();

  const startChat = async (companyId: number | undefined) => {
    if (!sdk?.CorvexCore.slaveSocketConnected) {
      showError(notConnected);
      return;
    }
    const { CorvexCore } = sdk;
    const checkStillVisible = trackVisibility();
    const corVexUserId = `${DomainConstants.CORVEX_CXUSERID_PREFIX_COMPANY}${companyId}`;
    const response = companyId
      ? await CorvexCore.getUsersInformation({ corVexUserIds: [corVexUserId] }).catch(() => null)
      : null;
    // A chat or an alert that opens now would cover a call that has started meanwhile, or another screen.
    if (!checkStillVisible()) return;
    const company = response?.list[0];
    if (!company) showError(failed);
    else if (!company.userId) showWarning(notReady);
    else sdk.startChat({ chatType: CorvexCore.chatConstants.CHAT_TYPE_USER, chatId: company.userId });
  };
  return useAction(startChat, { onError: () => showError(failed) }).run;
}
