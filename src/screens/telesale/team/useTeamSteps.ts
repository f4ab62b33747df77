import { continuePress, getPressNumber } from "kit/layers/stackingOrder";
import { useRef } from "react";
import { useAction } from "../../../common/hooks/useAction";
import { useAlerts } from "../../../common/hooks/useAlerts";
import { useLoadingLayer } from "../../../common/hooks/useLoadingLayer";
import type { LoadingMessage } from "../../../common/LoadingLayer";

/**
 * Runs operations of several steps, on the server and in the chat. Each step has its own loading and error text. The
 * first failed step ends the operation, and its error text is shown.
 *
 *     run(async () => {
 *       await step(leavingText, leaveErrorText, () => leaveTeam(token, id));
 *       await step(leavingChatText, leaveChatErrorText, () => leaveChat());
 *     });
 */
export function useTeamSteps(look: LoadingMessage["look"]) {
  const showLoading = useLoadingLayer();
  const { showError } = useAlerts();

  const pressNumber = useRef(0);

  const { run } = useAction(
    (operation: () => Promise<void>) => {
      pressNumber.current = getPressNumber();
      return operation();
    },
    { onError: (error) => showError((error as Error).message) },
  );

  const step = <Result>(
    loadingText: string,
    errorText: string,
    action: () => Promise<Result>,
  ): Promise<Result> => {
    const hideLoading = continuePress(pressNumber.current, () => showLoading({ look, text: loadingText }));
    return action()
      .catch(() => {
        throw new Error(errorText);
      })
      .finally(hideLoading);
  };

  return { run, step };
}
