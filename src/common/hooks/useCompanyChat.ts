import { useAskedHere } from "kit/hooks/useAskedHere";
import { DomainConstants } from "../../constants/DomainConstants";
import { useAction } from "./useAction";
import { useAlerts } from "./useAlerts";
import { useCorvexSdkInstance } from "./useCorvexSdkInstance";

interface Sentences {
  /** The company is known to the chat service, but nobody there chats. */
  notReady: string;
  failed: string;
  /** Instead of `failed`, where a missing connection has a sentence of its own. */
  notConnected?: string;
}

/** Opens the chat with a client company above the application. */
export function useCompanyChat({ notReady, failed, notConnected = failed }: Sentences) {
  const sdk = useCorvexSdkInstance();
  const { showError, showWarning } = useAlerts();
  const ask = useAskedHere();

  const startChat = async (companyId: number | undefined) => {
    if (!sdk?.CorvexCore.slaveSocketConnected) {
      showError(notConnected);
      return;
    }
    const { CorvexCore } = sdk;
    const isStillHere = ask();
    const corVexUserId = `${DomainConstants.CORVEX_CXUSERID_PREFIX_COMPANY}${companyId}`;
    const answer = companyId
      ? await CorvexCore.getUsersInformation({ corVexUserIds: [corVexUserId] }).catch(() => null)
      : null;
    // What opens or is said now would lie over a ringing call, or over another screen.
    if (!isStillHere()) return;
    const company = answer?.list[0];
    if (!company) showError(failed);
    else if (!company.userId) showWarning(notReady);
    else sdk.startChat({ chatType: CorvexCore.chatConstants.CHAT_TYPE_USER, chatId: company.userId });
  };
  return useAction(startChat, { onError: () => showError(failed) }).run;
}
