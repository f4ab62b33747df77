import { continuePress, pressMoment } from "kit/layers/places";
import { useRef } from "react";
import { useAction } from "../../../common/hooks/useAction";
import { useAlerts } from "../../../common/hooks/useAlerts";
import { useLoadingLayer } from "../../../common/hooks/useLoadingLayer";
import type { Loading } from "../../../common/LoadingLayer";

/**
 * Runs operations of several steps, on the server and in the chat. Each step has its own loading and error text. The
 * first failed step ends the operation, and its error text is shown.
 *
 *     run(async () => {
 *       await step(leavingText, leaveErrorText, () => leaveTeam(token, id));
 *       await step(leavingChatText, leaveChatErrorText, () => leaveChat());
 *     });
 */
export function useTeamSteps(look: Loading["look"]) {
  const showLoading = useLoadingLayer();
  const { showError } = useAlerts();

  const press = useRef(0);

  const { run } = useAction(
    (operation: () => Promise<void>) => {
      press.current = pressMoment();
      return operation();
    },
    { onError: (error) => showError((error as Error).message) },
  );

  const step = <Result>(
    loadingText: string,
    errorText: string,
    work: () => Promise<Result>,
  ): Promise<Result> => {
    const hideLoading = continuePress(press.current, () => showLoading({ look, text: loadingText }));
    return work()
      .catch(() => {
        throw new Error(errorText);
      })
      .finally(hideLoading);
  };

  return { run, step };
}
